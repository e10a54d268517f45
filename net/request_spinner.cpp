#include "net/request_spinner.h"

#include "engine/engine.h"
#include "foundation/vesk_util.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"

static constexpr char kName[] = "_global_spinner";
static constexpr float kPatience = 0.5f, kDisc = 260, kWheelScale = 0.36f, kSecondsATurn = 2;
static constexpr Color kVeil{0, 0, 0, 70};
static constexpr int kOverPopups = 10000;

static Node* createSpinner()
{
    auto* veil = ColorLayer::create(kVeil);
    auto* disc = place(veil, RoundedRect::create({kDisc, kDisc}, kDisc / 2, Color::white), getMiddle(veil));
    auto* wheel = place(disc, Sprite::create("ui/spinner.png"), getMiddle(disc));
    wheel->setScale(kWheelScale);
    wheel->runAction(act::repeatForever(act::rotateBy(kSecondsATurn, 360)));
    return veil;
}

std::function<void()> showRequestSpinner()
{
    Ref<Scene> scene = Director::getInstance()->getRunningScene();
    if (!scene) return [] {};
    Ref<Node> spinner = createSpinner();
    scene->addChild(spinner, kOverPopups, kName);
    spinner->setVisible(false);
    spinner->runAction(act::sequence({act::delay(kPatience), act::show()}));
    VeskUtil::setTouchEnabledAll(scene, false);

    // The scene may have left the screen by then, and may come back to it.
    return [scene, spinner] {
        spinner->removeFromParent();
        if (!scene->getChildByName(kName)) VeskUtil::setTouchEnabledAll(scene, true);
    };
}
