#include "gamekit/input/number_keypad.h"

#include "foundation/vesk_util.h"
#include "gamekit/halvo_game_label.h"
#include "gamekit/tutorial_mask_cc.h"
#include "ui/rounded_button.h"

namespace HalvoGameCommon
{

static constexpr int kKeys[4][3] = {
    {NumberKeypad::kDeleteKey, 0, NumberKeypad::kConfirmKey}, {1, 2, 3}, {4, 5, 6}, {7, 8, 9}};

// --- Building

void NumberKeypad::addDisplay(Label* answer, Label* hint)
{
    answerLabel_ = answer;
    hintLabel_ = hint;
    addChild(answer);
    addChild(hint);
    hint->setVisible(false);
}

void NumberKeypad::addKeys(const std::function<RoundedButton*(int)>& make, Vec2 first, Vec2 step)
{
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 3; ++column) {
            int key = kKeys[row][column];
            RoundedButton* button = make(key);
            button->setAnchorPoint({0, 0});
            button->setPosition(first.x + step.x * float(column), first.y + step.y * float(row));
            button->addHandler([this, key](Control*, unsigned) { press(key); }, ControlEvent::touchUpInside);
            button->setName(key == kDeleteKey    ? "delete"
                            : key == kConfirmKey ? "confirm"
                                                 : "key" + VeskUtil::itos(key));
            addChild(button, 0, key);
        }
    enabled_ = true;
}

void NumberKeypad::addKeys(const KeyLook& look, float bottom)
{
    auto make = [&](int key) {
        Color color = key == kDeleteKey ? look.deleteKey : key == kConfirmKey ? look.confirmKey : look.digitKey;
        auto* button = RoundedButton::create(kKeySize, look.radius, color);
        if (key == kDeleteKey || key == kConfirmKey) {
            button->setImage(key == kDeleteKey ? look.deletePicture : look.confirmPicture);
            return button;
        }
        auto* digit = HalvoGameLabel::create(VeskUtil::itos(key), look.fontSize, look.font, look.textColor);
        digit->setAnchorPoint({0.5f, 0.5f});
        digit->setPosition(look.textPlace);
        button->setLabel(digit);
        return button;
    };
    addKeys(make, {9, bottom}, {338, 226});
}

RoundedButton* NumberKeypad::getKey(int key) const
{
    return static_cast<RoundedButton*>(getChildByTag(key));
}

// --- Typing

void NumberKeypad::press(int key)
{
    if (!enabled_) return;
    playKeySound(key);
    if (key == kConfirmKey) {
        setEntryKeysEnabled(false);
        endTutorial();
        return handOver(typed_);
    }
    if (key == kDeleteKey) return clear();

    setEntryKeysEnabled(true);
    constexpr int kLargestToExtend = 999;
    if (number_ <= kLargestToExtend) {
        number_ = number_ * 10 + key;
        typed_ = VeskUtil::itos(number_);
        answerLabel_->setString(typed_);
    }
    if (tutorialMask_) pointAtNextKey();
}

void NumberKeypad::clear()
{
    number_ = 0;
    typed_.clear();
    clearAnswerLabel();
    setEntryKeysEnabled(false);
    setEnabled(true);
}

void NumberKeypad::setEntryKeysEnabled(bool enabled)
{
    entryKeysEnabled_ = enabled;
    for (int key : {kDeleteKey, kConfirmKey}) getKey(key)->setEnabled(enabled_ && enabled);
}

void NumberKeypad::setEnabled(bool enabled)
{
    enabled_ = enabled;
    for (int digit = 0; digit < 10; ++digit) getKey(digit)->setEnabled(enabled);
    setEntryKeysEnabled(entryKeysEnabled_);
}

// --- What is shown

void NumberKeypad::clearAnswerLabel()
{
    answerLabel_->setString("");
}

std::string NumberKeypad::getAnswer()
{
    return answerLabel_->getString();
}

void NumberKeypad::showCorrectAnswer(const std::string& text)
{
    answerLabel_->setString(text);
}

void NumberKeypad::setCorrectAnswer(int answer)
{
    hintLabel_->setString(VeskUtil::itos(answer));
}

void NumberKeypad::showHint()
{
    constexpr int kFaint = 51;
    hintLabel_->setVisible(true);
    answerLabel_->setOpacity(kFaint);
}

void NumberKeypad::hideHint()
{
    hintLabel_->setVisible(false);
    answerLabel_->setOpacity(255);
}

void NumberKeypad::runTutorial(TutorialMaskCC* mask)
{
    tutorialMask_ = mask;
    pointAtNextKey();
    mask->fingerPress();
}

void NumberKeypad::pointAtNextKey()
{
    std::string answer = hintLabel_->getString();
    size_t next = typed_.size();
    tutorialMask_->setTarget(getKey(next < answer.size() ? answer[next] - '0' : kConfirmKey));
}

} // namespace HalvoGameCommon
