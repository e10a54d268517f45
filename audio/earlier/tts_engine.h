#pragma once

#include <functional>
#include <string>

// The speech that the device itself may have.
class TTSEngine
{
public:
    static void init(const std::string& language);
    static void speech(const std::string& text);
    static void stop();
    static void destroy(); // survives a device whose speech aborts as it ends

    static void setInitCallback(std::function<void(int status)> callback) { _initCallback = std::move(callback); }
    static void setDoneCallback(std::function<void()> callback) { _doneCallback = std::move(callback); }

private:
    static std::function<void(int)> _initCallback;
    static std::function<void()> _doneCallback;
};
