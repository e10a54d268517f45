#include "profiles/user_profile_migration_popup.h"

#include <json/value.h>

#include "app/app_controller.h"
#include "foundation/fields.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "profiles/user_profile_migration_scene.h"
#include "ui/place.h"
#include "ui/popups/message_panel.h"
#include "ui/popups/parental_gate_view.h"
#include "ui/text/vesk_label.h"
#include "users/erasure.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

static constexpr Size kPanel{1420, 1156};
static constexpr float kMiddle = kPanel.width / 2, kTextWidth = 1000;
static constexpr float kSignY = 1000, kTitleY = 819, kNoteY = 369, kWideButtonY = 174, kQuestionButtonY = 180;
static constexpr float kShortBodyY = 590, kShortBodyRoom = 190, kLongBodyY = 578, kLongBodyRoom = 330;
static constexpr Vec2 kClose{1285, 1018};

static size_t getLimit()
{
    return size_t(AccountManagerCC::getInstance()->getMaxUserCnt());
}

UserProfileMigrationPopup* UserProfileMigrationPopup::create(Node* parent)
{
    return make<UserProfileMigrationPopup>(parent);
}

bool UserProfileMigrationPopup::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize())) return false;
    setName("UserProfileMigrationPopup");
    addChild(panel_ = MessagePanel::create(kPanel));
    return true;
}

void UserProfileMigrationPopup::backKeyPressed()
{
    if (waiting_) return;
    if (leadsHome_) return AppController::getInstance()->handleBackToTitle();
    dismiss(true);
}

// --- The pages

static std::string getOverLimitText()
{
    return fillText(getAppText("profile_number_limit"), {std::to_string(getLimit())}) + "\n" +
           fillText(getAppText("profile_number_description_02"), {std::to_string(getLimit() + 1)});
}

static std::string getDoneText()
{
    const auto* account = AccountManagerCC::getInstance();
    std::string name =
        account->getAccountType() == "apple" ? VeskDeviceDataCC::getInstance()->supportKey : account->getShownName();
    return getAppText("parents_profile_category_title1") + " : " + name + "\n" + getAppText("profile_number_done") +
           "\n" + getAppText("sync_done");
}

void UserProfileMigrationPopup::setState(State state)
{
    if (state == BySelection) state = keepUserIds.size() > getLimit() ? StillOverLimit : ConfirmCount;
    waiting_ = false;
    panel_->removeFromParent();
    addChild(panel_ = MessagePanel::create(kPanel));
    auto leave = [this] { backKeyPressed(); };

    switch (state) {
    case NetworkError:
        addFrame(state, "alert_internet_connection_title");
        addBody(getAppText("alert_internet_connection_desc"), kShortBodyY, kShortBodyRoom);
        return addWideButton("[button]OK", leave);
    case ServerError:
        addFrame(state, "Error");
        addBody(getAppText("[msg]wrong"), kShortBodyY, kShortBodyRoom);
        return addWideButton("[button]OK", leave);
    case OverLimit:
        addFrame(state, "profile_number_overflow");
        addBody(getOverLimitText(), kLongBodyY, kLongBodyRoom);
        addNote("* " + getAppText("parents_need_gate"));
        return addWideButton("profile_delete_button", [this] { passGate(); });
    case StillOverLimit:
        addFrame(state, "profile_number_overflow");
        addBody(getOverLimitText(), kLongBodyY, kLongBodyRoom);
        return addWideButton("profile_delete_button", leave);
    case BySelection:
    case ConfirmCount:
        addFrame(state, "profile_number_modified_confirm");
        addBody(getAppText("profile_number_confirm_description"), kShortBodyY, kShortBodyRoom);
        return addQuestionButtons([this] { setState(ConfirmDeletion); });
    case ConfirmDeletion:
        addFrame(state, "delete_selected1");
        addDeletionList();
        return addQuestionButtons([this] { migrate(); });
    case Done:
        leadsHome_ = true;
        addFrame(state, "DONE");
        addBody(getDoneText(), kLongBodyY, kLongBodyRoom);
        return addWideButton("[button]OK", leave);
    }
}

UserProfileMigrationPopup::State UserProfileMigrationPopup::getErrorState(const std::string& errorCode)
{
    return errorCode == "Internet Connection Failed" ? NetworkError : ServerError;
}

// --- What stands on them

static VeskLabelV2::Property getLineStyle(float fontSize, Color color)
{
    VeskLabelV2::Property style = MessagePanel::getTitleStyle(fontSize);
    style.size.width = kTextWidth;
    style.textColor = color;
    return style;
}

void UserProfileMigrationPopup::addFrame(State state, const std::string& titleKey)
{
    const char* sign = state == Done ? "miscellaneous/image-limited-popup-checked.png"
                                     : "miscellaneous/image-download-popup-caution.png";
    place(panel_, Sprite::create(sign), {kMiddle, kSignY});
    panel_->addText(getAppText(titleKey), getLineStyle(100, palette::blue), {kMiddle, kTitleY});
    if (state == Done) return;
    VeskPushButton::Property cross;
    cross.normalImage = "miscellaneous/button-popup-close-normal.png";
    cross.activeImage = "miscellaneous/button-popup-close-touch.png";
    panel_->addButton("", cross, kClose, [this] { backKeyPressed(); })->setName("close");
}

void UserProfileMigrationPopup::addBody(const std::string& text, float y, float room)
{
    panel_->addText(text, MessagePanel::getMessageStyle(54, 1.67f, kTextWidth), {kMiddle, y}, room);
}

void UserProfileMigrationPopup::addNote(const std::string& text)
{
    panel_->addText(text, getLineStyle(64, palette::orange), {kMiddle, kNoteY});
}

void UserProfileMigrationPopup::addDeletionList()
{
    constexpr float kOneColumn = 473, kTwoColumns[] = {192, 755}, kRowPitch = 69, kFirstRowY = 668, kLastRowY = 461,
                    kBullet = 30;
    constexpr size_t kRows = 3, kMostRows = 4;
    size_t count = deleteUserNames.size();
    bool twoColumns = count > getLimit() || count > kMostRows;
    size_t rows = !twoColumns ? count : count > kRows + kMostRows ? (count + 1) / 2 : kRows; // of the first
    size_t longest = std::max(rows, count - std::min(rows, count));
    float scale = longest > kMostRows ? (kFirstRowY - kLastRowY) / (float(longest - 1) * kRowPitch) : 1;

    for (size_t i = 0; i < count; ++i) {
        bool second = i >= rows;
        Vec2 spot{twoColumns ? kTwoColumns[second] : kOneColumn,
                  kFirstRowY - float(second ? i - rows : i) * kRowPitch * scale};
        place(panel_,
              VeskLabel::createLabelToFitWidth(deleteUserNames[i], 54 * scale, {500, 0},
                                               VeskFontManager::getInstance()->getVeskRegularFontName(),
                                               palette::orange),
              spot, anchor::left);
        place(panel_, Sprite::create("miscellaneous/blit_orange.png"), spot - Vec2(kBullet, 0));
    }
}

VeskPushButton::Property UserProfileMigrationPopup::getMainStyle(int width)
{
    VeskPushButton::Property style;
    style.normalImage = "ui/button2_normal.png";
    style.activeImage = "ui/button2_active.png";
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = 80;
    style.fontColor = palette::blue;
    style.activeFontColor = Color::white;
    style.pressDepth = 10;
    style.preferredWidth = width;
    style.preferredHeight = 190;
    return style;
}

void UserProfileMigrationPopup::addWideButton(const std::string& titleKey, std::function<void()> whenTapped)
{
    panel_->addButton(titleKey, getMainStyle(948), {kMiddle, kWideButtonY}, std::move(whenTapped))->setName("confirm");
}

void UserProfileMigrationPopup::addQuestionButtons(std::function<void()> whenAgreed)
{
    addNote(getAppText("alert_no_restore"));
    VeskPushButton::Property ok = getMainStyle(508), no = ok;
    no.normalImage = "miscellaneous/button-profile-modify-pup-up-cancel-small-normal.png";
    no.activeImage = "miscellaneous/button-profile-modify-pup-up-cancel-small-touch.png";
    no.fontColor = palette::grey;
    panel_->addButton("[button]NO", no, {430, kQuestionButtonY}, [this] { backKeyPressed(); })->setName("no");
    panel_->addButton("[button]OK", ok, {990, kQuestionButtonY}, std::move(whenAgreed))->setName("confirm");
}

// --- The server

void UserProfileMigrationPopup::passGate()
{
    ParentalGateView::create()->showWithCompletionBlock(this,
                                                        [self = Ref<UserProfileMigrationPopup>(this)](bool passed) {
                                                            if (passed && self->isRunning()) self->download();
                                                        });
}

void UserProfileMigrationPopup::download()
{
    Ref<UserProfileMigrationPopup> popup(this);
    waiting_ = true;
    SyncManagerCC::getInstance()->userDownload(
        [popup](bool succeeded, const std::string& errorCode) {
            if (!popup->isRunning()) return;
            if (!succeeded) return popup->setState(getErrorState(errorCode));
            AppController::getInstance()->replaceSceneSlideInR(UserProfileMigrationScene::createScene);
        },
        [popup] { popup->waiting_ = false; });
}

void UserProfileMigrationPopup::migrate()
{
    Ref<UserProfileMigrationPopup> popup(this);
    waiting_ = true;
    NetworkManagerCC::getInstance()->userMigration(
        keepUserIds, deleteUserIds,
        [popup](bool succeeded, Json::Value& data) {
            if (succeeded) return popup->removeProcessed(data);
            popup->setState(getErrorState(fields::getText(data, "errorCode")));
        },
        [popup] { popup->waiting_ = false; });
}

// A kept child that the server has taken over leaves the list too, and comes back with the next download.
void UserProfileMigrationPopup::removeProcessed(const Json::Value& reply)
{
    auto* users = UserManagerCC::getInstance();
    std::vector<std::string> processed = VeskUtil::splitWithTrim(fields::getText(reply, "processedUserId"), ',');
    auto isProcessed = [&](const std::string& id) { return VeskUtil::vectorIn(processed, id); };
    if (VeskUtil::vectorIn(keepUserIds, users->currentUserId)) users->pendingCurrentUserId = users->currentUserId;
    for (const auto* ids : {&keepUserIds, &deleteUserIds}) {
        for (const std::string& id : *ids) {
            if (!users->findUserInfo(id) || !isProcessed(id)) continue;
            ids == &deleteUserIds ? eraseChild(id) : users->removeUser(id);
            leadsHome_ = true;
        }
    }
    setState(std::ranges::all_of(deleteUserIds, isProcessed) ? Done : ServerError);
}
