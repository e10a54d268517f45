#pragma once

#include <functional>
#include <string>

#include "engine/services/file_writer.h"

// What the app does with files, seen and hindered by a test.
namespace file_operations
{
inline std::function<void()> before; // one replaces or removes a file, on whichever thread does it
inline std::string unreadable;       // the end of a path that can't be opened for reading

// Lets a test see those between its begin and its end.
class Watch
{
public:
    explicit Watch(std::function<void()> seen)
    {
        engine::FileWriter::getInstance()->finish();
        before = std::move(seen);
    }
    Watch(const Watch&) = delete;
    Watch& operator=(const Watch&) = delete;
    ~Watch()
    {
        engine::FileWriter::getInstance()->finish();
        before = {};
    }
};
} // namespace file_operations
