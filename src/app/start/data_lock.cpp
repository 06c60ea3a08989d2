#include "app/start/data_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>

DataLock::DataLock(const std::string& folder) {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    _file = open((folder + "/lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    // A folder that cannot be written can hold no save either: the game runs without one.
    if (_file < 0 || flock(_file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(_file);
    throw std::runtime_error("The game is running already.");
}

DataLock::~DataLock() {
    if (_file >= 0) close(_file);
}
