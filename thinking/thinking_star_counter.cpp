#include "thinking/thinking_star_counter.h"

#include "thinking/thinking_art.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

ThinkingStarCounter* ThinkingStarCounter::addTo(Node* parent, int stars, int starsToCome)
{
    constexpr float kFontSize = 56, kGap = 16;
    auto* counter = make<ThinkingStarCounter>();
    counter->label_ = createLineLabel(std::to_string(starsToCome), kFontSize, Color::white);
    counter->label_->setName("thinkingStars");
    counter->star_ = Thinking::createPicture("topbar_thinkstar");

    Size star = counter->star_->getContentSize();
    Size size(counter->label_->getContentSize().width + star.width + kGap, star.height);
    counter->setContentSize(size);
    place(counter, counter->star_, Vec2(star) / 2);
    place(counter, counter->label_, {size.width, size.height / 2}, anchor::right);
    counter->show(stars);
    return place(parent, counter, Vec2(Director::getInstance()->getWinSize()) - kFromCorner - getMiddle(counter));
}

void ThinkingStarCounter::show(int stars)
{
    label_->changeText(std::to_string(stars));
}

Vec2 ThinkingStarCounter::getStarInWorld() const
{
    return convertToWorldSpace(star_->getPosition());
}
