#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/files_together.h"
#include "player/save/save_cipher.h"

// A save exists, but the game cannot read it now. The game must not continue as if there were none: it tells
// the player, and does not overwrite the file.
struct SaveOutOfReach : std::runtime_error {
    static constexpr const char* UNREADABLE = "save_unreadable";
    static constexpr const char* OTHER_PASSWORD = "save_other_password";
    static constexpr const char* NEWER_VERSION = "save_newer_version";

    SaveOutOfReach(const char* textKey, const std::string& path, std::string problem);

    const char* textKey;  // key of the text for the player, with the two fields below
    std::string fileName;
    std::string problem;
};

// The files of the save on this device: one for each collection, encrypted.
//
// Writing replaces a file in one step, and a worker thread forces it to the disk soon after. Until then, the
// last forced copy stays beside it (".safe"), so that one of the two survives a power cut. A file that can be
// read but makes no sense is moved aside.
class SaveFiles {
public:
    static constexpr double LONGEST_UNFORCED = 1;  // seconds until the worker begins

    SaveFiles();
    ~SaveFiles();

    // Throws std::runtime_error if the disk is full. Then the old file stays, and the text waits for
    // WriteAgain().
    void Write(const std::string& name, std::string_view text);

    // Calls `take` with the newest copy that can be read. `take` throws if the text makes no sense. Returns
    // false if there is no good copy; damaged ones are logged. Throws SaveOutOfReach.
    using Take = std::function<void(const std::string& text, bool isEncrypted)>;
    bool Read(const std::string& name, const Take& take);

    void Remove(const std::string& name);
    // True if Read() has found only damaged copies.
    bool IsLost(const std::string& name) const { return _lost.contains(name); }

    // Writes and removes all files that `work` changes in one step, safe from a power cut. Returns false if
    // `work` throws, or if the disk is full: then all files stay as they were, and the changes wait for
    // WriteAgain().
    bool WriteTogether(const std::function<void()>& work);
    bool IsWritingTogether() const { return _together.has_value(); }
    // Tries again to write what had no room. Called once a second, and at the end.
    bool WriteAgain();
    bool IsWaitingForRoom() const { return !_unwritten.empty(); }

    // Returns when everything written so far is safe from a power cut. Used when the game is paused or quits,
    // and after choices.
    void ForceToDisk();

    // Nothing is written while the files are closed.
    void SetClosed(bool isClosed) { _isClosed = isClosed; }

private:
    // For each file that was not forced yet, the number of its last write.
    using Unforced = std::map<std::string, int64_t>;
    // The new text of each file; no text if the file is removed.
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
    Texts _unwritten;  // changes that had no room; later changes join them
    std::optional<Texts> _together;
    std::set<std::string> _lost;

    std::mutex _mutex;
    std::condition_variable _changed;
    Unforced _unforced;
    int64_t _writeCount = 0;
    bool _isEnding = false;
    std::thread _worker;  // started by the first write
};
