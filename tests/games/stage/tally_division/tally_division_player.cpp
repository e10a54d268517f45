#include "games/stage/tally_division/tally_division_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::TallyDivision
{

struct TallyDivisionPlayer : PlayerOf<TallyDivisionScene> {
    bool isReady() const override
    {
        TallyDivision_stage* stage = scene->getStage();
        return Player::isReady() && stage && (stage->isSharing() || stage->isAsking());
    }

    void move() override
    {
        int quotient = scene->getStage()->getProblem().quotient;
        if (scene->getStage()->isAsking()) return answer(quotient);
        for (auto* scale : findAll<TallyDivision_scale>(scene)) {
            if (scale->isOver()) return;
            if (!scale->isComplete()) return sweep(quotient - int(scale->placed.size()), scale);
        }
        wait(1.5f);
        if (scene->getStage()->isSharing()) tap("#answerButton");
    }

    bool moveWrong() override
    {
        if (scene->getStage()->isSharing()) tap("#answerButton");
        answer(scene->getStage()->getProblem().quotient % 9 + 1);
        return true;
    }

    // Along the row of the first one that is left, and out of the tray before it turns to the plate.
    void sweep(int count, Node* scale)
    {
        constexpr float kAboveTheTray = 480;
        std::vector<Vec2> way;
        float row = 0;
        for (Tally* tally : findAll<Tally>(scene)) {
            if (tally->state != Tally::State::onTray || count <= 0) continue;
            if (way.empty()) row = tally->homePosition.y;
            if (tally->homePosition.y != row) continue;
            way.push_back(getMiddle(tally));
            --count;
        }
        if (way.empty()) return;
        way.insert(way.end(), {{way.back().x, kAboveTheTray}, getMiddle(scale)});
        stroke(way);
    }
};

static const Plays<TallyDivisionPlayer> tallyDivision;

} // namespace HalvoGameCommon::TallyDivision
