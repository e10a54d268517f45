#include "games/columns/stacked_subtraction1/stacked_subtraction1_scene.h"
#include "games/columns/stacked_subtraction2/stacked_subtraction2_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::StackedOperation
{

// Taps whatever pulses, and types what belongs into a box.
struct ColumnsPlayer : PlayerOf<ColumnScene> {
    Node* findPulsing() const
    {
        if (scene->getAskedBox()) return scene->getAskedBox();
        if (auto* game = dynamic_cast<StackedSubtraction1Scene*>(scene)) return game->getTiles()->getFocusedTile();
        if (auto* game = dynamic_cast<StackedSubtraction2Scene*>(scene)) return game->getLendingDigit();
        return nullptr;
    }

    void move() override
    {
        if (scene->isTyping()) {
            auto* withTiles = dynamic_cast<StackedSubtraction1Scene*>(scene);
            return answer(withTiles ? withTiles->getTiles()->getWhatIsLeft() : scene->getAskedBox()->getNumber());
        }
        if (Node* pulsing = findPulsing()) {
            tap(pulsing);
            wait(0.2f);
        }
        checkResult();
    }

    bool moveWrong() override
    {
        while (!scene->isTyping()) {
            waitUntil([this] { return findPulsing() != nullptr; }, "something pulses");
            move();
        }
        answer(scene->getAskedBox()->getNumber() ^ 1);
        return true;
    }

    // Once the last box is right, the row must read as the sum or the difference.
    void checkResult()
    {
        const auto& boxes = scene->getSheet()->result;
        if (scene->getAskedBox() ||
            boxes.back()->getBox()->getShownDigits() != std::to_string(boxes.back()->getNumber()))
            return;
        std::string row;
        for (auto* box : boxes) row = box->getBox()->getShownDigits() + row;
        if (row != std::to_string(scene->getProblem().result)) fail("the last row reads " + row);
    }
};

static const Plays<ColumnsPlayer> columns;

} // namespace HalvoGameCommon::StackedOperation
