#include "parents/common/account_rules.h"

#include "foundation/analytics.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_settings.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_util.h"
#include "gamekit/param_manager.h"
#include "net/account_manager_cc.h"
#include "parents/common/privacy_popup.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/popups/modal_around.h"
#include "users/sync_manager_cc.h"

namespace parents
{

bool isDeveloperAccount()
{
    std::string domain = VeskUtil::stringToLower(getAppSetting("developer_domain"));
    return !domain.empty() &&
           VeskUtil::stringToLower(AccountManagerCC::getInstance()->getEmail()).ends_with("@" + domain);
}

void switchDebugMode(bool on)
{
    AppKVSManager::setDebugEnabled(on);
    HalvoGameCommon::ParamManager::getInstance()->debugEnabled = AppKVSManager::isDebugEnabled();
    NativeAlert::show("", on ? "Debug mode enabled" : "Debug mode disabled", getAppText("[button]OK"));
}

void signOutSafely(std::function<void()> signOut)
{
    if (!SyncManagerCC::isUploadDue()) return signOut();
    Ref<Node> screen = Director::getInstance()->getRunningScene(); // on a new day the home scene takes its place
    auto ask = [=] {
        if (screen->isRunning()) GeneralPopupV2::confirm(getAppText("[account]signout_unsaved"), signOut);
    };
    auto onAnswered = [=](bool succeeded, auto&) {
        if (screen->isRunning()) succeeded ? signOut() : ask();
    };
    SyncManagerCC::getInstance()->userDownload(onAnswered, ask);
}

bool isDataCollectionOn()
{
    return AccountManagerCC::getInstance()->isSignedIn() || Analytics::isDataCollecting();
}

bool switchDataCollection(engine::Node* toggle, bool on)
{
    bool refused = !on && AccountManagerCC::getInstance()->isSignedIn();
    if (on)
        Analytics::agreeDataCollecting();
    else if (!refused)
        Analytics::declineDataCollecting();

    auto* popup = PrivacyPopup::create(nullptr);
    popup->setStage(refused ? PrivacyPopupEnum::GDPR_Decline_Signoff_Warning : PrivacyPopupEnum::GDPR_Setting_Info);
    popup->show(findModalAround(toggle), true);
    return on || refused;
}

} // namespace parents
