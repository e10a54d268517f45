#include "games/counting/number_line_up/number_button.h"
#include "games/counting/number_line_up/number_line_up_object.h"
#include "games/counting/number_line_up/number_line_up_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::NumberLineUp
{

struct NumberLineUpPlayer : PlayerOf<NumberLineUpScene> {
    // By way of the board's middle, where no disc is met by chance
    void join(bool largestFirst)
    {
        NumberLineUpObject* board = scene->getBoard();
        std::vector<NumberButton*> buttons = board->getButtons();
        std::ranges::sort(buttons, {}, &NumberButton::number);
        if (largestFirst) std::ranges::reverse(buttons);
        std::vector<Vec2> points;
        for (NumberButton* button : buttons) {
            if (!points.empty()) points.push_back(board->convertToWorldSpace({}));
            points.push_back(button->convertToWorldSpace({}));
        }
        stroke(points);
    }

    void move() override
    {
        if (scene->getBoard()->isOpen()) join(scene->getProblem().mode == QuestionType::largest);
    }

    bool moveWrong() override
    {
        waitUntil([this] { return scene->getBoard()->isOpen(); }, "the discs");
        join(scene->getProblem().mode != QuestionType::largest);
        awaitVerdict();
        return true;
    }
};

static const Plays<NumberLineUpPlayer> numberLineUp;

} // namespace HalvoGameCommon::NumberLineUp
