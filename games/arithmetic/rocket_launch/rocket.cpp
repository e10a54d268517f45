#include "games/arithmetic/rocket_launch/rocket.h"

#include "gamekit/play_effect.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::VavuveVavere
{

constexpr char kBody[] = "rocket_whole/rocket/rocket_fire";
constexpr Vec2 kNear{-Rocket::kTankAside, -1935};
constexpr float kNearScale = 3.5f, kNearGroundScale = 2, kZooming = 0.3f;

static std::string inBody(const char* part)
{
    return std::string(kBody) + "/" + part;
}

bool Rocket::init(bool leftHanded)
{
    setContentSize(Director::getInstance()->getWinSize());
    addGround();
    Node* track = place(this, Node::create(), {getMiddle(this).x, 0});
    figure_ = EditorFigure::create(getImagePath("rocket.csb"));
    float standWidth = figure_->getPart("rocket_whole/stand")->getContentSize().width;
    place(track, figure_, {-standWidth / 2 - getContentSize().width, 0});
    if (leftHanded)
        for (Node* mirrored : {track, figure_->getPart(kBody)}) mirrored->setScaleX(-1);
    return true;
}

void Rocket::addGround()
{
    addChild(ground_ = Node::create());
    for (float x = 0; x <= getContentSize().width;)
        x += place(ground_, Sprite::create(getImagePath("trust.png")), {x, 0}, anchor::bottomLeft)
                 ->getContentSize()
                 .width;
}

Node* Rocket::getHold() const
{
    return figure_->getPart(inBody("layoutInnerPanel"));
}

void Rocket::playLater(float seconds, const std::string& effect)
{
    runAfter(this, seconds, [effect] { playEffect(effect); });
}

void Rocket::arrive(std::function<void()> opened)
{
    constexpr float kRolling = 1.3f;
    figure_->loop("MoveSet");
    figure_->runAction(act::moveTo(kRolling, {}));
    playEffect("roketcenter.mp3");
    runAfter(this, kRolling, [=, this] {
        playEffect("rocketdown.mp3");
        figure_->play("StopDown", [=, this] { openDoor(opened); });
    });
}

void Rocket::openDoor(std::function<void()> opened)
{
    playLater(0.1f, "crankmove.mp3");
    playLater(0.67f, "crankrotate.mp3");
    playLater(1.67f, "fuelboxopen.mp3");
    figure_->play("OpenDoor", [=, this] { zoom(true, opened); });
}

void Rocket::zoom(bool in, std::function<void()> done)
{
    ground_->runAction(act::scaleTo(kZooming, in ? kNearGroundScale : 1));
    Action* zoom =
        act::spawn({act::moveTo(kZooming, in ? kNear : Vec2()), act::scaleTo(kZooming, in ? kNearScale : 1)});
    figure_->runAction(act::sequence({zoom, act::call(std::move(done))}));
}

void Rocket::liftAway(Node* fuel, std::function<void()> done)
{
    constexpr Vec2 kUp{0, 1500};
    Node* lift = figure_->getPart(inBody("panelFuelStand"));
    auto rise = [&](Node* node) { return act::sequence({act::moveBy(1, kUp), act::place(node->getPosition())}); };
    lift->runAction(act::sequence({act::show(), rise(lift), act::hide()}));
    fuel->runAction(act::sequence({rise(fuel), act::call(std::move(done))}));
    playEffect("standup.mp3");
}

void Rocket::launch(std::function<void()> gone)
{
    playLater(0.3f, "fuelboxclose.mp3");
    runAfter(this, 0.7f, [this] { figure_->getPart(inBody("head/tally"))->setVisible(true); });
    playLater(1.6f, "crankrotate.mp3");
    playLater(1.9f, "crankmove.mp3");
    zoom(false, [=, this] {
        playLater(2.5f, "rocketready.mp3");
        playLater(4, "rocketfire.mp3");
        figure_->play("Fire", gone);
    });
}

} // namespace HalvoGameCommon::VavuveVavere
