#include "profiles/user_profile_card.h"

#include "daily/course_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"
#include "users/user_info_cc.h"

static constexpr Size kTextRoom{385, 0};
static constexpr Vec2 kLevel{60, 236}, kName{60, 163}, kStar{487, 90}, kStarCount{445, 86}, kBin{487, 250};
static constexpr float kSyncMarkGap = 39;
static constexpr int kDimmed = 196;

UserProfileCard* UserProfileCard::create(const UserInfoCC* child)
{
    return make<UserProfileCard>(child);
}

bool UserProfileCard::init(const UserInfoCC* shown)
{
    if (!Node::init()) return false;
    child_ = shown;
    normal_ = Sprite::create("miscellaneous/button-name-card-bg-normal.png");
    pressed_ = Sprite::create("miscellaneous/button-name-card-bg-touch.png");
    setContentSize(normal_->getContentSize());
    for (Node* ground : {normal_, pressed_}) place(this, ground, {0, 0}, anchor::bottomLeft);
    addEraseOverlay(); // behind the name: a parent must see who is to be deleted
    addFacts();

    auto* area = VeskPushButton::create();
    area->drawWithBlank(
        getContentSize(), [this](const std::string&) { toggle(); }, false);
    addChild(area);
    showState();
    return true;
}

void UserProfileCard::addFacts()
{
    auto addText = [this](const std::string& text, float size, Vec2 anchorPoint, Vec2 spot) {
        std::string font = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
        return place(this, VeskLabel::createLabelToFitWidth(text, size, kTextRoom, font, palette::ink), spot,
                     anchorPoint);
    };
    if (int level = child_->user.dailyInfo.dailyLevel; level > 0)
        addText(getCourseText(level), 44, anchor::left, kLevel);
    Node* name = addText(child_->getScreenName(), 54, anchor::left, kName);
    if (child_->isBound())
        place(this, Sprite::create("miscellaneous/icon-sync.png"),
              {name->getBoundingBox().maxX() + kSyncMarkGap, kName.y});
    stars_ = {place(this, Sprite::create("miscellaneous/image-star.png"), kStar),
              addText(std::to_string(child_->user.totalStars()), 64, anchor::right, kStarCount)};
}

void UserProfileCard::addEraseOverlay()
{
    Vec2 middle = getMiddle(this);
    overlay_ = place(this, Sprite::create("miscellaneous/image-erase-card-bg.png"), middle - Vec2(0, 5));
    place(overlay_, Sprite::create("miscellaneous/image-erase-small.png"), kBin);
    place(overlay_,
          VeskLabel::createLabelToFitWidth(getAppText("delete_selected2"), 44, kTextRoom,
                                           VeskFontManager::getInstance()->getVeskRegularFontName(), Color::white),
          {middle.x, 66});
}

void UserProfileCard::toggle()
{
    enable_ = !enable_;
    showState();
}

void UserProfileCard::showState()
{
    for (auto& part : getChildren()) VeskUtil::setOpacityAll(part, enable_ || part == overlay_ ? 255 : kDimmed);
    normal_->setVisible(enable_);
    pressed_->setVisible(!enable_);
    overlay_->setVisible(!enable_);
    for (Node* part : stars_) part->setVisible(enable_);
}
