/*
 * Arranges the keys, a line above them and a display for the typed number over that line, and
 * centres them as one block on the pad. Typing and handing over the answer are left to the
 * NumberKeypad base; this class gives it the keys, their sounds and the box of the display. init()
 * leaves the pad disabled, and its owner enables it when the problem opens.
 */
#include "aipractice/quiz/ai_practice_number_pad.h"

#include "aipractice/quiz/quiz_art.h"
#include "audio/halvo_game_sound_manager.h"
#include "ui/buttons/rounded_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label_v2.h"

namespace AIPracticeQuiz
{

static constexpr float kKeyShare = 0.24f, kKeyHeight = 164, kKeyGap = 40, kKeyRadius = 32, kKeyFontSize = 104;
static constexpr float kAboveKeys = 80, kAnswerHeight = 280, kAnswerFontSize = 180, kOnlookerLeft = 20;
static constexpr Vec2 kAnswerMargin{46, 34};
static constexpr Color kBrown{185, 130, 80};

static RoundedButton* createKey(int key, Size size)
{
    bool deletes = key == AIPracticeNumberPad::kDeleteKey, confirms = key == AIPracticeNumberPad::kConfirmKey;
    auto* button = RoundedButton::create(size, kKeyRadius, deletes ? kBrown : confirms ? kBlue : kOrange);
    if (deletes || confirms)
        button->setImage(getPicture(deletes ? "btn_calculator_delete_enabled" : "btn_calculator_check_enabled"));
    else
        place(button, createNumber(std::to_string(key), kKeyFontSize, kPadColor), getMiddle(button), anchor::middle, 1);
    return button;
}

bool AIPracticeNumberPad::init()
{
    if (!Layer::init()) return false;
    setContentSize(getHalfSize());
    addChild(createPadGround());

    Size key(std::floor(getContentSize().width) * kKeyShare, kKeyHeight);
    Size keys(3 * key.width + 2 * kKeyGap, 4 * key.height + 3 * kKeyGap);
    // Bottom left of the keys. They are 4 * 164 + 3 * 40 = 776 high; with 80 above them and 280
    // for the answer the block is 1136, so the corner lies 568 below the pad's middle.
    Vec2 corner = getMiddle(this) - Vec2(keys.width, keys.height + kAboveKeys + kAnswerHeight) / 2;
    addKeys([key](int tag) { return createKey(tag, key); }, corner, Vec2(key) + Vec2(kKeyGap, kKeyGap));

    Node* line = place(this, createStretched("img_line_black", {keys.width, 0}),
                       corner + Vec2(0, keys.height + kAboveKeys), anchor::bottomLeft);
    place(this, Sprite::create(getPicture("img_onlooker")), {corner.x + kOnlookerLeft, line->getBoundingBox().maxY()},
          anchor::bottomLeft);
    // Keeps 34 clear above the line and again at the top, which leaves 212 of the 280 for the
    // answer. The margin of 46 narrows the box on the right only.
    Rect box(corner.x, line->getBoundingBox().maxY() + kAnswerMargin.y, keys.width - kAnswerMargin.x,
             kAnswerHeight - 2 * kAnswerMargin.y);
    addDisplay({.font = getNumberFont(), .fontSize = kAnswerFontSize, .color = palette::ink, .box = box});
    clear();
    setEnabled(false);
    return true;
}

Vec2 AIPracticeNumberPad::getAnswerWorldPos()
{
    // Builds the number once more just to measure it. The text is taken to end at the label's
    // right edge: in a label 800 wide, a number 200 wide has its middle at 700.
    float width = createNumber(getAnswer(), kAnswerFontSize, palette::ink)->getContentSize().width;
    Size box = answerLabel_->getContentSize();
    return answerLabel_->convertToWorldSpace({box.width - width / 2, box.height / 2});
}

void AIPracticeNumberPad::playKeySound(int key)
{
    // Silent here, as the scene plays its own sound for a confirmed answer, one for right and
    // another for wrong.
    if (key == kConfirmKey) return;
    HalvoGameCommon::HalvoGameSoundManager::getInstance()->playEffectSound(
        key == kDeleteKey ? kFunctionSound : "Sounds/CommonSounds/se_number_key_01_03.mp3");
}

} // namespace AIPracticeQuiz
