#include "tools/play/habits.h"

#include <cmath>
#include <sstream>

#include "engine/scene/touch_screen.h"
#include "engine/widgets/finger_size.h"
#include "tools/play/driver.h"

Habits::Habits(const std::string& names, unsigned seed) : random_(seed)
{
    const std::map<std::string, bool*> habits{{"edge", &edge_},   {"sloppy", &sloppy_}, {"palm", &palm_},
                                              {"slip", &slip_},   {"eager", &eager_},   {"slow", &slow_},
                                              {"swift", &swift_}, {"fiddle", &fiddle_}, {"hesitate", &hesitate_}};
    std::istringstream list(names);
    for (std::string name; std::getline(list, name, ',');) {
        if (!habits.contains(name)) throw Driver::Failure("there is no habit \"" + name + "\", but\n" + kNames);
        *habits.at(name) = true;
    }
}

Vec2 Habits::drawWay()
{
    float angle = draw(0, 2 * std::numbers::pi_v<float>), way = getFingerPoints(draw(20, 40)); // 2 to 4 mm
    return {std::cos(angle) * way, std::sin(angle) * way};
}

Node* Habits::findThing(Node* meant, Vec2 point) const
{
    if (!edge_ && !sloppy_) return nullptr;
    return meant ? meant : StageView::getThingAt(point);
}

Vec2 Habits::drawGrip(const Node* thing, Vec2 meant)
{
    constexpr std::array<Vec2, 4> kEdges{{{0.35f, 0}, {0, -0.35f}, {-0.35f, 0}, {0, 0.35f}}}; // 70 % of the way there
    Rect box = StageView::getWorldBox(thing);
    for (size_t i = 0; edge_ && i < kEdges.size(); ++i) {
        Vec2 edge = kEdges[edgeInTurn_++ % kEdges.size()];
        Vec2 grip = box.center() + Vec2(edge.x * box.size.width, edge.y * box.size.height);
        if (StageView::isTouchedAt(thing, grip)) return grip;
    }
    return meant;
}

Vec2 Habits::drawMiss(const Node* thing, const Node* target)
{
    constexpr float kPoint = 200;
    if (!sloppy_) return {};
    Size size = StageView::getWorldBox(target ? target : thing).size;
    if (!target) size = {std::min(size.width, kPoint), std::min(size.height, kPoint)}; // it may cover several
    float angle = draw(0, 2 * std::numbers::pi_v<float>), far = draw(0.1f, 0.3f);
    return {std::cos(angle) * far * size.width, std::sin(angle) * far * size.height};
}

void Habits::restPalm(TouchScreen& screen)
{
    constexpr long kPalm = 9;
    constexpr int kRests = 240, kIsLifted = 20; // frames
    if (!palm_) return;
    int moment = palmFrames_ % (kRests + kIsLifted);
    bool atTheLeft = palmFrames_++ / (kRests + kIsLifted) % 2;
    if (moment == 0) {
        float width = Director::getInstance()->getWinSize().width, aside = draw(20, 120);
        palmPlace_ = {atTheLeft ? aside : width - aside, draw(20, 120)};
        screen.press(kPalm, palmPlace_);
    } else if (moment < kRests) {
        screen.move(kPalm, palmPlace_ + Vec2(draw(-2, 2), draw(-2, 2)));
    } else if (moment == kRests) {
        screen.release(kPalm, palmPlace_);
    }
}
