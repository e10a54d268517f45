#include "engine/services/file_writer.h"

#include <algorithm>
#include <utility>

#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "engine/services/partial_file.h"
#include "engine/services/unreadable_files.h"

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
        tryAgain("");
        ending_ = true;
    }
    changed_.notify_all();
    if (thread_.joinable()) thread_.join();
}

void FileWriter::write(const std::string& path, FileText text, std::function<void()> failed)
{
    UnreadableFiles::getInstance()->makeRoom(path);
    {
        std::lock_guard lock(mutex_);
        undone_.erase(path);
        tryAgain("");
        // The newest text wins. With another file between them both are written: that one may need the first.
        if (jobs_.size() > 1 && jobs_.back().path == path) jobs_.pop_back();
        jobs_.push_back({path, std::move(text), std::move(failed), {}});
    }
    if (!thread_.joinable()) thread_ = std::thread([this] { work(); });
    changed_.notify_all();
}

// With the lock held. Who was told of the failure isn't told again.
void FileWriter::tryAgain(const std::string& path)
{
    std::erase_if(undone_, [&](auto& file) {
        bool isMeant = path.empty() || path == file.first;
        if (isMeant) jobs_.push_back({file.first, std::move(file.second), {}, {}});
        return isMeant;
    });
}

bool FileWriter::isWaiting(const std::string& path) const
{
    return path.empty() ? !jobs_.empty() : std::ranges::find(jobs_, path, &Job::path) != jobs_.end();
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
        const Job& job = jobs_.front();
        lock.unlock();
        bool written = writeFile(job.path, job.text);
        if (!written) log("can't write %s", job.path.c_str());
        lock.lock();
        Job done = std::move(jobs_.front());
        jobs_.pop_front();
        if (!written && !isWaiting(done.path)) undone_[done.path] = std::move(done.text);
        if (!written && done.failed) {
            failures_.push_back(std::move(done.failed));
            Director::getInstance()->getScheduler()->performOnMainThread([this] { tellFailures(); });
        }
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
    changed_.wait(lock, [&] { return !isWaiting(path); });
    if (undone_.empty()) return;
    tryAgain(path);
    changed_.notify_all();
    changed_.wait(lock, [&] { return !isWaiting(path); });
}

void FileWriter::forget(const std::string& path)
{
    waitFor(path);
    std::lock_guard lock(mutex_);
    path.empty() ? undone_.clear() : void(undone_.erase(path));
}

} // namespace engine
