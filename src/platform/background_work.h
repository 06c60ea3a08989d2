#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

#include "base/task.h"

// Runs work that no frame should wait for, like forcing files to the disk. This base class runs it at once;
// the game with a window uses BackgroundThread.
class BackgroundWork {
public:
    virtual ~BackgroundWork() = default;

    // Returns the result of `work`, or throws its exception. `work` may run on another thread: it must use
    // nothing but its own copies.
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
    // Runs the job. The function that it returns must be called on the main thread.
    virtual void Run(Job job) { job()(); }
};

// Runs jobs one after the other on its own thread. The end of the game waits for the last job.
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
    std::thread _thread;  // started with the first job
};
