#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

#include "base/value.h"
#include "player/save/save_cipher.h"

// The files of the save on this device, one for each collection, encrypted.
//
// Writing replaces a file in one step, and a worker forces it to the disk soon after. Until then the copy
// that was forced last stays beside it (".safe"), so a power cut finds one of the two whole. A damaged file
// is moved aside.
class SaveFiles {
public:
    static constexpr double LONGEST_UNFORCED = 1;  // seconds until the worker begins

    SaveFiles();
    ~SaveFiles();

    // Throws std::runtime_error when it cannot be written; the old file stays.
    void Write(const std::string& name, std::string_view text);

    // Hands over the newest copy that can be read; `take` throws for one that makes no sense to it. False
    // when there is none, and damaged ones are logged.
    using Take = std::function<void(const std::string& text, bool isEncrypted)>;
    bool Read(const std::string& name, const Take& take);

    void Remove(const std::string& name);
    // Reading it has found nothing but damaged copies.
    bool IsLost(const std::string& name) const { return _lost.contains(name); }

    // Everything that `work` writes and removes counts at once and is safe from a power cut. False, and every
    // file as it was, when there is no room for all of it.
    bool WriteTogether(const std::function<void()>& work);

    // Returns when everything written so far is safe from a power cut: at pause, quit and choices.
    void ForceToDisk();

    // While the files are closed, what is written goes nowhere.
    void SetClosed(bool isClosed) { _isClosed = isClosed; }

private:
    // The number of the last write of each file that is not forced yet.
    using Unforced = std::map<std::string, int64_t>;
    // What is written together: the text of each file, empty for one that goes.
    using Together = std::map<std::string, std::string>;

    std::string PathOf(const std::string& name) const { return _folder + "/" + name + ".es3"; }
    std::string SafePathOf(const std::string& name) const { return PathOf(name) + ".safe"; }
    std::string NextPathOf(const std::string& name) const { return PathOf(name) + ".next"; }
    std::string NextListPath() const { return _folder + "/next.json"; }
    ValueMap PrepareNext(const Together& files);
    void TakeNext(const ValueMap& list);
    bool ReadCopy(const std::string& path, const Take& take);
    void MarkUnforced(const std::string& name);
    void Force(const Unforced& files);
    void Work();

    std::string _folder;
    SaveCipher _cipher;
    bool _isClosed = false;
    std::optional<Together> _together;
    std::set<std::string> _lost;

    std::mutex _mutex;
    std::condition_variable _changed;
    Unforced _unforced;
    int64_t _writeCount = 0;
    bool _isEnding = false;
    std::thread _worker;  // from the first write on
};
