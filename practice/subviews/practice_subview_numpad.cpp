/*
 * Builds a number keypad in one of two looks and passes what is typed on as an integer. The
 * factory lets one of two setup routines place the background, the display and the keys, then sets
 * the typing rules and wraps the caller's callback. Both setups hand addKeys a lambda that picks a
 * key's pictures by its code and ends in the same helper, which writes the digit on the key and
 * recolours it while held. The kind is kept afterwards because the key sounds depend on it.
 */
#include "practice/subviews/practice_subview_numpad.h"

#include "audio/play_sound.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/input/picture_key.h"
#include "practice/subviews/practice_subview.h"
#include "ui/buttons/rounded_button.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

using HalvoGameCommon::createPictureKey;

static constexpr Color kDigits{70, 70, 70};
static constexpr Vec2 kKeyGap{42, 42};

static std::string getFont()
{
    return VeskFontManager::getInstance()->getVeskRoundFontName(true);
}

static bool isDyslexic()
{
    return VeskFontManager::getInstance()->isDyslexicFontApplied();
}

PracticeSubviewNumpad* PracticeSubviewNumpad::create(Kind kind, std::function<void(int)> answered)
{
    auto* pad = make<PracticeSubviewNumpad>();
    pad->kind_ = kind;
    kind == Kind::timed ? pad->setupTimed() : pad->setupRegular();
    pad->setRules({.mostDigits = kind == Kind::timed ? 3u : 4u, .deletesOneDigit = true, .keepsLeadingZeros = true});
    // The pad holds this callback itself, so a plain pointer back to it is enough.
    pad->_answerCallback = [pad, answered = std::move(answered)](std::string typed) {
        // Disabling comes before the caller is told, so that a caller who enables the pad again
        // from within the callback isn't overruled.
        pad->setEnabled(false); // until it is cleared
        answered(VeskUtil::stoi(typed));
    };
    return pad;
}

void PracticeSubviewNumpad::setupRegular()
{
    constexpr Size kKey{238, 178};
    const std::string pictures = "Practice/Arts/practiceQuiz_button_numberpad_";
    // The pad takes the size of its background picture, so the fixed positions below are measured
    // from that picture's lower left corner.
    setContentSize(place(this, Sprite::create(pictures + "body.png"), {0, 0}, anchor::bottomLeft)->getContentSize());
    // The dyslexic font is written at 70% of the usual size here, 224 instead of 320, in the same
    // display box.
    addDisplay({getFont(), isDyslexic() ? 224.f : 320.f, kDigits, {60, 890, 750, 400}});
    auto makeKey = [&](int key) {
        std::string picture = pictures + (key == kDeleteKey    ? "clearance"
                                          : key == kConfirmKey ? "confirm"
                                                               : "numberbutton");
        return addDigit(createPictureKey(kKey, picture + "_normal.png", picture + "_touch.png"), key, 8, Color::white);
    };
    // The last argument is the step from key to key: 238 + 42 = 280 across and 178 + 42 = 220 up.
    addKeys(makeKey, {51, 91}, Vec2(kKey) + kKeyGap);
}

void PracticeSubviewNumpad::setupTimed()
{
    constexpr Size kKey{238, 168};
    const std::string pictures = "Practice/Timed/timed-mode_question_answer-";
    setContentSize({960, 1320});
    place(this, Sprite::create(pictures + "bar.png"), {480, 970});
    addDisplay({getFont(), isDyslexic() ? 160.f : 200.f, kDigits, {180, 980, 600, 260}});
    auto makeKey = [&](int key) {
        std::string picture = pictures + (key == kDeleteKey    ? "button_del"
                                          : key == kConfirmKey ? "button_confirm"
                                                               : "button");
        // In this set of pictures the digit keys alone have a "_normal" file; delete and confirm
        // rest on the plain name.
        std::string normal = picture + (key < 10 ? "_normal.png" : ".png");
        return addDigit(createPictureKey(kKey, normal, picture + "_touch.png"), key, 0, {196, 248, 251});
    };
    addKeys(makeKey, {81, 81}, Vec2(kKey) + kKeyGap);
}

RoundedButton* PracticeSubviewNumpad::addDigit(RoundedButton* button, int key, float lift, Color heldColor)
{
    // Codes from 10 up are keys without a digit, whose picture has to say what they do.
    if (key >= 10) return button;
    Label* digit = VeskLabel::createLabel(std::to_string(key), 120, {}, getFont(), kDigits);
    digit->setAnchorPoint(anchor::middle);
    digit->setPosition(getMiddle(button) + Vec2(0, lift));
    button->setLabel(digit);
    button->addHandler([=](Control*, unsigned) { digit->setTextColor(heldColor); }, ControlEvent::touchDown);
    // A touch can end in three ways, and the digit must get its colour back after any of them.
    button->addHandler([=](Control*, unsigned) { digit->setTextColor(kDigits); },
                       ControlEvent::touchUpInside | ControlEvent::touchUpOutside | ControlEvent::touchCancel);
    return button;
}

void PracticeSubviewNumpad::showCorrectAnswer(const std::string& text)
{
    // The base class writes the answer first; the colour then goes onto the label it filled.
    NumberKeypad::showCorrectAnswer(text);
    answerLabel_->setTextColor(PracticeSubview::kRightAnswer);
}

void PracticeSubviewNumpad::playKeySound(int key)
{
    std::string sound = kind_ == Kind::timed ? "Train_Slotin" : key < 10 ? "se_number_key_01_03" : "SFX_DigitEnter2";
    playCommonSound(sound);
}
