#include "gamekit/input/number_keypad.h"

#include "foundation/vesk_util.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/buttons/rounded_button.h"

namespace HalvoGameCommon
{

static constexpr int kKeys[4][3] = {
    {NumberKeypad::kDeleteKey, 0, NumberKeypad::kConfirmKey}, {1, 2, 3}, {4, 5, 6}, {7, 8, 9}};

// --- Building

void NumberKeypad::addDisplay(const Display& look)
{
    for (Label** line : {&answerLabel_, &hintLabel_}) {
        *line = HalvoGameLabel::create("", look.fontSize, look.font, look.color, look.box.size,
                                       {.horizontal = look.align, .vertical = look.vertical, .minimumSizeRatio = 0.5f});
        (*line)->setAnchorPoint({0, 0});
        (*line)->setPosition(look.box.origin);
        addChild(*line);
    }
    hintLabel_->setVisible(false);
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
            button->setCascadeOpacity(true);
            addChild(button, 0, key);
        }
    enabled_ = true;
}

void NumberKeypad::addKeys(const Keys& look)
{
    auto make = [&](int key) {
        bool deletes = key == kDeleteKey, confirms = key == kConfirmKey;
        auto* button = RoundedButton::create(kKeySize, look.radius,
                                             deletes    ? look.deleteKey
                                             : confirms ? look.confirmKey
                                                        : look.digitKey);
        auto write = [&](const std::string& text, const std::string& font, float size, float y) {
            auto* label = HalvoGameLabel::create(text, size, font, look.textColor, {kKeySize.width - 30, 0});
            label->setAnchorPoint({0.5f, 0.5f});
            label->setPosition(kKeySize.width / 2, y);
            button->setLabel(label);
        };
        if (!deletes && !confirms) {
            write(VeskUtil::itos(key), look.font, look.fontSize, kKeySize.height / 2 - look.textDrop);
            return button;
        }
        const std::string& name = deletes ? look.deleteName : look.confirmName;
        auto* picture = Sprite::create(deletes ? look.deletePicture : look.confirmPicture);
        picture->setPosition(kKeySize.width / 2, name.empty() ? kKeySize.height / 2 : 142);
        button->addChild(picture, 1);
        if (!name.empty()) write(name, look.nameFont, 60, 57);
        return button;
    };
    addKeys(make, {9, look.bottom}, {338, 226});
}

RoundedButton* NumberKeypad::getKey(int key) const
{
    return static_cast<RoundedButton*>(getChildByTag(key));
}

// --- Typing

void NumberKeypad::setRules(const Rules& rules)
{
    rules_ = rules;
    if (getKey(kConfirmKey)) clear();
}

void NumberKeypad::press(int key)
{
    if (!enabled_) return;
    playKeySound(key);
    if (key == kConfirmKey) {
        setEntryKeysEnabled(false);
        endTutorial();
        return handOver(typed_);
    }
    if (key == kDeleteKey && (!rules_.deletesOneDigit || typed_.size() < 2)) return clear();

    if (key == kDeleteKey)
        typed_.pop_back();
    else if (typed_ == "0" && !rules_.keepsLeadingZeros)
        typed_ = VeskUtil::itos(key);
    else if (typed_.size() < rules_.mostDigits)
        typed_ += VeskUtil::itos(key);
    answerLabel_->setString(typed_);
    setEntryKeysEnabled(true);
    if (tutorialMask_) pointAtNextKey();
}

void NumberKeypad::clear()
{
    typed_.clear();
    clearAnswerLabel();
    setEntryKeysEnabled(false);
    setEnabled(true);
}

void NumberKeypad::setKeyEnabled(int key, bool enabled)
{
    constexpr int kFaint = 90;
    getKey(key)->setEnabled(enabled);
    getKey(key)->setOpacity(enabled ? 255 : kFaint);
}

void NumberKeypad::setEntryKeysEnabled(bool enabled)
{
    entryKeysEnabled_ = enabled;
    for (int key : {kDeleteKey, kConfirmKey}) setKeyEnabled(key, enabled_ && enabled);
}

void NumberKeypad::setEnabled(bool enabled)
{
    enabled_ = enabled;
    for (int digit = 0; digit < 10; ++digit) setKeyEnabled(digit, enabled);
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

void NumberKeypad::showInsteadOfAnswer(const std::string& text)
{
    clearAnswerLabel();
    hintLabel_->setString(text);
    hintLabel_->setVisible(true);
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
}

void NumberKeypad::pointAtNextKey()
{
    std::string answer = hintLabel_->getString();
    size_t next = typed_.size();
    tutorialMask_->setTarget(getKey(next < answer.size() ? answer[next] - '0' : kConfirmKey));
    tutorialMask_->fingerPress();
}

} // namespace HalvoGameCommon
