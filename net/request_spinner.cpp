#include "net/request_spinner.h"

#include "engine/engine.h"
#include "foundation/vesk_util.h"

static constexpr char kName[] = "_global_spinner";

std::function<void()> showRequestSpinner()
{
    Ref<Scene> scene = Director::getInstance()->getRunningScene();
    if (!scene) return [] {};
    Ref<Sprite> spinner = Sprite::create("ui/spinner.png");
    spinner->setName(kName);
    spinner->setScale(0.2f);
    spinner->setPosition({Director::getInstance()->getWinSize().width - 100, 100});
    spinner->setVisible(false);
    spinner->runAction(act::sequence({act::delay(1), act::show(), act::repeat(act::rotateBy(5, 360), Node::kForever)}));
    scene->addChild(spinner);
    VeskUtil::setTouchEnabledAll(scene, false);

    // The scene may have left the screen by then, and may come back to it.
    return [scene, spinner] {
        spinner->removeFromParent();
        if (!scene->getChildByName(kName)) VeskUtil::setTouchEnabledAll(scene, true);
    };
}
