#include "engine/services/file_writer.h"

#include <algorithm>
#include <cstdio>
#include <unistd.h>

#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "engine/services/partial_file.h"

namespace engine
{

FileWriter* FileWriter::getInstance()
{
    static FileWriter writer;
    return &writer;
}

FileWriter::~FileWriter()
{
    {
        std::lock_guard lock(mutex_);
        ending_ = true;
    }
    changed_.notify_all();
    if (thread_.joinable()) thread_.join();
}

static void keepBeside(const std::string& path)
{
    std::string kept = path + ".unreadable";
    for (int number = 2; ::access(kept.c_str(), F_OK) == 0; ++number)
        kept = path + ".unreadable" + std::to_string(number);
    if (::link(path.c_str(), kept.c_str()) != 0) std::rename(path.c_str(), kept.c_str());
}

void FileWriter::write(const std::string& path, FileText text, std::function<void()> failed)
{
    if (auto spared = spared_.find(path); spared != spared_.end()) {
        if (spared->second) return;
        keepBeside(path);
        spared_.erase(spared);
    }
    {
        std::lock_guard lock(mutex_);
        // The newest text wins. With another file between them both are written: that one may need the first.
        if (jobs_.size() > 1 && jobs_.back().path == path) jobs_.pop_back();
        jobs_.push_back({path, std::move(text), std::move(failed), {}});
    }
    if (!thread_.joinable()) thread_ = std::thread([this] { work(); });
    changed_.notify_all();
}

static bool writeFile(const std::string& path, const FileText& text)
{
    PartialFile file(path, true); // children's records and their parents' accounts
    return std::ranges::all_of(text, [&file](auto& piece) { return file.write(*piece); }) && file.finish();
}

void FileWriter::work()
{
    std::unique_lock lock(mutex_);
    for (;;) {
        changed_.wait(lock, [this] { return ending_ || !jobs_.empty(); });
        if (jobs_.empty()) return;
        Job& job = jobs_.front();
        lock.unlock();
        bool written = writeFile(job.path, job.text);
        if (!written) log("can't write %s", job.path.c_str());
        lock.lock();
        if (!written && job.failed) {
            failures_.push_back(std::move(job.failed));
            Director::getInstance()->getScheduler()->performOnMainThread([this] { tellFailures(); });
        }
        jobs_.pop_front();
        changed_.notify_all();
    }
}

void FileWriter::tellFailures()
{
    std::unique_lock lock(mutex_);
    auto failures = std::exchange(failures_, {});
    lock.unlock();
    for (auto& failed : failures) failed();
}

void FileWriter::finish()
{
    waitFor("");
    tellFailures();
}

void FileWriter::waitFor(const std::string& path)
{
    std::unique_lock lock(mutex_);
    changed_.wait(
        lock, [&] { return path.empty() ? jobs_.empty() : std::ranges::find(jobs_, path, &Job::path) == jobs_.end(); });
}

// --- Unreadable files

void FileWriter::spare(const std::string& path, bool isUnread)
{
    if (spared_.insert_or_assign(path, isUnread).second) newlySpared_.push_back(path);
}

void FileWriter::trust(const std::string& path)
{
    spared_.erase(path);
}

void FileWriter::forgetSpared()
{
    spared_.clear();
    newlySpared_.clear();
}

std::vector<std::string> FileWriter::takeSpared()
{
    return std::exchange(newlySpared_, {});
}

} // namespace engine
