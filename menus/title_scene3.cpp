#include "menus/title_scene3.h"

#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "audio/music_manager_cc.h"
#include "engine/animation/skeleton.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "host/host.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static constexpr int kButtons = 3, kFront = 4;
static const char* const kBoom = "Sounds/UISounds/Title_10thanniversary_Boom.mp3";

Scene* TitleScene3::createScene()
{
    Scene* scene = Scene::create();
    scene->setName("TitleScene3");
    scene->addChild(make<TitleScene3>(), 0, "layer");
    return scene;
}

bool TitleScene3::init()
{
    if (!VeskLayer::init()) return false;
    backSkeleton = addTitle("back", 0);
    frontSkeleton = addTitle("front", kFront);
    const auto* language = LanguageManager::getInstance();
    frontSkeleton->setSkin(language->isKo()   ? "skin_kor"
                           : language->isJa() ? "skin_jp"
                           : language->isZh() ? "skin_cn"
                                              : "skin_eng");
    AudioManager::getInstance()->preload(kBoom);
    VeskFontManager::getInstance()->setDyslexic(UserManagerCC::getInstance()->isUsingDyslexicFont());
    drawNameButton();
    drawGoButton();
    return true;
}

Skeleton* TitleScene3::addTitle(const std::string& part, int z)
{
    const std::string kFolder = "title/spine202308/";
    auto* title = SpineUtil::createSkeletonAnimation(kFolder + "davadade_title_" + part + ".json",
                                                     kFolder + "davadade_title_ani.atlas");
    title->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    title->setAnimation(0, "loading", true);
    addChild(title, z);
    return title;
}

void TitleScene3::drawNameButton()
{
    const auto* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    if (!child) return;
    auto* button = VeskShiftButtonCC::create({656, 126}, 10, 4, palette::yellow, palette::darkInk, palette::ink);
    button->setTitle(child->user.name, VeskFontManager::getInstance()->getVeskFontName(), 56, palette::ink);
    button->setPosition(getContentSize().width / 2, 566);
    addChild(button, kButtons);
}

void TitleScene3::drawGoButton()
{
    auto* button = VeskShiftButtonCC::create({684, 305}, 14, 11, palette::yellow, palette::darkInk, palette::ink);
    button->setName("go");
    button->setTitle(LocalizationManager::getInstance()->getStringForKey("[button]GO"),
                     VeskFontManager::getInstance()->getVeskFontName(), 178, palette::ink);
    button->setPosition(getContentSize().width / 2, 320);
    button->addPressedCallback([] { AppController::getInstance()->startPlay(); });
    addChild(button, kButtons);
}

void TitleScene3::onEnter()
{
    VeskLayer::onEnter();
    VeskAnalytics::trackEvent("vmMain");
    if (_isFirstDrawing) return;
    for (auto* title : {backSkeleton, frontSkeleton}) title->setAnimation(0, "idle", true);
}

void TitleScene3::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    if (_isFirstDrawing)
        playLaunchAnimation();
    else
        MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
}

void TitleScene3::playLaunchAnimation()
{
    constexpr float kSeconds = 2.1f;
    _isFirstDrawing = false;
    for (auto* title : {backSkeleton, frontSkeleton}) {
        title->setAnimation(0, "enable", false);
        title->addAnimation(0, "idle", true);
    }
    AudioManager::getInstance()->playEffect(kBoom);
    VeskUtil::setTouchEnabledAll(this, false);
    runAction(act::sequence({act::delay(kSeconds), act::call([this] {
                                 MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
                                 VeskUtil::setTouchEnabledAll(this, true);
                                 _isLaunchAnimationCompleted = true;
                                 auto* app = AppController::getInstance();
                                 if (!app->pendingDeepLink.empty()) app->deepLinkOpenUrl(app->pendingDeepLink);
                             })}));
}

void TitleScene3::backKeyPressed()
{
    Host::getInstance()->moveToBackground();
}

void TitleScene3::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}
