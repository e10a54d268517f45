#include "profiles/user_profile_migration_scene.h"

#include "app/app_controller.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "profiles/chooser_grid.h"
#include "profiles/user_profile_card.h"
#include "profiles/user_profile_migration_popup.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/popups/message_panel.h"
#include "ui/text/fitted_text.h"
#include "users/user_manager_cc.h"

// Sideways from the window's middle
static constexpr Vec2 kBack{-847, 1373}, kTitle{-712, 1370}, kDescription{-712, 1236};
static constexpr Vec2 kFirstCard{-619, 911}, kWarning{-925, 177}, kOk{625, 187};
static constexpr Size kCard{571, 361}, kCardPitch{619, 363};
static constexpr float kBandBottom = 323, kBandTop = 1145;
static constexpr Color kBand{255, 204, 36};

Scene* UserProfileMigrationScene::createScene()
{
    auto* scene = Scene::create();
    scene->addChild(make<UserProfileMigrationScene>());
    return scene;
}

bool UserProfileMigrationScene::init()
{
    if (!VeskLayer::init()) return false;
    setName("UserProfileMigrationScene");
    constexpr float kMostSpread = 1.25f;
    middle_ = getContentSize().width / 2;
    spread_ = std::min(getPhoneScale({2 * std::abs(kWarning.x), 1}), kMostSpread);
    addChild(ColorLayer::create(palette::paper));
    addHeader();
    addCards();
    addFooter();
    return true;
}

void UserProfileMigrationScene::backKeyPressed()
{
    AppController::getInstance()->slideBackToTitle();
}

Node* UserProfileMigrationScene::createNote(const std::string& text, Color color, float lineSpacing, float width) const
{
    constexpr float kRoom = 140;
    width *= spread_;
    VeskLabelV2::Property style;
    style.fontSize = 42 * spread_;
    style.textColor = color;
    style.lineSpacing = lineSpacing;
    style.size = {width, 1};
    return createFittedText(text, style, {width, kRoom * spread_});
}

void UserProfileMigrationScene::addHeader()
{
    VeskPushButton::Property arrow;
    arrow.normalImage = "miscellaneous/button-back-normal.png";
    arrow.activeImage = "miscellaneous/button-back-touch.png";
    auto* back = VeskPushButton::create();
    back->setName("back");
    back->drawWithProperty("", arrow, [this](const std::string&) { backKeyPressed(); });
    place(this, back, getPlace(kBack));

    VeskLabelV2::Property style = MessagePanel::getTitleStyle(100);
    style.size.width = 1390;
    place(this, createFittedText(getAppText("profile_number_modified_confirm"), style), getPlace(kTitle), anchor::left);

    std::string tooMany = std::to_string(AccountManagerCC::getInstance()->getMaxUserCnt() + 1);
    std::string description = fillText(getAppText("profile_number_description_02"), {tooMany}) + " " +
                              getAppText("profile_number_description_03");
    VeskUtil::replace(description, "\n", " ");
    place(this, createNote(description, palette::grey, 1.57f, 1450), getPlace(kDescription), anchor::left);
}

void UserProfileMigrationScene::addCards()
{
    Size band{getContentSize().width, kBandTop - kBandBottom};
    place(this, ColorLayer::create(kBand, band), {0, kBandBottom}, anchor::bottomLeft);
    for (const UserInfoCC* child : UserManagerCC::getInstance()->getUserInfoList())
        cards_.push_back(UserProfileCard::create(child));

    Vec2 first{middle_ + kFirstCard.x - kCard.width / 2, kBandTop - kFirstCard.y - kCard.height / 2};
    auto* grid = ChooserGrid::create(band, {3, first, kCardPitch, 40}, {cards_.begin(), cards_.end()});
    place(this, grid, {0, kBandBottom}, anchor::bottomLeft);
}

void UserProfileMigrationScene::addFooter()
{
    place(this, createNote(getAppText("confirm_reconfirm_description"), palette::orange, 1.3f, 1000),
          getPlace(kWarning), anchor::left);
    auto* ok = VeskPushButton::create();
    ok->setName("ok");
    ok->drawWithProperty(getAppText("[button]OK"), UserProfileMigrationPopup::getMainStyle(588),
                         [this](const std::string&) { confirm(); });
    place(this, ok, getPlace(kOk));
}

void UserProfileMigrationScene::confirm()
{
    auto* popup = UserProfileMigrationPopup::create(this);
    for (const UserProfileCard* card : cards_) {
        const UserInfoCC* child = card->getUserInfo();
        (card->isEnable() ? popup->keepUserIds : popup->deleteUserIds).push_back(child->id);
        if (!card->isEnable()) popup->deleteUserNames.push_back(child->getScreenName());
    }
    popup->setState(UserProfileMigrationPopup::BySelection);
    popup->show(this, true);
}
