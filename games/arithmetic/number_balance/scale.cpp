#include "games/arithmetic/number_balance/scale.h"

#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

constexpr int kWobble = 9999; // its action's tag

static std::string getSide(Scale::Lean lean)
{
    return lean == Scale::Lean::left ? "Left" : lean == Scale::Lean::right ? "Right" : "Center";
}

static float getAngle(Scale::Lean lean)
{
    return lean == Scale::Lean::left ? -10 : lean == Scale::Lean::right ? 10 : 0;
}

bool Scale::init()
{
    EditorFigure::init(getSetting("animationPath") + "newscales.csb");
    Node* shelf = getPart("panel");
    shelf->setContentSize({Director::getInstance()->getWinSize().width, getShelfHeight()});
    beam_ = getPart("spriteBalancing");
    for (size_t i : {0, 1}) {
        std::string plate = i ? "spriteBalancing/spriteRightPlate" : "spriteBalancing/spriteLeftPlate";
        plates_[i] = getPart(plate);
        Node* holder = getPart(plate + "/nodeLabel");
        auto* sum =
            HalvoGameLabel::create("", float(holder->getTag()), ParamManager::getInstance()->fontPath, Color::black);
        sums_[i] = place(holder, sum, {});
    }
    hideSums();
    showEqualSign(false);
    return true;
}

Vec2 Scale::getPlace(size_t place) const
{
    Node* plate = plates_[place / kPlacesAPlate];
    return plate->convertToWorldSpace(plate->getChildren()[place % kPlacesAPlate]->getPosition());
}

float Scale::getShelfHeight() const
{
    return getPart("panel")->getContentSize().height;
}

// --- Moving

void Scale::leanTo(Lean lean)
{
    Lean before = std::exchange(lean_, lean);
    if (lean == Lean::level) runAfter(this, before == lean ? 0 : 0.8f, [this] { showEqualSign(true); });
    if (before == lean) return wobble();

    beam_->stopActionByTag(kWobble);
    isTilting_ = true;
    play(getSide(before) + "To" + getSide(lean), [this] { isTilting_ = false; });
    if (lean == Lean::level)
        runAfter(this, 0.5f, [] { playEffect("balanced_1.mp3"); });
    else if (before == Lean::level)
        runAfter(this, 0.5f, [] { playEffect("unbalanced_1_2.mp3"); });
    else
        runAfter(this, 1, [] { playEffect("unbalanced_2_2.mp3"); });
}

void Scale::wobble()
{
    if (isMoving()) return;
    float down = lastLoaded_ == Plate::left ? -1 : 1;
    Action* wobble = act::sequence({act::rotateBy(0.27f, 0.75f * down), act::rotateBy(0.31f, -down),
                                    act::rotateBy(0.35f, 0.5f * down), act::rotateBy(0.38f, -0.25f * down)});
    wobble->setTag(kWobble);
    beam_->runAction(wobble);
}

void Scale::holdLevel(bool on)
{
    beam_->setRotation(on ? 0 : getAngle(lean_));
}

bool Scale::isMoving() const
{
    return isTilting_ || beam_->getActionByTag(kWobble);
}

void Scale::keepPlatesLevel()
{
    for (Node* plate : plates_) plate->setRotation(-beam_->getRotation());
}

// --- What it says

void Scale::blinkSums(const Tokens& tokens)
{
    hideSums();
    for (Plate plate : {Plate::left, Plate::right}) {
        std::string text = spell(tokens, plate);
        SimpleUtil::replaceAll(text, "-", "−");
        sums_[size_t(plate)]->setString(text);
        sums_[size_t(plate)]->runAction(act::sequence({act::blink(3, 3), act::hide()}));
    }
    Action* blip = act::call([] { playEffect("number_blink.mp3"); });
    sums_[0]->runAction(act::repeat(act::sequence({act::delay(0.5f), blip, act::delay(0.5f)}), 3));
}

void Scale::hideSums()
{
    for (Label* sum : sums_) {
        sum->stopAllActions();
        sum->setVisible(false);
    }
}

void Scale::showEqualSign(bool visible)
{
    getPart("spriteEqual")->setVisible(visible);
}

} // namespace HalvoGameCommon::RazozaridIvuvevuve
