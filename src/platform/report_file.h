#pragma once
#include <fstream>

#include "base/value.h"

// A file in the data folder for people to read: one line with date and time for each entry. Beyond MAX_SIZE a
// new file begins, and the last one is kept as NAME.old.
class ReportFile {
public:
    static constexpr int64_t MAX_SIZE = 4 << 20;

    explicit ReportFile(std::string name) : _name(std::move(name)) {}

    // Throws std::runtime_error if the file cannot be written.
    void Add(std::string_view what, const ValueMap& values);

private:
    void Open();

    std::string _name;
    std::ofstream _file;
};
