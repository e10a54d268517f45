#include "menus/practice/talking_doctor.h"

#include <algorithm>
#include <utility>

#include "audio/game_sound_manager.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

bool TalkingDoctor::init()
{
    figure_ = place(this, Sprite::create("practice_system/De-Zave_1-1.png"), {0, 0}, anchor::bottom);
    bubbles_ = place(this, Node::create(), {0, 477});
    return true;
}

void TalkingDoctor::talk(const Talk& talk)
{
    stopAllActions();
    bubbles_->removeAllChildren();
    runAction(talk.left.empty() ? say(talk, true)
                                : act::sequence({say(talk, false), act::delay(talk.pause), say(talk, true)}));
}

void TalkingDoctor::hush()
{
    stopAllActions();
    GameSoundManager::shared()->stopEffectSound(std::exchange(soundId_, -1));
}

Action* TalkingDoctor::say(const Talk& talk, bool onRight)
{
    auto show = [this, &talk](int frame) {
        std::string picture = formatText("practice_system/De-Zave_%d-%d.png", talk.pose, frame);
        return act::call([this, picture] { figure_->setTexture(picture); });
    };
    Action* begin = act::call([this, talk, onRight] {
        showBubble(onRight, getAppText("[doctor_phrase] " + (onRight ? talk.right : talk.left)),
                   onRight ? talk.emphasis : "");
        playDoctorSfx(talk.sound);
    });
    return act::sequence(
        {begin, act::repeat(act::sequence({show(1), act::delay(0.5f), show(2), act::delay(0.3f), show(1)}), 3)});
}

void TalkingDoctor::showBubble(bool onRight, const std::string& text, const std::string& emphasis)
{
    constexpr float kToBubble = 683, kMargin = 84, kTail = 37, kGap = 10;
    const std::string kPicture = "practice_system/challenge_image_doctor-math_speech-bubble.png";
    auto* frame = NineSlice::createCentered(kPicture);
    Size size = frame->getOriginalSize();

    float fontSize = emphasis.empty() ? 56 : 44;
    std::vector<Label*> labels;
    float textHeight = -kGap;
    for (auto [words, color] : {std::pair{text, Color::white}, {emphasis, palette::yellow}}) {
        if (words.empty()) continue;
        Label* label = VeskLabel::createLabelMultiline(words, fontSize, {size.width - 160, 0},
                                                       VeskFontManager::getInstance()->getVeskFontName(), color);
        if (!label->hasSystemFont()) label->setLineHeight(1.2f * fontSize);
        textHeight += label->getContentSize().height + kGap;
        labels.push_back(label);
    }
    size.height = std::max(size.height, textHeight + kTail + (emphasis.empty() ? 50 : 124));

    auto* bubble = place(bubbles_, Node::create(), {onRight ? kToBubble : -kToBubble, 0});
    bubble->setContentSize(size);
    frame->setContentSize(size);
    place(bubble, frame, getMiddle(bubble))->setScaleX(onRight ? -1 : 1);
    float top = (size.height + kTail + textHeight) / 2;
    for (Label* label : labels)
        top = place(bubble, label, {kMargin, top}, anchor::topLeft)->getBoundingBox().minY() - kGap;
    bubble->setScale(0.1f);
    bubble->runAction(act::scaleTo(0.3f, 1));
}

void TalkingDoctor::playDoctorSfx(DoctorSfxEnum sound)
{
    constexpr const char* kNames[] = {"Normal", "Whisper", "Idle"};
    GameSoundManager::shared()->stopEffectSound(soundId_);
    if (sound == DoctorSfxEnum::none) return;
    soundId_ =
        GameSoundManager::shared()->playEffectSound(formatText("Practice/Sounds/Doctor_%s.mp3", kNames[int(sound)]));
}
