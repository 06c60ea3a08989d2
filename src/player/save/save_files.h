#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/files_together.h"
#include "player/save/save_cipher.h"

// A save is there, but this game cannot read it now. It must not go on as if there were none: the player has
// to know, and nothing may be written over it.
struct SaveOutOfReach : std::runtime_error {
    static constexpr const char* UNREADABLE = "save_unreadable";
    static constexpr const char* OTHER_PASSWORD = "save_other_password";
    static constexpr const char* NEWER_VERSION = "save_newer_version";

    SaveOutOfReach(const char* textKey, const std::string& path, std::string problem);

    const char* textKey;  // of what the player is told, with the two below
    std::string fileName;
    std::string problem;
};

// The files of the save on this device, one for each collection, encrypted.
//
// Writing replaces a file in one step, and a worker forces it to the disk soon after. Until then the copy
// that was forced last stays beside it (".safe"), so a power cut finds one of the two whole. A file that was
// read whole and makes no sense is moved aside.
class SaveFiles {
public:
    static constexpr double LONGEST_UNFORCED = 1;  // seconds until the worker begins

    SaveFiles();
    ~SaveFiles();

    // Throws std::runtime_error when there is no room: the old file stays, and the text waits for WriteAgain.
    void Write(const std::string& name, std::string_view text);

    // Hands over the newest copy that can be read; `take` throws for one that makes no sense to it. False
    // when there is none, and damaged ones are logged. Throws SaveOutOfReach.
    using Take = std::function<void(const std::string& text, bool isEncrypted)>;
    bool Read(const std::string& name, const Take& take);

    void Remove(const std::string& name);
    // Reading it has found nothing but damaged copies.
    bool IsLost(const std::string& name) const { return _lost.contains(name); }

    // Everything that `work` writes and removes counts at once and is safe from a power cut. False when there
    // is no room for all of it: then every file is as it was, and all of it waits for WriteAgain.
    bool WriteTogether(const std::function<void()>& work);
    // Tries what found no room; once a second, and at the end.
    bool WriteAgain();
    bool IsWaitingForRoom() const { return !_unwritten.empty(); }

    // Returns when everything written so far is safe from a power cut: at pause, quit and choices.
    void ForceToDisk();

    // While the files are closed, what is written goes nowhere.
    void SetClosed(bool isClosed) { _isClosed = isClosed; }

private:
    // The number of the last write of each file that is not forced yet.
    using Unforced = std::map<std::string, int64_t>;
    // The text of each file, none for one that goes.
    using Texts = std::map<std::string, std::optional<std::string>>;

    std::string PathOf(const std::string& name) const { return _folder + "/" + name + ".es3"; }
    std::string SafePathOf(const std::string& name) const { return PathOf(name) + ".safe"; }
    void WriteNow(const std::string& name, std::string_view text);
    enum class Copy { Missing, Taken, Damaged };
    Copy ReadCopy(const std::string& path, const Take& take);
    bool CanOpenOthers(const std::string& path) const;
    void MarkUnforced(const std::string& name);
    void Force(const Unforced& files);
    void Work();

    std::string _folder;
    SaveCipher _cipher;
    FilesTogether _filesTogether;
    bool _isClosed = false;
    Texts _unwritten;  // they wait for room; what comes after them joins them
    std::optional<Texts> _together;
    std::set<std::string> _lost;

    std::mutex _mutex;
    std::condition_variable _changed;
    Unforced _unforced;
    int64_t _writeCount = 0;
    bool _isEnding = false;
    std::thread _worker;  // from the first write on
};
