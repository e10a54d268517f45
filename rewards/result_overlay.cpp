#include "rewards/result_overlay.h"

#include <utility>

#include "app/app_controller.h"
#include "ui/buttons/vesk_control.h"

static Vec2 getScreenMiddle()
{
    Size window = Director::getInstance()->getWinSize();
    return {window.width / 2, window.height / 2};
}

Node* ResultOverlay::createDimLayer(int dim)
{
    auto* layer = VeskControl::create();
    layer->setContentSize(Director::getInstance()->getWinSize());
    layer->setPosition(getScreenMiddle());
    layer->addChild(ColorLayer::create(Color::black.withAlpha(dim)));
    return layer;
}

Action* ResultOverlay::createDrop(std::function<void()> arrived)
{
    constexpr float kFall = 0.15f, kBounce = 0.1f;
    constexpr Vec2 kDown{0, -60};
    std::vector<Action*> steps{act::moveTo(kFall, getScreenMiddle())};
    if (arrived) steps.push_back(act::call(std::move(arrived)));
    steps.insert(steps.end(), {act::moveBy(kBounce, kDown), act::moveBy(kBounce, -kDown)});
    return act::sequence(steps);
}

Scene* ResultOverlay::wrapInScene(ResultOverlay* result, const std::string& name)
{
    Scene* scene = Scene::create();
    scene->setContentSize(Director::getInstance()->getWinSize());
    scene->setName(name);
    scene->addChild(result);
    return scene;
}

bool ResultOverlay::initOverlay(int dim)
{
    constexpr int kBehind = -2, kInFront = 1000;
    constexpr float kSeenAfter = 0.9f;
    if (!Node::init()) return false;
    dimLayer = createDimLayer(dim);
    addChild(dimLayer, kBehind);

    // The game's last taps aren't meant for its result.
    auto* cover = VeskControl::create();
    cover->setPosition(getScreenMiddle());
    cover->runAction(act::sequence({act::delay(kSeenAfter), act::removeSelf()}));
    addChild(cover, kInFront);

    // The title bar would take the key for quitting, and what was won would be lost.
    AppController::getInstance()->setBackKeyEnabled(false);
    auto* keys = KeyListener::create();
    keys->onKeyReleased = [this](Key key) {
        if (key == Key::back) pressBackKey();
    };
    Director::getInstance()->getEventDispatcher()->addListener(keys, this);
    return true;
}

void ResultOverlay::onExit()
{
    Node::onExit();
    AppController::getInstance()->setBackKeyEnabled(true);
}

bool ResultOverlay::acceptPress()
{
    return !std::exchange(pressed_, true);
}

void ResultOverlay::pressDone()
{
    if (acceptPress()) AppController::getInstance()->handleGameComplete();
}
