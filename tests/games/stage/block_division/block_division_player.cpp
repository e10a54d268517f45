#include "games/stage/block_division/block_division_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::BlockDivision
{

struct BlockDivisionPlayer : PlayerOf<BlockDivisionScene> {
    bool isReady() const override
    {
        BlockDivision_stage* stage = scene->getStage();
        return Player::isReady() && stage && (stage->isGrouping() || stage->isAsking());
    }

    void move() override
    {
        BlockDivision_stage* stage = scene->getStage();
        if (stage->isAsking()) return answer(stage->getProblem().quotient);
        if (!stage->getGrid()->getGroup().empty()) return;

        // A stroke for each row, so as to touch no other bear.
        std::map<int, std::vector<Vec2>> strokes;
        int wanted = stage->getProblem().divisor;
        for (auto* bear : stage->getGrid()->getBears())
            if (bear->getState() == BlockDivision_bear::State::wait && wanted-- > 0)
                strokes[bear->getCell().row].push_back(getMiddle(bear));
        for (auto& [row, points] : strokes) {
            points.push_back(points.back());
            stroke(points);
        }
        wait(1.6f);
        if (strokes.empty() && stage->isGrouping()) tap("#answerBox");
    }

    bool moveWrong() override
    {
        if (scene->getStage()->isGrouping()) tap("#answerBox");
        answer(scene->getStage()->getProblem().quotient % 9 + 1);
        return true;
    }
};

static const Plays<BlockDivisionPlayer> blockDivision;

} // namespace HalvoGameCommon::BlockDivision
