#include "net/request_spinner.h"

#include "engine/engine.h"
#include "foundation/vesk_util.h"

static constexpr char kName[] = "_global_spinner";
static constexpr float kPatience = 1, kScale = 0.2f, kSecondsATurn = 5;
static constexpr Vec2 kFromCorner{-100, 100}; // the lower right one
static constexpr int kOverPopups = 10000;

std::function<void()> showRequestSpinner()
{
    Ref<Scene> scene = Director::getInstance()->getRunningScene();
    if (!scene) return [] {};
    Ref<Sprite> spinner = Sprite::create("ui/spinner.png");
    spinner->setScale(kScale);
    spinner->setPosition(Vec2(Director::getInstance()->getWinSize().width, 0) + kFromCorner);
    spinner->setVisible(false);
    spinner->runAction(act::sequence(
        {act::delay(kPatience), act::show(), act::repeat(act::rotateBy(kSecondsATurn, 360), Node::kForever)}));
    scene->addChild(spinner, kOverPopups, kName);
    VeskUtil::setTouchEnabledAll(scene, false);

    // The scene may have left the screen by then, and may come back to it.
    return [scene, spinner] {
        spinner->removeFromParent();
        if (!scene->getChildByName(kName)) VeskUtil::setTouchEnabledAll(scene, true);
    };
}
