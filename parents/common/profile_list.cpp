/*
 * Keeps the children's cards and a delete mode that they share. While the mode is on, choosing and
 * adding are refused and each card shows its delete button, which leads through a question to the
 * deletion and then to refreshCallback. Answers that arrive later are wrapped by replies, and
 * choosing, adding, asking to delete or leaving the page drops those still awaited.
 */
#include "parents/common/profile_list.h"

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/format_text.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_analytics.h"
#include "net/account_manager_cc.h"
#include "parents/common/looks.h"
#include "parents/common/profile_folder.h"
#include "profiles/child_choice.h"
#include "profiles/user_profile_scene2.h"
#include "ui/popups/modal_around.h"
#include "ui/popups/vesk_alert_view_cc.h"
#include "ui/text/escape_braces.h"
#include "users/erasure.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

using namespace parents;

void ProfileList::onExitTransitionDidStart()
{
    Node::onExitTransitionDidStart();
    replies.forget();
}

void ProfileList::addFolder(ProfileFolder* folder, const std::string& userId, Vec2 middle)
{
    // Counted before the card is appended, so the first one is child1.
    folder->setName(formatText("child%zu", folders_.size() + 1));
    folder->deleteCallback = [this, userId] { askToDelete(userId); };
    folders_.push_back(place(this, folder, middle));
}

// --- Choosing and adding

bool ProfileList::choose(const std::string& userId)
{
    // In delete mode a tap on a card must not switch the current child.
    if (deleteMode_) return false;
    replies.forget();
    makeChildCurrent(userId);
    return true;
}

void ProfileList::fetchGameStats(std::function<void()> next)
{
    auto* users = UserManagerCC::getInstance();
    // Without a sign-in or sync there is nothing to ask the server, so next runs at once, before
    // this call returns. Callers must cope with both that and a later call; the result itself is
    // ignored.
    if (!AccountManagerCC::getInstance()->isSignedIn() || !users->isSync()) return next();
    SyncManagerCC::getInstance()->userGetGameStats(users->getCurrentUserInfo(),
                                                   [next](bool, const std::string&) { next(); });
}

void ProfileList::addProfile()
{
    if (deleteMode_) return;
    auto* users = UserManagerCC::getInstance();
    GameSoundManager::shared()->playGeneralSelectEffect();
    // Checked before replies.forget, so an add refused by the limit leaves the awaited answers
    // alone.
    if (users->checkUserLimit(false, false) != 0) return;
    replies.forget();
    users->chooseNewUser();
    AppController::getInstance()->handleSlideInScene(UserProfileScene2::createScene());
}

// --- Deleting

void ProfileList::addTrashButtons(Vec2 position, Vec2 point)
{
    auto add = [&](const std::string& name, const std::string& picture, bool on) {
        return place(this, createImageButton(name, picture, [this, on] { setDeleteMode(on); }), position, point);
    };
    // Both buttons share one position and take turns: the first turns delete mode on, the second
    // turns it off.
    trashButton_ = add("trash", "menu_ui/parents_button_trash_normal.png", true);
    trashSelectedButton_ = add("trashSelected", "menu_ui/parents_button_trash_select.png", false);
    trashSelectedButton_->setVisible(false);
}

void ProfileList::setDeleteMode(bool on)
{
    using Parameters = std::map<std::string, std::string>;
    if (logsEvents) VeskAnalytics::trackEvent("vmProfileDelete", Parameters{{"action", on ? "delete" : "cancel"}});
    // An empty list can't enter delete mode, so the trash button stays as it was. The buttons must
    // have been added by addTrashButtons before this runs.
    deleteMode_ = on && !folders_.empty();
    for (ProfileFolder* folder : folders_) folder->showDeleteButton(deleteMode_);
    trashButton_->setVisible(!deleteMode_);
    trashSelectedButton_->setVisible(deleteMode_);
}

void ProfileList::askToDelete(const std::string& userId)
{
    constexpr int kYes = 1;
    if (logsEvents) VeskAnalytics::trackEvent("vmProfileDeleteSelect");
    // The card may be older than the user data; if the child is no longer found, no question is
    // asked.
    const UserInfoCC* child = UserManagerCC::getInstance()->findUserInfo(userId);
    if (!child) return;
    replies.forget();

    // The name is escaped so that braces in it aren't taken for a placeholder when the text is
    // filled.
    std::string question = fillText(getAppText("[confirm]delete profile"), {escapeBraces(child->getScreenName())});
    // The answer is the button's index in the list below: 0 for no, 1 for yes.
    auto answered = [this, userId](int answer) {
        if (answer == kYes) deleteProfile(userId);
    };
    VeskAlertViewCC::create(nullptr, question, {getAppText("[button]no"), getAppText("[button]yes delete")},
                            replies.guard(answered))
        ->show(findModalAround(this));
}

void ProfileList::deleteProfile(const std::string& userId)
{
    auto* users = UserManagerCC::getInstance();
    // What the server has deleted goes here too, whether or not the page is still there.
    auto finished = [userId, refresh = replies.guard(relayTo(refreshCallback))](bool deleted,
                                                                                const std::string& error) {
        // The child is erased before the refresh, so cards drawn anew leave it out. On a failure
        // nothing is erased, the error is shown, and the refresh still follows.
        if (deleted) {
            eraseChild(userId);
            useCurrentChildsFont();
        } else {
            NativeAlert::show("", error, getAppText("OK"));
        }
        refresh();
    };
    // Only a bound child is deleted through the server. For another one, finished is called
    // directly as if the server had agreed, so both kinds share the same clean-up.
    const UserInfoCC* child = users->findUserInfo(userId);
    if (child && child->isBound())
        SyncManagerCC::getInstance()->userDelete(userId, finished);
    else
        finished(true, "");
    if (logsEvents) VeskAnalytics::trackEvent("vmProfileDeleteComplete");
}
