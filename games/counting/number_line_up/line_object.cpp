/*
 * Draws a thick band with round ends from a disc to a point that is set directly or moved by an
 * action. The other methods move tip_ and switch isDrawn_; update() redraws the band from them in
 * each frame, with the disc's current scale and colour. The disc must therefore outlive the line's
 * updates.
 */
#include "games/counting/number_line_up/line_object.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::NumberLineUp
{

using namespace Stagecraft;

bool LineObject::init(const Node* disc)
{
    disc_ = disc;
    band_ = place(this, DrawNode::create(), {});
    tip_ = place(this, Node::create(), {});
    scheduleUpdate();
    return true;
}

void LineObject::update(float)
{
    band_->clear();
    if (!isDrawn_) return;
    float radius = 120 * disc_->getScale();
    Color color = disc_->getColor();
    // A quarter turn of the tip's direction, as long as the radius, gives half the band's width.
    Vec2 tip = tip_->getPosition(), side = Vec2(-tip.y, tip.x).normalized() * radius;
    const Vec2 corners[] = {-side, tip - side, tip + side, side};
    band_->drawSolidCircle({}, radius, color);
    band_->drawPolygon(corners, color);
    band_->drawSolidCircle(tip, radius, color);
}

void LineObject::drawLine(Vec2 end)
{
    isDrawn_ = true;
    end_ = end - getPosition();
    tip_->setPosition(end_);
}

void LineObject::drawComplete(Vec2 target)
{
    // end_ is the goal at once, while the tip takes 0.2 seconds to get there.
    end_ = target - getPosition();
    tip_->runAction(easeMove(0.2f, end_));
}

void LineObject::drawCancel(std::function<void()> done)
{
    float seconds = std::min(tip_->getPosition().length() * 0.0004f, 0.3f);
    tip_->stopAllActions();
    runSteps(tip_,
             {ease::quadIn(act::moveTo(seconds, {})), act::call([this] { reset(); }), act::call(std::move(done))});
}

void LineObject::reset()
{
    isDrawn_ = false;
}

} // namespace HalvoGameCommon::NumberLineUp
