#include "games/memory/ice_cream/ice_cream_object.h"
#include "games/memory/ice_cream/ice_cream_stand.h"
#include "tests/games/memory/ice_cream/cone_moves.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::IceCream
{

// Also plays the readiness twin.
struct IceCreamPlayer : PlayerOf<IceCreamStand> {
    void move() override
    {
        if (!scene->isOpen()) return;
        auto [from, to] = findMoves(scene->getPuzzle(), scene->getStacks()).at(0);
        carry(from, to);
    }

    // Lifts a scoop and lets it fall, until the hearts are gone.
    bool moveWrong() override
    {
        do {
            waitUntil([this] { return scene->isOpen(); }, "a scoop can be taken");
            size_t cone = findMoves(scene->getPuzzle(), scene->getStacks()).at(0).first;
            carry(cone, cone);
            wait(0.6f);
        } while (scene->getHeartsLeft() > 0);
        return true;
    }
    bool mayPutBack() const override { return false; }

    void carry(size_t from, size_t to) { drag(scene->getTopScoop(from), Vec2(scene->getConeX(to), 1000)); }
};

static const Plays<IceCreamPlayer> iceCream;

} // namespace HalvoGameCommon::IceCream
