#include "menus/title_scene3.h"

#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "engine/animation/skeleton.h"
#include "engine/services/key_value_store.h"
#include "foundation/analytics.h"
#include "foundation/language_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "host/host.h"
#include "menus/home/expansion_download_popup.h"
#include "net/account_manager_cc.h"
#include "net/classroom_manager.h"
#include "net/expansion_download_manager.h"
#include "parents/lock_screen_timer.h"
#include "ui/place.h"
#include "ui/popups/general_popup.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"
#include "users/user_manager_cc.h"

static constexpr int kFrontZ = 4, kSettingsPage = 2;
static const char* const kBoom = "Sounds/UISounds/Title_10thanniversary_Boom.mp3";

static void buildAnew()
{
    AppController::getInstance()->handleTransitionToTitlePage();
}

Scene* TitleScene3::createScene()
{
    return createSceneWith(make<TitleScene3>(), "TitleScene3");
}

// --- Set-up

bool TitleScene3::init()
{
    if (!VeskLayer::init()) return false;
    // A new day may have cut short a form, or the questions before a first start.
    UserManagerCC::getInstance()->removeNewUser();
    AppController::getInstance()->setStartingPlay(false);
    KeyValueStore::getInstance()->setBool("signUpLater", false);
    LockScreenTimer::getInstance()->setPlayingTimerEnabled(false);
    AudioManager::getInstance()->preload(kBoom);
    checkStatus();
    VeskFontManager::getInstance()->setDyslexic(!isSchoolOrClassroom_ &&
                                                UserManagerCC::getInstance()->isUsingDyslexicFont());
    drawTitle();
    drawLanguageButton();
    drawParentsButton();
    drawNameButton();
    drawGoButton();
    banners.manageBanner();
    if (AppController::getInstance()->showDebug()) drawDebugView();
    return true;
}

void TitleScene3::checkStatus()
{
    const auto* account = AccountManagerCC::getInstance();
    const auto* users = UserManagerCC::getInstance();
    isSignedIn_ = account->isSignedIn();
    isUsedInSchool_ = account->isUsedInSchool();
    isUsedInClassroom_ = account->isUsedInClassroom();
    isSchoolOrClassroom_ = account->isAtSchool();
    isRemoteAccess_ = account->isRemoteAccess();
    isDownloadRequired_ = ExpansionDownloadManager::getInstance()->checkDownloadRequired();
    isBreakTime_ = LockScreenTimer::checkBreakTime();
    hasNoUsers_ = users->numLocalUsers + users->numSyncUsers == 0;
    wantsSignIn_ = !isSignedIn_ && !KeyValueStore::getInstance()->getBool("signUpLater");
}

void TitleScene3::drawTitle()
{
    auto add = [this](const std::string& part, int z) {
        const std::string kFiles = "title/spine202308/davadade_title_";
        auto* title = SpineUtil::createSkeletonAnimation(kFiles + part + ".json", kFiles + "ani.atlas");
        title->setAnimation(0, "loading", true);
        return place(this, title, getMiddle(this), anchor::middle, z);
    };
    backSkeleton_ = add("back", 0);
    frontSkeleton_ = add("front", kFrontZ);

    const auto* language = LanguageManager::getInstance();
    frontSkeleton_->setSkin(isUsedInClassroom_ ? "skin_eng"
                            : language->isKo() ? "skin_kor"
                            : language->isJa() ? "skin_jp"
                            : language->isZh() ? "skin_cn"
                                               : "skin_eng");
    if (isUsedInClassroom_) drawClassroomLabel();
}

void TitleScene3::drawClassroomLabel()
{
    const auto* language = LanguageManager::getInstance();
    std::string code = language->isKo() ? "ko" : language->isJa() ? "ja" : "en";
    classroomLabel_ = Sprite::create("classroom/classroom-label-" + code + ".png");
    classroomLabel_->setOpacity(_isFirstDrawing ? 0 : 255);
    place(this, classroomLabel_, {getMiddle(this).x, 706}, anchor::bottom, kFrontZ);
}

// --- Entering

void TitleScene3::onEnter()
{
    VeskLayer::onEnter();
    VeskAnalytics::trackEvent("vmMain");
    if (isUsedInClassroom_) {
        auto* classes = ClassroomManager::getInstance();
        classes->syncAccountIdClassroomCode(classes->getCurrentClassroomCode(),
                                            AccountManagerCC::getInstance()->getAccountId());
    }
    if (!_isFirstDrawing)
        for (auto* title : {backSkeleton_, frontSkeleton_}) title->setAnimation(0, "idle", true);

    if (!Analytics::isPolicyAgreed()) {
        if (childModal) return; // it is still open after a game that was started directly
        auto* popup = GeneralPopup::create(this);
        popup->setState(GeneralPopup::PrivacyPolicy);
        popup->completionCallback = buildAnew;
        popup->show(this, false);
    } else if (isDownloadRequired_) {
        auto* popup = ExpansionDownloadPopup::create(this);
        popup->setState(ExpansionDownloadPopup::AskDownload);
        popup->onFinished = buildAnew;
        popup->show(this, true);
    } else if (isBreakTime_) {
        showRestScreen();
    } else {
        syncAccount([this](auto&) {
            showChild();
            banners.manageBanner();
            managePopup();
            if (isLaunching_) VeskUtil::setTouchEnabledAll(this, false); // of what is new too
        });
        auto* timer = LockScreenTimer::getInstance();
        if (timer->checkHaveToTimerResetPopup()) timer->showTimerResetPopup(this);
    }
}

void TitleScene3::showRestScreen()
{
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::lockScreen);
    auto* timer = LockScreenTimer::getInstance();
    timer->showLockScreen(this, [this] {
        openParentsArea(kSettingsPage, [this] {
            if (isBreakTime_) showRestScreen();
        });
    });
    timer->unlockCallback = [this] {
        isBreakTime_ = false;
        AppController::getInstance()->replaceScene(createScene);
    };
}

void TitleScene3::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    if (isDownloadRequired_ || isBreakTime_) return;
    banners.show(_isFirstDrawing);
    if (_isFirstDrawing)
        playLaunchAnimation();
    else
        completeLaunch(); // also one that the consent has cut short
}

void TitleScene3::playLaunchAnimation()
{
    constexpr float kSeconds = 2.1f;
    _isFirstDrawing = false;
    isLaunching_ = true;
    for (auto* title : {backSkeleton_, frontSkeleton_}) {
        playThenLoop(title, 0, "enable", "idle");
    }
    if (classroomLabel_) classroomLabel_->runAction(act::sequence({act::delay(1.8f), act::fadeIn(0.2f)}));
    playSound(kBoom);
    VeskUtil::setTouchEnabledAll(this, false);
    if (auto* consent = dynamic_cast<Node*>(childModal)) VeskUtil::setTouchEnabledAll(consent, true);
    runAfter(this, kSeconds, [this] {
        VeskUtil::setTouchEnabledAll(this, true);
        isLaunching_ = false;
        completeLaunch();
    });
}

void TitleScene3::completeLaunch()
{
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
    if (std::exchange(_isLaunchAnimationCompleted, true)) return;
    auto* app = AppController::getInstance();
    if (!app->pendingDeepLink.empty()) app->deepLinkOpenUrl(app->pendingDeepLink);
}

// --- Leaving

void TitleScene3::backKeyPressed()
{
    Host::getInstance()->moveToBackground();
}

void TitleScene3::onResume()
{
    LockScreenTimer::getInstance()->onResume();
    if (isSignedIn_ && !isBreakTime_ && !childModal) catchUp();
}

void TitleScene3::onExit()
{
    VeskLayer::onExit();
    LockScreenTimer::getInstance()->forget(this);
    AppController::getInstance()->uncache(this, false);
}
