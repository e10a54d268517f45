// The account's download, with which the home scene begins, and the notices that it brings.

#include "app/splash_scene.h"
#include "engine/services/key_value_store.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_analytics.h"
#include "menus/home/kakao_connect.h"
#include "menus/home/quickstart_guide_scene.h"
#include "menus/home/save_state_view.h"
#include "menus/title_scene3.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "profiles/account/account_popup.h"
#include "ui/popups/general_popup.h"
#include "users/erasure.h"
#include "users/sync_manager_cc.h"

void TitleScene3::syncAccount(std::function<void(const std::string& error)> done)
{
    SyncManagerCC::getInstance()->userDownload(
        [self = Ref<TitleScene3>(this), done = std::move(done)](bool succeeded, const std::string& error) {
            if (!self->isRunning()) return;
            self->isDownloaded_ = succeeded;
            if (self->isSignedIn_) self->saveState_->showSyncStatus(succeeded);
            self->queuePopups(succeeded);
            if (!succeeded && error == kAccountRefused) self->showAccountRefused();
            done(error);
        });
}

// While this device lay at home its children may have played on another one, and would be offered the same games again.
// A slow server keeps nobody from playing: the first touch ends the waiting, and counts.
void TitleScene3::catchUp()
{
    constexpr float kPatience = 1.5f;
    Node* waiting = Node::create();
    waiting->setGlobalZOrder(1); // hears of a touch before the blocker takes it
    addChild(waiting);
    auto giveUp = [waiting](auto) {
        waiting->removeFromParent();
        NetworkManagerCC::getInstance()->cancelBlocking();
        return false; // what lies below gets the touch
    };
    auto* listener = TouchListener::create();
    listener->onTouchBegan = giveUp;
    Director::getInstance()->getEventDispatcher()->addListener(listener, waiting);
    waiting->scheduleOnce(giveUp, kPatience);
    syncAccount([this, waiting = Ref<Node>(waiting)](auto&) {
        waiting->removeFromParent();
        showChild();
    });
}

void TitleScene3::queuePopups(bool downloaded)
{
    constexpr int kWeek = 7 * 24 * 3600;
    auto* store = KeyValueStore::getInstance();
    if (AppKVSManager::haveToShowQuickstartGuide()) popupCodes_.insert(POPUP::quickstartGuide);
    if (store->getInt("updateFlag") > 0) popupCodes_.insert(POPUP::update);
    if (!downloaded) return;
    if (!isSignedIn_) {
        if (TimeManagerCC::checkTimer("signUpRecommandationInTitleScene", kWeek))
            popupCodes_.insert(POPUP::signUpRecommendation);
    } else if (!store->getBool("no_more_kakao_connect_popup") &&
               AccountManagerCC::getInstance()->haveToConnectKakao()) {
        popupCodes_.insert(POPUP::connectKakao);
    }
}

void TitleScene3::showAccountRefused()
{
    const std::string kRefused = "accountRefused";
    if (getChildByName(kRefused)) return; // it has stood there while the app was away
    auto* popup = AccountPopup::create();
    popup->setName(kRefused);
    popup->draw(AccountPopup::AccountMissing);
    popup->completion = [](const std::string&) {
        eraseAccount();
        Director::getInstance()->replaceScene(SplashScene::createScene());
    };
    addChild(popup, 10);
}

void TitleScene3::managePopup()
{
    const std::string kNotice = "notice";
    if (isRemoteAccess_ || getChildByName(kNotice)) return; // one is still open after a game that was started directly
    bool guide = popupCodes_.contains(POPUP::quickstartGuide);
    if (guide || popupCodes_.contains(POPUP::update)) {
        auto* popup = GeneralPopup::create(this);
        popup->setState(guide ? GeneralPopup::MovieGuide : GeneralPopup::UpdateOffer);
        popup->completionCallback = [] { // of the guide alone
            Director::getInstance()->replaceScene(QuickstartGuideScene::createScene(QuickstartGuideScene::titlePage));
        };
        popup->setName(kNotice);
        popup->show(this, false);
    } else if (popupCodes_.contains(POPUP::connectKakao)) {
        VeskAnalytics::trackEvent("vmEventKakaoLinkPopup");
        auto* popup = KakaoConnect::create(KakaoConnect::KakaoConnectPopup, "titlePopup");
        popup->setName(kNotice);
        addChild(popup);
    }
}
