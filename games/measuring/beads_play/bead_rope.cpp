#include "games/measuring/beads_play/bead_rope.h"

#include "gamekit/halvo_game_scene.h"
#include "ui/place.h"

namespace HalvoGameCommon::BeadsPlay
{

constexpr int kPulse = 255; // its action's tag

static Sprite* createPicture(const std::string& name)
{
    return Sprite::create(getImagePath("ui/" + name + ".png"));
}

// A part of the way, each frame
static void turnTowards(Node* node, Vec2 direction)
{
    float angle = radians(-node->getRotation());
    node->setRotation(-degrees(Vec2(std::cos(angle), std::sin(angle)).lerp(direction.normalized(), 0.3f).angle()));
}

bool BeadRope::init(Size field)
{
    constexpr size_t kStripe = 9;
    constexpr Color kStripes[] = {{255, 250, 235}, {255, 158, 187}};
    target = {field.width / 2, field.height / 2.5f};
    chain_ = RopeChain(target, field.width);

    guide_ = createPicture("cursor");
    guide_->setName("Guide");
    guide_->setOpacity(0);
    Size size = guide_->getContentSize();
    head_ = place(this, Node::create(), target);
    head_->setName("ropeHead");
    head_->setContentSize(size);
    head_->setRotation(-30);
    place(head_, createPicture("stroke_tip"), {0.75f * size.width, size.height / 2});
    place(head_, guide_, {0.9f * size.width, size.height / 2});

    for (size_t i = 0; i < RopeChain::kVertices; ++i) {
        cord_.push_back(place(this, createPicture("brush"), {}));
        cord_.back()->setColor(kStripes[i / kStripe % 2]);
    }
    placeCord();
    tail_ = place(this, createPicture("stroke_end"), {field.width / 2 - 2060, field.height / 4 - 21});
    tail_->setRotation(45);
    return true;
}

Vec2 BeadRope::getVertex(int index) const
{
    return chain_.getVertices().at(size_t(index));
}

// --- Moving

void BeadRope::steerHead(bool mayMove)
{
    Vec2 way = target - head_->getPosition();
    pull_ = way.length();
    if (pull_ > 0 && !lineEnd_) turnTowards(head_, way);
    if (mayMove) head_->setPosition(head_->getPosition().lerp(target, 0.1f));
}

void BeadRope::trail()
{
    if (lineEnd_) {
        chain_.lineUp(*lineEnd_);
        tail_->setRotation(0);
    } else {
        chain_.follow(head_->getPosition(), pull_);
    }
    placeCord();
    Vec2 end = chain_.getVertices().back();
    if (Vec2 way = end - tail_->getPosition(); way.length() > 1) turnTowards(tail_, way);
    tail_->setPosition(tail_->getPosition().lerp(end, 0.95f));
}

void BeadRope::lineUp(Vec2 end)
{
    lineEnd_ = end;
    head_->runAction(act::rotateTo(0.1f, 0));
}

void BeadRope::placeCord()
{
    for (size_t i = 0; i < cord_.size(); ++i) cord_[i]->setPosition(chain_.getVertices()[i]);
}

// --- Looks

void BeadRope::showGuide()
{
    if (guide_->getActionByTag(kPulse)) return;
    auto grow = [](float scale) { return ease::backIn(act::scaleTo(0.4f, scale)); };
    guide_->runAction(act::repeatForever(act::sequence({act::fadeIn(0.1f), grow(1.2f), act::delay(0.2f), grow(1)})))
        ->setTag(kPulse);
}

void BeadRope::hideGuide()
{
    if (!guide_->getActionByTag(kPulse)) return;
    guide_->stopActionByTag(kPulse);
    guide_->runAction(act::fadeOut(0.2f));
}

// It would show while the scene slides away.
void BeadRope::hideWhatIsLeftOfTheScreen()
{
    for (auto& part : getChildren())
        if (part->getPositionX() < 0) part->setVisible(false);
}

} // namespace HalvoGameCommon::BeadsPlay
