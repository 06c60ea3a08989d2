#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

#include "base/task.h"

// Work that a frame must not wait for, like forcing files to the disk. Here it is done at once; the game in
// its window provides a thread.
class BackgroundWork {
public:
    virtual ~BackgroundWork() = default;

    // Gives what `work` returns, or throws what it throws. It must touch nothing but what it brings along.
    template <class Work>
    Task<std::invoke_result_t<Work>> Do(Work work) {
        Completion<std::invoke_result_t<Work>> done;
        Run([done, work = std::move(work)]() mutable -> Report {
            try {
                return [done, result = work()] { done.Set(result); };
            } catch (...) {
                return [done, error = std::current_exception()] { done.Fail(error); };
            }
        });
        return done.Result();
    }

protected:
    using Report = std::function<void()>;
    using Job = std::function<Report()>;
    // The report belongs to the main thread.
    virtual void Run(Job job) { job()(); }
};

// One job after the other. The end of the game waits for the last one.
class BackgroundThread : public BackgroundWork {
public:
    ~BackgroundThread() override;

private:
    void Run(Job job) override;
    void Work();

    TaskLoop::Poster _post = Single<TaskLoop>().GetPoster();
    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<Job> _jobs;
    bool _isEnding = false;
    std::thread _thread;  // from the first job on
};
