#include "games/everyday/days_and_weeks/days_and_weeks_card.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "games/everyday/days_and_weeks/days_and_weeks_sound_manager.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

namespace DaysAndWeeks
{

static constexpr Vec2 kShadow{14, -14}, kLiftedShadow{34, -30}, kSegment{0, -10};
static constexpr float kGrowing = 0.15f;
enum Depth { kResting = 1, kReturned, kHeld };

Label* createText(const std::string& text, float size, Size box, Color color, Align align)
{
    return VeskLabel::createLabelToFitWidth(text, size, box, VeskFontManager::getInstance()->getVeskFontName(), color,
                                            align);
}

bool DaysAndWeeksCard::init(const BoardPlan& board, const CardPlan& plan)
{
    static const std::string kinds[] = {"week", "months", "calendar"};
    kind_ = board.kind;
    plan_ = plan;
    lying_ = plan.start;
    const std::string block = kFolder + "days_image_" + kinds[int(kind_) - 1] + "_block";
    shadow_ = place(this, Sprite::create(block + "_shadow.png"), kShadow);
    segment_ = place(this, Sprite::create(block + ".png"), kSegment);
    place(this, Sprite::create(board.picture, plan.slice), {});
    place(this, Sprite::create(block + "_outline.png"), {});
    addName();
    VeskUtil::setCascadeOpacityEnabledAll(this);

    setPosition(plan.slot);
    setLocalZOrder(kResting);
    if (plan.startsInPlace())
        setMatched();
    else
        runAction(act::sequence(
            {act::delay(plan.wait), act::call([this] { setLocalZOrder(kReturned); }), act::moveTo(0.2f, plan.start)}));
    return true;
}

void DaysAndWeeksCard::addName()
{
    auto byDay = [this](Color sunday, Color weekday, Color saturday) {
        return plan_.column == 0 ? sunday : plan_.column == 6 ? saturday : weekday;
    };
    if (kind_ == Kind::week) {
        place(this, RoundedRect::create({250, 54}, 25, Color::white), {-125, 200}, anchor::bottomLeft);
        Color ink = byDay({227, 109, 109}, {131, 196, 66}, {78, 157, 207});
        place(this, createText(getAppText(kDayNames[plan_.index]), 41, {230, 0}, ink), {0, 228});
    } else if (kind_ == Kind::months) {
        place(this, createText(getAppText(kMonthNames[plan_.index]), 56, plan_.slice.size, Color::white, Align::left),
              {-460, 0}, anchor::left);
    } else if (plan_.index > 0) {
        Color ink = byDay({255, 211, 207}, {255, 247, 217}, {207, 241, 255});
        place(this, createText(std::to_string(plan_.index), 108, {140, 0}, ink), {0, 8})->setOutline({60, 50, 70}, 5);
    }
}

bool DaysAndWeeksCard::covers(Vec2 middle, Vec2 point) const
{
    return !matched_ && Rect(middle - Vec2(plan_.slice.size) / 2, plan_.slice.size).contains(point);
}

void DaysAndWeeksCard::setTouchBegan()
{
    stopAllActions();
    setPosition(lying_);
    runAction(act::scaleTo(kGrowing, 1.1f));
    setLocalZOrder(kHeld);
    shadow_->stopAllActions();
    shadow_->runAction(act::moveTo(0.1f, kLiftedShadow));
    DaysAndWeeksSoundManager::shared()->playEffect("Days_Pickup.mp3");
    DaysAndWeeksSoundManager::shared()->speakName(kind_, plan_.index);
}

void DaysAndWeeksCard::follow(Vec2 point)
{
    setPosition(lying_ = point);
}

void DaysAndWeeksCard::setTouchEnded()
{
    if (matched_) return;
    stopAllActions();
    runAction(act::scaleTo(kGrowing, 1));
    shadow_->runAction(act::moveTo(0.1f, kShadow));
}

void DaysAndWeeksCard::flyBack()
{
    if (matched_) return;
    setTouchEnded();
    runAction(act::moveTo(0.2f, lying_ = plan_.start));
    setLocalZOrder(kReturned);
}

void DaysAndWeeksCard::snapIn()
{
    DaysAndWeeksSoundManager::shared()->playEffect("Days_Slotin.mp3");
    setMatched();
    stopAllActions();
    runAction(act::spawn({act::moveTo(0.13f, plan_.slot), act::scaleTo(kGrowing, 1)}));
    setLocalZOrder(kResting);
}

void DaysAndWeeksCard::setMatched()
{
    matched_ = true;
    shadow_->setVisible(false);
    segment_->setVisible(false);
}

void DaysAndWeeksCard::setFadeAction()
{
    runAction(act::sequence({act::fadeOut(1.5f), act::hide()}));
}

} // namespace DaysAndWeeks
