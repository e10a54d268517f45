/*
 * Shows a tab with icon, title and a numbered dot, and reports a tap on it. init() builds the
 * picture with everything else as its children, so that they all move with it when listen() makes
 * it sink and spring. The dot has two ways in: setBadgeCount() shows a number at once, while
 * addBadgeCount() adds one with an animation and then calls back.
 */
#include "aipractice/menu/ai_practice_tab_item.h"

#include "aipractice/ai_art.h"
#include "engine/widgets/image_view.h"
#include "foundation/localization_manager.h"
#include "gamekit/buttons/button_utility.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

static constexpr float kPlay = 10; // up and down, under a finger

bool AIPracticeTabItem::init(AIPracticeType type)
{
    constexpr float kFontSize = 60, kGap = 20, kMargins = 110, kBeforeBadge = 36, kBadgeY = 106;
    bool isTimed = type == AIPracticeType::timed;
    image_ = ImageView::create(aiArt::getPicture(isTimed ? "ai_button_menu_tab_yellow" : "ai_button_menu_tab_blue"));
    place(this, image_, {}, anchor::bottomLeft)->setName(isTimed ? "timedTab" : "basicTab");
    setContentSize(image_->getContentSize());
    auto [width, height] = getContentSize();
    // Hangs below the picture's lower edge, as high as the tab can spring up, so no gap opens
    // beneath it then.
    place(image_, ColorLayer::create(isTimed ? Color(255, 202, 82) : Color(95, 201, 255), {width, kPlay}), {},
          anchor::topLeft);

    Node* icon =
        aiArt::createPicture(isTimed ? "ai_image_menu_tab_timedmode_icon" : "ai_image_menu_tab_basicmode_icon");
    float beforeTitle = icon->getContentSize().width + kGap;
    Node* title = createLineLabel(getAppText(isTimed ? "Timed Practice" : "Basic Practice"), kFontSize, palette::ink,
                                  width - kMargins - beforeTitle);
    // Centres icon, gap and title as one group. With a width of 700, 120 before the title and a
    // title of 300, it starts at 140 and ends at 560, which is also `width - left`, from where the
    // dot is placed.
    float left = (width - beforeTitle - title->getBoundingBox().size.width) / 2;
    place(image_, icon, {left, height / 2}, anchor::left);
    place(image_, title, {left + beforeTitle, height / 2}, anchor::left);
    badge_ = place(image_, aiArt::createFigure("ai_icon_noti"), {width - left + kBeforeBadge, kBadgeY});
    setBadgeCount(0);
    listen(type);
    return true;
}

void AIPracticeTabItem::listen(AIPracticeType type)
{
    // Stops the movement under way first, so that a quick tap doesn't leave sink and spring
    // pulling at once. Both move to fixed places, so the tab can't drift however often it is
    // interrupted.
    auto move = [this](Action* action) {
        image_->stopAllActions();
        image_->runAction(action);
    };
    auto sink = [move] { move(act::moveTo(0.05f, {0, -kPlay})); };
    auto spring = [move] {
        move(act::sequence({ease::sineOut(act::moveTo(0.1f, {0, kPlay})), ease::sineIn(act::moveTo(0.05f, {}))}));
    };
    auto select = [this, type] {
        setBadgeCount(0);
        if (onTabSelected) onTabSelected(type);
    };
    image_->setTouchEnabled(true);
    image_->setTouchEventListener([=, this](Widget* sender, TouchEvent event) {
        // Asked at each touch, so setSelected() takes effect without listening anew.
        if (!selected_) HalvoGameCommon::ButtonUtility::touchWidget(sender, event, select, sink, spring);
    });
}

// --- The dot

void AIPracticeTabItem::setBadgeCount(int count)
{
    badgeCount_ = std::max(0, count);
    if (badgeCount_ == 0) {
        badge_->setAnimation(0, "disable", true);
        return;
    }
    // The figure needs a skin for each number that can occur, such as "num2" for two. Zero never
    // gets here.
    badge_->setSkin("num" + std::to_string(badgeCount_));
    bounceBadge();
}

void AIPracticeTabItem::addBadgeCount(std::function<void()> done)
{
    // The count is right at once, but `done` waits for the dot to have appeared.
    ++badgeCount_;
    badge_->setSkin("num" + std::to_string(badgeCount_));
    aiArt::playSound("sfx_keytoreddot");
    playOnce(badge_, 0, "enable", [this, done] {
        bounceBadge();
        done();
    });
}

void AIPracticeTabItem::bounceBadge()
{
    auto sound = [](Skeleton::Entry*) { aiArt::playSound("sfx_reddotbounce"); };
    // onComplete comes at the end of a round, so the sound for the first bounce is played by hand
    // below.
    badge_->setAnimation(0, "idle", true)->onComplete = sound;
    sound(nullptr);
}

Vec2 AIPracticeTabItem::getBadgeWorldPos() const
{
    // The dot is a child of the picture, so its position has to be converted from there and not
    // from the tab.
    return image_->convertToWorldSpace(badge_->getPosition());
}

Vec2 AIPracticeTabItem::getCenterWorldPos() const
{
    return image_->convertToWorldSpace(getMiddle(image_));
}
