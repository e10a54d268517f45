#include "aipractice/quiz/ai_practice_play_scene.h"
#include "tools/play/player.h"

namespace
{

struct AIPracticePlayer : PlayerOf<AIPracticeQuiz::AIPracticePlayScene> {
    bool isReady() const override { return scene->takesAnswers(); }
    bool isWon() const override
    {
        return AIPracticeManager::getInstance()->solvedCount > 0 && AIPracticeManager::getInstance()->missedCount == 0;
    }
    void move() override { give(scene->getProblem().answer); }
    bool moveWrong() override
    {
        give(scene->getProblem().choices.back());
        return true;
    }

    void give(std::string text)
    {
        if (scene->getProblem().inputType == AIPracticeInputType::numberPad)
            answer(std::stoi(text));
        else
            tap("#choice" + text);
    }
};

const Plays<AIPracticePlayer> player;

} // namespace
