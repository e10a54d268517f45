#include "games/words/word_to_equation/word_to_equation_scene.h"
#include "tools/play/player.h"

namespace WordToEquation
{

struct WordToEquationPlayer : PlayerOf<WordToEquationScene> {
    bool isReady() const override { return Player::isReady() && scene->isPlaying(); }

    // From below, so that no other slot takes the panel on its way.
    bool lay(bool right)
    {
        size_t open = scene->getEquation().getFirstOpenSlot();
        Node* slot = scene->getSlots()[open];
        for (auto* panel : scene->getPanels()) {
            if (panel->isSlotIn() || scene->getEquation().accepts(open, panel->getType()) != right) continue;
            press(panel);
            moveTo(slot->convertToWorldSpace({slot->getContentSize().width / 2, -40}));
            moveTo(getMiddle(slot));
            release();
            wait(0.2f);
            return true;
        }
        return false;
    }

    void move() override { lay(true); }
    bool moveWrong() override { return lay(false); }
};

static const Plays<WordToEquationPlayer> player;

} // namespace WordToEquation
