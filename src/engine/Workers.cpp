/*
 * Runs jobs on a few threads that share one queue under mMutex. runBeside adds a job and wakes a
 * thread, which takes the oldest one and runs it outside the lock. The threads start with the
 * first job and are joined when the process ends.
 */
#include "engine/Workers.h"

#include "engine/Log.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace {

class Workers {
public:
    Workers() {
        // The game's own thread has a core to itself.
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < count; ++i)
            mThreads.emplace_back([this] { work(); });
    }
    ~Workers() {
        {
            // Without the lock, a thread about to wait could miss the wake-up, and join would
            // hang.
            const std::lock_guard lock(mMutex);
            mEnds = true;
        }
        mNews.notify_all();
        for (std::thread &thread : mThreads)
            thread.join();
    }
    void add(std::function<void()> job) {
        {
            const std::lock_guard lock(mMutex);
            mJobs.push_back(std::move(job));
        }
        mNews.notify_one();
    }

private:
    void work() {
        for (;;) {
            std::unique_lock lock(mMutex);
            mNews.wait(lock, [this] { return mEnds || !mJobs.empty(); });
            if (mEnds)
                return;
            const std::function<void()> job = std::move(mJobs.front());
            mJobs.pop_front();
            lock.unlock();
            // An exception that left the thread's function would end the whole process.
            try {
                job();
            } catch (const std::exception &error) {
                logError("work beside the game ends: %s", error.what());
            }
        }
    }

    std::mutex mMutex;
    std::condition_variable mNews;
    std::deque<std::function<void()>> mJobs;
    std::vector<std::thread> mThreads;
    bool mEnds = false;
};

} // namespace

void runBeside(std::function<void()> job) {
    static Workers workers;
    workers.add(std::move(job));
}
