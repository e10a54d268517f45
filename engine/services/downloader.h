#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace engine
{

// Fetches files into the writable folder. A file is complete when onSuccess runs.
class Downloader
{
public:
    struct Task {
        std::string url, storagePath, identifier;
    };

    Downloader();
    ~Downloader();

    std::function<void(const Task&, int64_t sinceLast, int64_t received, int64_t expected)> onProgress;
    std::function<void(const Task&)> onSuccess;
    std::function<void(const Task&, int code, const std::string& message)> onError;

    void download(const std::string& url, const std::string& storagePath, const std::string& identifier = "");

    // Downloads under way, of all downloaders; at 0 all reports come with the next
    // frame. They run in real time even when the clock is simulated.
    static int getPendingCount();

private:
    struct State;
    struct Download;
    struct Threads;
    std::shared_ptr<State> state_;
};

} // namespace engine
