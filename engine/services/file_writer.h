#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "engine/base/background_work.h"
#include "engine/services/file_text.h"

namespace engine
{

// Writes whole files on a thread of its own, in the order in which they come. So whenever the
// app is killed, all of them together are as they were at one moment.
class FileWriter
{
public:
    static FileWriter* getInstance();

    // From the engine thread, where `failed` runs too.
    void write(const std::string& path, FileText text, std::function<void()> failed = {});
    void finish(); // until all is on the disk or has failed, which is told

    void waitFor(const std::string& path); // from any thread; with "" for all

    // There is such a file, but nobody understands it: the next one that is written leaves it beside itself as
    // ".unreadable". One that couldn't even be read may be whole at the next start, and nothing is written until then.
    void spare(const std::string& path, bool isUnread);
    void trust(const std::string& path);   // it has been read after all
    std::vector<std::string> takeSpared(); // those that are new since the last call
    void forgetSpared();                   // another folder is used

private:
    struct Job {
        std::string path;
        FileText text;
        std::function<void()> failed;
        BackgroundWork work;
    };

    FileWriter() = default;
    ~FileWriter(); // writes what is left
    void work();
    void tellFailures();

    std::mutex mutex_;
    std::condition_variable changed_;
    std::deque<Job> jobs_; // the first is being written
    std::vector<std::function<void()>> failures_;
    bool ending_ = false;
    std::thread thread_;

    std::map<std::string, bool> spared_; // unread ones are true
    std::vector<std::string> newlySpared_;
};

} // namespace engine
