#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

// One HTTP exchange. run() works on the calling thread until it is through.
struct Transfer {
    std::string url;
    bool post = false;
    std::vector<std::string> headers; // "Name: value"
    std::string body;
    int connectTimeout = 30, readTimeout = 60; // seconds
    const std::atomic<bool>* cancelled = nullptr;
    // Unpacked bytes as they come; false stops. `expected` is 0 when unknown.
    std::function<bool(std::string_view bytes, int64_t expected)> onBytes;

    struct Result {
        int status = -1; // -1: no answer, or not all of it
        std::string error;
    };
    Result run() const;
};

} // namespace engine
