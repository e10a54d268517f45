#pragma once

#include <string>

// The practice that is being played. So far there are none.
class PracticeManager
{
public:
    static PracticeManager* getInstance();

    void startChallenge(bool /*isChallenge*/) { state_ = 4; }
    int getState() const { return state_; }
    void setState(int state) { state_ = state; }
    void gameAborted() {}
    void gameCompleted(bool /*isChallenge*/, int /*solved*/, int /*total*/) {}

    std::string currentKind, currentKey;

private:
    PracticeManager() = default;

    int state_ = 0;
};
