#include "gamekit/input_lock.h"
#include "games/words/word_windows/mcwp_scene.h"
#include "tools/play/player.h"

namespace MultipleChoiceWP
{

struct WordWindowsPlayer : PlayerOf<MCWPScene> {
    bool isReady() const override
    {
        return Player::isReady() && !HalvoGameCommon::isInputLocked(scene) &&
               std::ranges::all_of(scene->getOptionCards(), [](OptionCard* card) { return bool(card->onTouched); });
    }

    bool choose(bool right)
    {
        for (OptionCard* card : scene->getOptionCards()) {
            if (card->isCorrect() != right || !card->isVisible()) continue;
            tap(card);
            awaitVerdict();
            return true;
        }
        return false;
    }

    void move() override
    {
        for (QuestionCard* window : scene->getWindows()) {
            if (!window->isClosed()) continue;
            tap(window);
            return wait(0.9f);
        }
        choose(true);
    }
    bool moveWrong() override { return choose(false); }
};

static const Plays<WordWindowsPlayer> player;

} // namespace MultipleChoiceWP
