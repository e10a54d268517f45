#pragma once

#include <functional>

// How far a parent has come through the popups for mainland China, while the app runs.
struct ChineseSigninProcess {
    static ChineseSigninProcess* getInstance()
    {
        static ChineseSigninProcess process;
        return &process;
    }

    bool phoneVerified = false;
    std::function<void(bool)> completionCallback; // true: signed in
};
