#include "games/everyday/line_matching/line_matching_scene.h"
#include "tools/play/player.h"

namespace LineMatching
{

struct LineMatchingPlayer : PlayerOf<LineMatchingScene> {
    bool join(bool rightly)
    {
        const auto& objects = scene->getObjects();
        for (size_t i = 0; i + kInLine < objects.size(); ++i) {
            if (!objects[i].dots.back().isFree) continue;
            size_t partner = (rightly ? i : i ^ 1) + kInLine;
            drag(getMiddle(objects[i].dots.back().sprite), getMiddle(objects[partner].dots[0].sprite));
            return true;
        }
        return false;
    }
    bool isReady() const override { return Player::isReady() && scene->takesTouches(); }
    void move() override { join(true); }
    bool moveWrong() override { return join(false); }
};

static const Plays<LineMatchingPlayer> lineMatching;

} // namespace LineMatching
