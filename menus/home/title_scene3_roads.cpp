// Where the home scene's buttons lead.

#include <json/value.h>

#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "engine/services/key_value_store.h"
#include "foundation/fields.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "menus/title_scene3.h"
#include "net/account_manager_cc.h"
#include "net/classroom_manager.h"
#include "net/network_manager_cc.h"
#include "onboarding/onboarding_scene.h"
#include "parents/parents_scene4.h"
#include "profiles/profile_draft.h"
#include "profiles/user_list_scene2.h"
#include "profiles/user_profile_migration_popup.h"
#include "school/classroom_list_scene.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/popups/parental_gate_view.h"
#include "users/sync_manager_cc.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static AppController* app()
{
    return AppController::getInstance();
}

void TitleScene3::go()
{
    AudioManager::getInstance()->stopEffectAll();
    GameSoundManager::shared()->playGeneralSelectEffect();
    if (isUsedInClassroom_) return chooseStudent();
    if (checkMigrationProfile([] { app()->startPlay(); })) return;
    if (isUsedInSchool_) return app()->replaceScene(UserListScene2::createScene);
    if (wantsSignIn_) {
        app()->replaceSceneSlideInR(
            [] { return Onboarding201910::OnboardingScene::createScene("selectAccountType", "title"); });
        return VeskAnalytics::trackEvent("vmOnboardingGo");
    }

    if (awaitsChildren()) return fetchChildren();
    auto* users = UserManagerCC::getInstance();
    VeskAnalytics::trackEvent("vmGo");
    if (users->numLocalUsers + users->numSyncUsers == 0) {
        if (isSignedIn_ && !isRemoteAccess_) return addChildToAccount();
        users->createDefaultUser();
        KeyValueStore::getInstance()->flush();
    }
    app()->startPlay();
}

// On the server first, so that the child never waits here for the next family.
void TitleScene3::addChildToAccount()
{
    using Outcome = ProfileDraft::Outcome;
    auto* users = UserManagerCC::getInstance();
    users->chooseNewUser();
    users->getCurrentUserInfo()->user.isSync = true;
    auto goOn = [self = Ref<TitleScene3>(this), users](Outcome outcome, const std::string& error) {
        if (!self->isRunning()) return;
        if (outcome == Outcome::created) return app()->startPlay();
        users->removeNewUser();
        self->isDownloaded_ = false; // the server may have made it all the same: the next "Go" asks first
        if (outcome == Outcome::failed) GeneralPopupV2::alert(error, {});
    };
    ProfileDraft::load().registerChild(goOn);
}

bool TitleScene3::awaitsChildren() const
{
    const auto* account = AccountManagerCC::getInstance();
    if (!isRemoteAccess_) return isSignedIn_ && hasNoUsers_ && !isDownloaded_;
    // Nobody else may play in the student's place, also when the class has it no more.
    return hasNoUsers_ || UserManagerCC::getInstance()->currentUserId != account->getRemoteAccessUserId();
}

void TitleScene3::fetchChildren()
{
    syncAccount([this](const std::string& error) {
        if (error == kAccountRefused) return;
        showChild();
        if (awaitsChildren()) return GeneralPopupV2::getErrorMessageAndAlert(isDownloaded_ ? "CU02" : error);
        if (isRemoteAccess_ || hasNoUsers_) go(); // else the name tells first who is to play
    });
}

void TitleScene3::chooseStudent()
{
    NetworkManagerCC::getInstance()->userGetProfiles(
        AccountManagerCC::getInstance()->getAccountId(), [self = Ref<Node>(this)](bool succeeded, Json::Value& data) {
            if (!self->isRunning()) return;
            if (!succeeded) return GeneralPopupV2::getErrorMessageAndAlert(fields::getText(data, "errorCode"));
            ClassroomManager::getInstance()->syncProfile(data);
            app()->replaceScene([] { return ClassroomListScene::createScene(ClassroomListScene::Students); });
        });
}

void TitleScene3::chooseChild()
{
    AudioManager::getInstance()->stopEffectAll();
    auto showChildren = [] {
        VeskAnalytics::trackEvent("vmProfileMain");
        GameSoundManager::shared()->playGeneralSelectEffect();
        app()->replaceScene(UserListScene2::createScene);
    };
    if (!checkMigrationProfile(showChildren)) showChildren();
}

void TitleScene3::chooseClassroom()
{
    AudioManager::getInstance()->stopEffectAll();
    GameSoundManager::shared()->playGeneralSelectEffect();
    app()->replaceScene([] { return ClassroomListScene::createScene(ClassroomListScene::Classrooms); });
}

void TitleScene3::openParentsArea(int page, std::function<void()> refused)
{
    ParentalGateView::create()->showWithCompletionBlock(this, [page, refused = std::move(refused)](bool passed) {
        if (passed) {
            SpineUtil::prepareToRemoveCacheAll();
            Director::getInstance()->replaceScene(ParentsScene4::createScene("", page));
        } else if (refused) {
            refused();
        }
    });
}

void TitleScene3::offerLanguage(int type)
{
    VeskAnalytics::trackEvent("vmChangelanguage");
    auto* popup = GeneralPopupV2::create();
    popup->draw(GeneralPopupV2::ChangeLanguage);
    popup->secondCallback = [type] { app()->changeLanguage(type); };
    addChild(popup);
    popup->open();
}

// --- The device's own children go to the account

// The child that a new install brings along. Where the account has others the server, which may be out of reach,
// needn't be asked.
static void removeUnusedChild()
{
    auto* users = UserManagerCC::getInstance();
    if (users->numSyncUsers == 0) return;
    for (const UserInfoCC* child : users->getUserInfoList()) {
        bool isUnused = !child->isBound() && child->isNew() && child->user.playingTime == 0;
        if (isUnused && child->id != users->currentUserId) users->removeUser(child->id);
    }
}

bool TitleScene3::checkMigrationProfile(const std::function<void()>& goOn)
{
    if (isSchoolOrClassroom_ || isRemoteAccess_ || !isSignedIn_) return false;
    auto showPopup = [this](UserProfileMigrationPopup::State state) {
        auto* popup = UserProfileMigrationPopup::create(this);
        popup->setState(state);
        popup->show(this, true);
    };

    removeUnusedChild();
    auto children = UserManagerCC::getInstance()->getUserInfoList();
    // The child that a new install brings along gives way by itself.
    auto count = std::ranges::count_if(children, [](auto* child) { return child->isBound() || !child->isNew(); });
    if (count > AccountManagerCC::getInstance()->getMaxUserCnt()) {
        showPopup(UserProfileMigrationPopup::OverLimit);
        return true;
    }
    std::vector<std::string> localIds;
    for (const UserInfoCC* child : children)
        if (!child->isBound()) localIds.push_back(child->user.userId);
    if (localIds.empty()) return false;

    SyncManagerCC::getInstance()->userUpload(); // the server takes only whom it knows
    NetworkManagerCC::getInstance()->userMigration(
        localIds, {"dummy"},
        [self = Ref<TitleScene3>(this), localIds, showPopup, goOn](bool succeeded, Json::Value& data) {
            if (!self->isRunning()) return;
            if (succeeded) return self->finishMigration(localIds, fields::getText(data, "processedUserId"), goOn);
            showPopup(UserProfileMigrationPopup::getErrorState(fields::getText(data, "errorCode")));
        });
    return true;
}

// Those whom the server has taken come back, bound, with the next download. Then the road goes on.
void TitleScene3::finishMigration(const std::vector<std::string>& sentIds, const std::string& processedIds,
                                  const std::function<void()>& goOn)
{
    auto* users = UserManagerCC::getInstance();
    users->pendingCurrentUserId = users->currentUserId;
    auto processed = VeskUtil::splitWithTrim(processedIds, ',');
    bool removed = false;
    for (const std::string& id : sentIds) {
        if (!VeskUtil::vectorIn(processed, id)) continue;
        users->removeUser(id);
        removed = true;
    }
    if (!removed) {
        users->pendingCurrentUserId.clear();
        return goOn();
    }
    auto onDownloaded = [self = Ref<Node>(this), users, goOn](bool, const std::string&) {
        if (!self->isRunning()) return;
        users->pendingCurrentUserId.empty() ? goOn() : app()->handleBackToTitle();
    };
    SyncManagerCC::getInstance()->userDownload(onDownloaded, [] { app()->handleBackToTitle(); });
}
