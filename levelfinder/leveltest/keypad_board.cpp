#include "levelfinder/leveltest/keypad_board.h"

#include "app/game_controller.h"
#include "gamekit/input/answer_number_pad_level_test.h"
#include "ui/place.h"

namespace LevelTest
{

Rect KeypadBoard::addInput()
{
    keypad_ = AnswerNumberPadLevelTest::create();
    float keys = keypad_->getContentSize().width, rest = getContentSize().width - keys;
    bool leftHanded = GameController::getInstance()->leftHanded;
    place(this, keypad_, {leftHanded ? 0 : rest, 44}, anchor::bottomLeft);
    keypad_->clear();
    return {leftHanded ? keys : 0, 0, rest, getContentSize().height};
}

void KeypadBoard::handleAnswerEntered(const std::string& typed)
{
    if (typed.empty()) return;
    keypad_->setEnabled(false);
    answer(typed == problem.correctAnswer);
}

} // namespace LevelTest
