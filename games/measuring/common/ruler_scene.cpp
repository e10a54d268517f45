#include "games/measuring/common/ruler_scene.h"

#include "app/halvo_game_controller.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/speech/animation_speaker_button.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/phone_scale.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

void RulerScene::addQuestion(const std::string& key)
{
    constexpr float kLeft = 45, kTop = 172, kGap = 22, kRight = 50, kAboveSpeaker = 50, kFontSize = 64;
    constexpr Color kInk{65, 64, 62};
    const Size window = getContentSize();
    const float larger = getPhoneScale({2048, 1});

    speaker_ = AnimationSpeakerButton::create(getImagePath("ui_speak_icon.json"), getImagePath("ui_speak_icon.atlas"),
                                              "idle", "play", "unable");
    speaker_->setName("speaker");
    if (isSettingOn("useTTS"))
        speaker_->setTTSInfo(HalvoGameController::getInstance()->getStringForKey(key));
    else
        speaker_->setVoiceSoundInfo(getVoicePath(key));
    Rect button = place(root_, speaker_, {kLeft, window.height - kTop}, anchor::topLeft)->getBoundingBox();

    Vec2 corner{button.maxX() + kGap,
                button.midY() + larger * kAboveSpeaker + SimpleUtil::stof(getSetting("fontOffsetY", "0"))};
    question_ =
        HalvoGameLabel::create(key, larger * kFontSize, ParamManager::getInstance()->fontPath, kInk,
                               {window.width - corner.x - kRight, 0}, {.horizontal = Align::left, .wraps = true});
    place(root_, question_, corner, anchor::topLeft);
}

void RulerScene::hideQuestion()
{
    speaker_->setVisible(false);
    question_->setVisible(false);
}

void RulerScene::addOnlooker()
{
    constexpr float kFromMiddle = 912, kFoot = 16, kSize = 0.75f;
    onlooker_ = place(this, Onlooker::create(getLevel()), {getMiddle(this).x + kFromMiddle, kFoot}, anchor::bottom, -1);
    onlooker_->setScale(kSize);
}

void RulerScene::wonder()
{
    onlooker_->wonder();
}

// Elsewhere the keypad would hide what is measured.
ProblemSubNode::Style RulerScene::createMeasuringStyle()
{
    ProblemSubNode::Style style = createStyle();
    style.padAside = true;
    return style;
}

void RulerScene::onCorrect()
{
    if (!isOpen()) return;
    speaker_->stop();
    speaker_->setTouchEnabled(false);
    onlooker_->cheer();
    SubQuestionScene::onCorrect();
}

} // namespace HalvoGameCommon
