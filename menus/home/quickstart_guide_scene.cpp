#include "menus/home/quickstart_guide_scene.h"

#include <algorithm>
#include <utility>

#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "engine/engine.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_analytics.h"
#include "ui/buttons/picture_button.h"
#include "ui/tutorials/vesk_video_player.h"

QuickstartGuideScene::EnterPhase QuickstartGuideScene::_enterPhase = titlePage;

Scene* QuickstartGuideScene::createScene(EnterPhase phase)
{
    _enterPhase = phase;
    Scene* scene = Scene::create();
    scene->addChild(create());
    return scene;
}

QuickstartGuideScene* QuickstartGuideScene::create()
{
    return make<QuickstartGuideScene>();
}

bool QuickstartGuideScene::init()
{
    constexpr Size kFilm{1280, 760};
    constexpr float kHeight = 0.795f; // of the window
    constexpr Vec2 kSkip{-80, 78};    // from the film's corner
    constexpr float kMargin = 20;

    if (!VeskLayer::init()) return false;
    AudioManager::getInstance()->stopBGM();
    Size window = Director::getInstance()->getWinSize();
    addChild(ColorLayer::create(Color::black));
    videoView_ = VeskVideoPlayer::create();
    videoView_->initialize(VeskVideoPlayer::fitHeight, {window.width, window.height * kHeight}, kFilm);
    videoView_->setPosition(Vec2(window) / 2);
    addChild(videoView_);

    auto* skip = Sprite::create("miscellaneous/button-skip-normal.png");
    Vec2 place = videoView_->getPosition() + Vec2(videoView_->getContentSize()) / 2 + kSkip;
    float rightmost = window.width - skip->getContentSize().width / 2 - kMargin;
    skip->setPosition(std::min(place.x, rightmost), place.y);
    addChild(skip);
    skip->addChild(createTouchArea(skip->getContentSize(), [this] { leave("vmQuickstartGuideStop"); }));
    return true;
}

void QuickstartGuideScene::onEnter()
{
    VeskLayer::onEnter();
    log("vmQuickstartGuide");
    std::string folder = "guide_" + LanguageManager::getInstance()->getAppLanguageCode();
    videoView_->playVideo(Files::getInstance()->getWritablePath() + folder + "/movie.mp4",
                          [this] { leave("vmQuickstartGuideComplete"); });
}

void QuickstartGuideScene::leave(const std::string& event)
{
    if (std::exchange(left_, true)) return;
    log(event);
    onComplete();
}

void QuickstartGuideScene::onComplete()
{
    auto* app = AppController::getInstance();
    if (_enterPhase == parentPage)
        app->handleTransitionToParentPage(0);
    else
        app->handleTransitionToTitlePage();
}

void QuickstartGuideScene::log(const std::string& event)
{
    VeskAnalytics::trackEvent(event, std::map<std::string, std::string>{{"referrer", std::to_string(_enterPhase)}});
}
