#include "tools/play/finger.h"

#include "tools/play/driver.h"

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
    if (!spot.node && spot.what.empty()) {
        if (!spot.isExact) fail("the player reaches for a node that isn't there");
        return spot.point;
    }
    for (float waited = 0;; waited += kMoment) {
        std::string obstacle;
        Vec2 point;
        if (Node* node = spot.node ? spot.node.get() : StageView().find(spot.what, obstacle))
            obstacle = findWayTo(node, spot, point);
        if (obstacle.empty() && Director::getInstance()->getEventDispatcher()->isBlocked())
            obstacle = "takes no touches";
        if (obstacle.empty()) return point;
        if (waited >= kPatience) fail((spot.node ? StageView::describe(spot.node) : spot.what) + " " + obstacle);
        wait(kMoment);
        onWaiting_();
    }
}

// --- Waiting

void Finger::wait(float seconds)
{
    driver_->wait(seconds);
}

void Finger::waitUntil(const std::function<bool()>& isSo, const std::string& what, float seconds)
{
    for (float waited = 0; !isSo(); waited += kMoment) {
        if (waited >= seconds) fail("the player waits in vain until " + what);
        wait(kMoment);
        onWaiting_();
    }
}

// --- Touching

void Finger::press(const Spot& spot)
{
    point_ = reach(spot);
    driver_->press(point_);
    onTouching_(false);
}

void Finger::moveTo(Vec2 point, float seconds)
{
    if (!isOnScreen(point)) fail("the finger would have to leave the screen");
    Vec2 from = point_;
    int steps = std::max(1, int(seconds / kFrame));
    for (int i = 1; i <= steps; ++i) {
        driver_->moveTo(point_ = from.lerp(point, float(i) / float(steps)));
        if (i == (steps + 1) / 2) onTouching_(true);
    }
}

void Finger::release()
{
    driver_->release();
}

void Finger::tap(const Spot& spot)
{
    hold(spot, 0.05f);
}

void Finger::hold(const Spot& spot, float seconds)
{
    press(spot);
    wait(seconds);
    release();
}

void Finger::drag(const Spot& from, const Spot& to, float seconds)
{
    Vec2 start = reach(from), goal = to.point;
    if (to.node)
        goal = to.isExact ? to.node->convertToWorldSpace(to.point) : getMiddle(to.node);
    else if (!to.isExact)
        goal = reach(to);
    if (from.node && !from.isExact) goal = goal + (start - getMiddle(from.node));
    press(start);
    moveTo(goal, seconds);
    release();
}

void Finger::stroke(const std::vector<Vec2>& points)
{
    constexpr float kSpeed = 2400; // points a second
    if (points.empty()) return;
    press(points[0]);
    for (size_t i = 1; i < points.size(); ++i) {
        Vec2 way = points[i] - points[i - 1];
        moveTo(points[i], std::hypot(way.x, way.y) / kSpeed);
    }
    release();
}
