#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine
{

// One HTTP exchange, encrypted unless it stays within this machine. run() works on the
// calling thread until it is through.
struct Transfer {
    std::string url;
    bool post = false;
    std::vector<std::string> headers; // "Name: value"
    std::string body;
    int connectTimeout = 30, readTimeout = 60; // seconds
    int wholeTimeout = 0;                      // 0: as long as bytes come
    bool followsRedirects = true;
    std::function<bool()> isCancelled; // on the calling thread, about once a second
    // Unpacked bytes as they come; false stops. `expected` is 0 when unknown.
    std::function<bool(std::string_view bytes, int64_t expected)> onBytes;

    struct Result {
        int status = -1; // -1: no answer, or not all of it
        std::string error;
        std::string type, redirect; // of the content; where to, unless it was followed
    };
    Result run() const;
};

// Counts a transfer from its request until its result is on the way to the engine thread.
class InFlight
{
public:
    explicit InFlight(std::atomic<int>& count) : count_(&count) { ++count; }
    InFlight(InFlight&& other) noexcept : count_(std::exchange(other.count_, nullptr)) {}
    InFlight& operator=(InFlight&&) = delete;
    ~InFlight()
    {
        if (count_) --*count_;
    }

private:
    std::atomic<int>* count_;
};

} // namespace engine
