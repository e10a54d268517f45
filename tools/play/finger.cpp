#include "tools/play/finger.h"

#include "tools/play/driver.h"
#include "tools/play/habits.h"

static constexpr float kPatience = 10, kMoment = 0.1f, kFrame = 1 / 60.f;

void Finger::fail(const std::string& complaint)
{
    throw Driver::Failure(complaint);
}

// --- Looking

bool Finger::isShown(const Node* node)
{
    return node && node->isRunning() && StageView::isShown(node);
}

Vec2 Finger::getMiddle(const Node* node)
{
    return StageView::getWorldBox(node).center();
}

void Finger::visitShown(Node* root, const std::function<void(Node*)>& visit)
{
    if (!root || !root->isVisible()) return;
    if (isShown(root)) visit(root);
    for (Node* child : root->getDrawnChildren()) visitShown(child, visit);
}

Node* Finger::findNamed(Node* root, const std::string& name)
{
    Node* found = nullptr;
    visitShown(root, [&](Node* node) {
        if (node->getName() == name) found = node;
    });
    return found;
}

static bool isOnScreen(Vec2 point)
{
    return Rect({}, Director::getInstance()->getWinSize()).contains(point);
}

// Why no finger gets at the node; "" and the point where one does.
static std::string findWayTo(const Node* node, const Spot& spot, Vec2& point)
{
    constexpr int kMostAlpha = 64;
    if (!Finger::isShown(node)) return "is hidden";
    std::vector<Vec2> points;
    if (spot.isExact) {
        points = {node->convertToWorldSpace(spot.point)};
    } else {
        Rect box = StageView::getWorldBox(node);
        for (float x : {0.f, -0.3f, 0.3f})
            for (float y : {0.f, 0.3f, -0.3f})
                points.push_back(box.center() + Vec2(x * box.size.width, y * box.size.height));
    }
    if (!StageView::isInOpening(node, points[0])) return "is off the screen";
    Node* cover = nullptr;
    for (Vec2 tried : points) {
        if (!StageView::isInOpening(node, tried)) continue;
        point = tried;
        cover = StageView().getCover(node, point, kMostAlpha, StageView::Neighbours::cover);
        if (!cover) return "";
    }
    return "is behind " + StageView::describe(cover);
}

Vec2 Finger::reach(const Spot& spot)
{
    reached_ = nullptr;
    if (!spot.node && spot.what.empty()) {
        if (!spot.isExact) fail("the player reaches for a node that isn't there");
        return spot.point;
    }
    for (float waited = 0;; waited += kMoment) {
        std::string obstacle;
        Vec2 point;
        Node* node = spot.node ? spot.node.get() : StageView().find(spot.what, obstacle);
        if (node) obstacle = findWayTo(node, spot, point);
        if (obstacle.empty() && Director::getInstance()->getEventDispatcher()->isBlocked())
            obstacle = "takes no touches";
        if (obstacle.empty()) {
            if (!spot.isExact) reached_ = node;
            return point;
        }
        if (waited >= kPatience) fail((spot.node ? StageView::describe(spot.node) : spot.what) + " " + obstacle);
        wait(kMoment);
        onWaiting_();
    }
}

Vec2 Finger::comeTo(const Spot& spot)
{
    constexpr int kMostSteps = 5; // something may always be a little ahead
    Vec2 point = reach(spot);
    for (int i = 0; i < kMostSteps && driver_->approach(point); ++i) point = reach(spot);
    return point;
}

// --- Waiting

void Finger::wait(float seconds)
{
    if (!(hold_.isBrought && getHabits().letsGoAtOnce())) driver_->wait(seconds);
}

void Finger::waitUntil(const std::function<bool()>& isSo, const std::string& what, float seconds)
{
    for (float waited = 0; !isSo(); waited += kMoment) {
        if (waited >= seconds) fail("the player waits in vain until " + what);
        driver_->wait(kMoment);
        onWaiting_();
    }
}

// --- Touching

Habits& Finger::getHabits() const
{
    return driver_->getHabits();
}

void Finger::land(Vec2 point)
{
    hold_ = {};
    driver_->press(point_ = point);
    onTouching_(false);
}

void Finger::takeHold(Vec2 point, Node* thing, const Node* target)
{
    if (Vec2 fiddle = getHabits().drawFiddle(); fiddle != Vec2() && mayPutBack()) {
        land(point);
        slip(fiddle);
        throw MoveDropped();
    }
    if (Ref<Node> held = getHabits().findThing(thing, point)) {
        Vec2 grip = getHabits().drawGrip(held, point), toMiddle = getMiddle(held) - point;
        Vec2 miss = getHabits().drawMiss(held, target);
        float width = StageView::getWorldBox(held).size.width;
        land(grip);
        hold_ = {held, grip - point, toMiddle, miss, width, !target};
    } else {
        land(point);
    }
    if (mayPutBack()) hold_.hesitation = getHabits().drawHesitation();
}

void Finger::press(const Spot& spot)
{
    Vec2 point = comeTo(spot);
    takeHold(point, reached_, nullptr);
}

void Finger::moveTo(Vec2 point, float seconds)
{
    if (!isOnScreen(point)) fail("the finger would have to leave the screen");
    Vec2 goal = point + hold_.aside + hold_.miss, start = point_;
    seconds = getHabits().drawDragTime(seconds);
    if (hold_.hesitation > 0) {
        glide(start.lerp(point, hold_.hesitation), seconds);
        wait(kMoment);
        glide(start, seconds);
        throw MoveDropped();
    }
    glide(isOnScreen(goal) ? goal : point, seconds);
    hold_.isBrought = true;
    if (!hold_.thing) return;
    float width = StageView::getWorldBox(hold_.thing).size.width, growth = width / std::exchange(hold_.width, width);
    hold_.aside = hold_.aside * growth;
    hold_.toMiddle = hold_.toMiddle * growth;
    if (hold_.missesByItsSize) hold_.miss = hold_.miss * std::min(growth, 1.f);
    adjust(point + hold_.toMiddle + hold_.miss);
}

// A child looks at the thing that it brings, not at its finger. Some swing, and some jump to the finger.
void Finger::adjust(Vec2 place)
{
    constexpr float kLook = 0.2f; // what swings has come to rest by then
    for (float before = INFINITY;;) {
        wait(kLook);
        if (!hold_.thing->isRunning()) return;
        Vec2 toMiddle = getMiddle(hold_.thing) - point_;
        bool hasJumped = (toMiddle - hold_.toMiddle).length() < hold_.aside.length() / 2;
        Vec2 lack = place - point_ - (hasJumped ? hold_.toMiddle : toMiddle);
        Size size = StageView::getWorldBox(hold_.thing).size;
        bool follows = std::abs(lack.x) <= size.width && std::abs(lack.y) <= size.height;
        if (!follows || lack.length() < 2 || lack.length() > before / 2 || !isOnScreen(point_ + lack)) return;
        before = lack.length();
        glide(point_ + lack, 0.1f);
    }
}

void Finger::glide(Vec2 point, float seconds)
{
    Vec2 from = point_;
    int steps = std::max(1, int(seconds * getHabits().getSlowness() / kFrame));
    for (int i = 1; i <= steps; ++i) {
        driver_->moveTo(point_ = from.lerp(point, float(i) / float(steps)));
        if (i == (steps + 1) / 2) onTouching_(true);
    }
}

void Finger::lift()
{
    driver_->release();
    hold_.isBrought = false;
}

void Finger::touchAgain()
{
    driver_->press(point_);
    wait(0.05f);
    lift();
}

void Finger::release()
{
    lift();
    if (!getHabits().tapsTwice()) return;
    wait(0.12f);
    touchAgain();
}

void Finger::touch(const Spot& spot)
{
    Vec2 point = comeTo(spot), way = getHabits().drawSlip();
    land(point);
    way == Vec2() ? wait(0.05f) : slip(way);
}

// At the screen's edge to the other side
void Finger::slip(Vec2 way)
{
    glide(point_ + (isOnScreen(point_ + way) ? way : way * -1), getHabits().drawTapTime());
}

void Finger::tap(const Spot& spot)
{
    touch(spot);
    release();
}

void Finger::hold(const Spot& spot, float seconds)
{
    land(comeTo(spot));
    wait(seconds);
    release();
}

void Finger::drag(const Spot& from, const Spot& to, float seconds)
{
    Vec2 start = comeTo(from), goal = to.point;
    Ref<Node> thing = reached_;
    if (to.node)
        goal = to.isExact ? to.node->convertToWorldSpace(to.point) : getMiddle(to.node);
    else if (!to.isExact)
        goal = reach(to);
    if (from.node && !from.isExact) goal = goal + (start - getMiddle(from.node));
    takeHold(start, thing, to.isExact ? nullptr : to.node.get());
    moveTo(goal, seconds);
    release();
}

void Finger::follow(const std::vector<Vec2>& points)
{
    constexpr float kSpeed = 2400; // points a second
    land(points[0]);
    for (size_t i = 1; i < points.size(); ++i) {
        Vec2 way = points[i] - points[i - 1];
        moveTo(points[i], std::hypot(way.x, way.y) / kSpeed);
    }
}

void Finger::stroke(const std::vector<Vec2>& points)
{
    if (points.empty()) return;
    follow(points);
    release();
}
