#include "platform/background_work.h"

BackgroundThread::~BackgroundThread() {
    {
        std::scoped_lock lock(_mutex);
        _isEnding = true;
    }
    _changed.notify_all();
    if (_thread.joinable()) _thread.join();
}

void BackgroundThread::Run(Job job) {
    {
        std::scoped_lock lock(_mutex);
        _jobs.push_back(std::move(job));
    }
    if (!_thread.joinable()) _thread = std::thread([this] { Work(); });
    _changed.notify_all();
}

void BackgroundThread::Work() {
    std::unique_lock lock(_mutex);
    for (;;) {
        _changed.wait(lock, [&] { return _isEnding || !_jobs.empty(); });
        if (_jobs.empty()) return;
        Job job = std::move(_jobs.front());
        _jobs.pop_front();
        lock.unlock();
        _post(job());
        lock.lock();
    }
}
