#include "levelfinder/placement/lf_push_button.h"

#include "foundation/vesk_util.h"
#include "gamekit/stagecraft.h"
#include "levelfinder/placement/placement_art.h"
#include "ui/palette.h"
#include "ui/text/line_label.h"

namespace LevelFinder
{

namespace Stagecraft = HalvoGameCommon::Stagecraft;

bool LFPushButton::init(Size size, const std::string& text, float fontSize, Callback touched)
{
    constexpr Vec2 kRaised{0, 5};
    setContentSize(size);
    setName("answer " + text);
    normalImage_ = place(this, createStretched("button-answer-medium-normal", size), getMiddle(this));
    chosenImage_ = place(this, createStretched("button-answer-medium-touched", size), getMiddle(this) + kRaised);
    chosenImage_->setVisible(false);
    label_ = place(this, createLineLabel(text, fontSize, palette::blue, 0.9f * size.width), getMiddle(this) + kRaised);

    Stagecraft::addTouchListener(this)->onTouchBegan = [this, touched = std::move(touched)](Touch* touch) {
        if (!enabled || !Stagecraft::covers(this, touch->getLocation())) return false;
        touched(getText());
        return true;
    };
    return true;
}

const std::string& LFPushButton::getText() const
{
    return label_->getString();
}

void LFPushButton::addDots()
{
    constexpr float kDrop = 50, kDot = 56;
    Vec2 between = getMiddle(this) - Vec2(0, kDrop);
    label_->setAnchorPoint(anchor::bottom);
    label_->setPosition(between);
    place(this, createDots(VeskUtil::stoi(getText()), kDot), between, anchor::top);
}

void LFPushButton::setChecked()
{
    normalImage_->setVisible(false);
    chosenImage_->setVisible(true);
    label_->setTextColor(Color::white);
    label_->setPositionY(label_->getPositionY() - 10);
}

} // namespace LevelFinder
