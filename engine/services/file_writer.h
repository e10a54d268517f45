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
// app is killed, all of them together are as they were at one moment. What fails is kept and
// tried again: with the next file, when that one is read, and when the app is put away.
class FileWriter
{
public:
    static FileWriter* getInstance();

    // From the engine thread, where `failed` runs too.
    void write(const std::string& path, FileText text, std::function<void()> failed = {});
    void finish(); // until all is on the disk or has failed, which is told

    void waitFor(const std::string& path); // from any thread; with "" for all
    void forget(const std::string& path);  // the same, and nothing is tried again: the file goes, or gets another text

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
    void tryAgain(const std::string& path);
    bool isWaiting(const std::string& path) const;
    void tellFailures();

    std::mutex mutex_;
    std::condition_variable changed_;
    std::deque<Job> jobs_;                   // the first is being written
    std::map<std::string, FileText> undone_; // what failed, by path
    std::vector<std::function<void()>> failures_;
    bool ending_ = false;
    std::thread thread_;
};

} // namespace engine
