#pragma once

enum class AIPracticeType { basic, timed };

// The adaptive practice that is being played. So far there are none.
class AIPracticeManager
{
public:
    static AIPracticeManager* getInstance();

    void gameStart(AIPracticeType type, int /*operation*/) { practiceType = type; }
    void gameAborted() {}
    void gameComplete() {}

    AIPracticeType practiceType = AIPracticeType::basic;

private:
    AIPracticeManager() = default;
};
