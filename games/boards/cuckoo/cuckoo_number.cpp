#include "games/boards/cuckoo/cuckoo_number.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Cuckoo
{

using namespace Stagecraft;

static constexpr Color kDigitRest{126, 164, 81}, kDigitLit{0, 0, 0};
static constexpr int kRestOpacity = 204, kPressedOpacity = 153;
static constexpr float kBeforeRunning = 2.2f, kRunningStep = 0.2f;
static constexpr int kRounds = 3;

CuckooNumber* CuckooNumber::create(int number)
{
    auto* pad = make<CuckooNumber>();
    pad->number_ = number;
    pad->background_ = addSprite(pad, "memory_number_bg_normal.png");
    pad->light_ = addSprite(pad, "memory_number_bg_on.png");
    pad->light_->setName("light");
    pad->light_->setOpacity(0);
    pad->wrongLight_ = addSprite(pad, "memory_number_bg_on_wrong.png");
    pad->wrongLight_->setOpacity(0);
    pad->digit_ = addSprite(pad, "memory_number_" + std::to_string(number) + "_white.png");
    pad->onUnpressed();
    return pad;
}

void CuckooNumber::shine(Sprite* light, const std::vector<Fade>& fades)
{
    std::vector<Action*> ofLight, ofDigit;
    for (const Fade& fade : fades) {
        auto paced = [&](Action* step) {
            if (fade.pace == Fade::bounces) return ease::bounceIn(step);
            return fade.pace == Fade::slowAtFirst ? ease::in(step, 3) : ease::out(step, 3);
        };
        ofLight.push_back(paced(act::fadeTo(fade.seconds, fade.on ? 255 : 0)));
        ofDigit.push_back(paced(act::tintTo(fade.seconds, fade.on ? kDigitLit : kDigitRest)));
    }
    light->stopAllActions();
    digit_->stopAllActions();
    runSteps(light, ofLight);
    runSteps(digit_, ofDigit);
}

void CuckooNumber::peekAnswer(float delay)
{
    runAfter(this, delay, [this] {
        shine(light_, {{!solved, 0.3f, Fade::slowAtFirst}, {solved, 0.2f, Fade::slowAtLast}});
    });
}

void CuckooNumber::onPressed()
{
    background_->setTexture(getImagePath("memory_number_bg_touch.png"));
    digit_->setColor(kDigitRest);
    digit_->setOpacity(kPressedOpacity);
}

void CuckooNumber::onUnpressed()
{
    background_->setTexture(getImagePath("memory_number_bg_normal.png"));
    if (!solved) digit_->setColor(kDigitRest);
    digit_->setOpacity(kRestOpacity);
}

void CuckooNumber::onTouchInOrder()
{
    HalvoGameSoundManager::getInstance()->cardinalNumber(number_);
    shine(light_, {kTurnOn});
}

void CuckooNumber::onTouchOutOfOrder()
{
    playEffect("memory_incorrect.mp3");
    shine(light_, {kTurnOn, kTurnOff});
}

void CuckooNumber::onTouchMiss()
{
    playEffect("memory_incorrect.mp3");
    shine(wrongLight_, {kTurnOn, kTurnOff});
}

float CuckooNumber::getRunningLightSeconds(int sequenceLength)
{
    return kBeforeRunning + kRounds * kRunningStep * float(sequenceLength);
}

void CuckooNumber::celebrate(int sequenceLength)
{
    if (answerOrder_ == 0) return;
    for (int round = 0; round < kRounds; ++round)
        runAfter(this, kBeforeRunning + kRunningStep * float(round * sequenceLength + answerOrder_ - 1),
                 [this] { click(); });
    runAfter(this, getRunningLightSeconds(sequenceLength) + 0.5f, [this] { shine(light_, {kTurnOff}); });
}

void CuckooNumber::click()
{
    std::string tone = (number_ < 10 ? "memory_0" : "memory_") + std::to_string(number_) + ".mp3";
    HalvoGameSoundManager::getInstance()->playEffectSound(getSoundPath(tone));
    shine(light_, {{false, 0.1f, Fade::slowAtFirst}, {true, 0.1f, Fade::slowAtLast}});
}

} // namespace HalvoGameCommon::Cuckoo
