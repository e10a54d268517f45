#include "ui/tutorials/tutorial_video_scene.h"

#include <utility>

#include "audio/audio_manager.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "engine/drawing/texture.h"
#include "engine/scene/transition.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/vesk_label.h"
#include "ui/tutorials/tutorial_video_player.h"

static const std::string kPictures = "Menu/tutorial/", kFilms = "video/tutorial/",
                         kLandscape = "onboarding201910/image-log-in-bg.png";

Scene* TutorialVideoScene::createScene(const std::string& gameName, Scene* returnScene, bool showClose)
{
    return createScene(create(gameName, showClose), returnScene);
}

Scene* TutorialVideoScene::createSceneWithCustomFileName(const std::string& fileName, Scene* returnScene,
                                                         bool showClose)
{
    auto* popup = create("", showClose);
    popup->customFileName_ = fileName;
    return createScene(popup, returnScene);
}

Scene* TutorialVideoScene::createScene(TutorialVideoScene* popup, Scene* returnScene)
{
    popup->returnScene_ = returnScene;
    popup->setAnchorPoint({0.5f, 0.5f});
    popup->setPosition(Vec2(popup->getContentSize()) / 2);
    Scene* scene = Scene::create();
    place(scene, Sprite::create(kLandscape), popup->getPosition());
    TextureCache::getInstance()->remove(kLandscape); // or it would stay in memory while the game is played
    scene->addChild(popup);
    return scene;
}

TutorialVideoScene* TutorialVideoScene::create(const std::string& gameName, bool showClose)
{
    return make<TutorialVideoScene>(gameName, showClose);
}

bool TutorialVideoScene::init(const std::string& name, bool showClose)
{
    constexpr float kDown = 36, kTitleWidth = 1100;
    gameName_ = VeskUtil::stringToLower(name);
    Size window = Director::getInstance()->getWinSize();
    setContentSize(window);
    auto* panel = Node::create();
    panel->setPosition(window.width / 2, window.height / 2 - kDown);
    addChild(panel, 1);

    auto* background = Sprite::create(kPictures + "tutorial-pop-up-bg.png");
    panel->addChild(background, 2);
    Vec2 corner = Vec2(background->getContentSize()) / 2;

    Label* title =
        VeskLabel::createLabelToFitWidth(getAppText("[notice]how_to_play"), 80, {kTitleWidth, 100},
                                         VeskFontManager::getInstance()->getVeskRegularFontName(), palette::blue);
    title->setAnchorPoint({0, 0});
    title->setPosition(104 - corner.x, corner.y + 31);
    panel->addChild(title, 4, "label");

    videoHolder_ = Node::create();
    videoHolder_->setContentSize(TutorialVideoPlayer::kSize);
    videoHolder_->setAnchorPoint({0.5f, 0.5f});
    panel->addChild(videoHolder_, 5);

    if (!showClose) return true;
    auto* close = VeskButtonCC::createImageButton(kPictures + "tutorial-pop-up-close-normal.png");
    close->loadTexturePressed(kPictures + "tutorial-pop-up-close-touched.png");
    close->setName("close");
    close->setAnchorPoint({1, 0});
    close->setPosition(corner - Vec2(79, 37));
    close->addPressedBlock([this] { leave(); });
    panel->addChild(close, 1);
    return true;
}

// --- Files

std::string TutorialVideoScene::getTutorialFile(const std::string& name)
{
    return kFilms + "tutorial_video_" + name + ".mp4";
}

bool TutorialVideoScene::tutorialExists(const std::string& gameName)
{
    return Files::getInstance()->exists(getTutorialFile(VeskUtil::stringToLower(gameName)));
}

std::string TutorialVideoScene::getTutorialFileWithCustomName(const std::string& fileName)
{
    return kFilms + fileName;
}

bool TutorialVideoScene::tutorialExistsWithCustomName(const std::string& fileName)
{
    return Files::getInstance()->exists(getTutorialFileWithCustomName(fileName));
}

std::string TutorialVideoScene::getGuideSoundFile(const std::string& gameName)
{
    return kFilms + "guide_" + LanguageManager::getInstance()->getAppLanguageCode() + "/tutorial_guide_" +
           VeskUtil::stringToLower(gameName) + ".mp3";
}

bool TutorialVideoScene::tutorialGuideSoundExists(const std::string& gameName)
{
    return Files::getInstance()->exists(getGuideSoundFile(gameName));
}

// --- From entering to leaving

void TutorialVideoScene::onEnter()
{
    Node::onEnter();
    savedMusic_ = MusicManagerCC::getInstance()->currentBGMFile;
    AudioManager::getInstance()->stopBGM();
}

void TutorialVideoScene::onEnterTransitionDidFinish()
{
    Node::onEnterTransitionDidFinish();
    play();
}

void TutorialVideoScene::play()
{
    auto* player = TutorialVideoPlayer::create();
    player->setPosition(Vec2(TutorialVideoPlayer::kSize) / 2);
    player->setVideoFileName(customFileName_.empty() ? getTutorialFile(gameName_)
                                                     : getTutorialFileWithCustomName(customFileName_));
    player->completionCallback = [this] { leave(); };
    videoHolder_->addChild(player);
    runAfter(this, 0.2f, [this, player] {
        speak();
        player->playVideo();
    });
}

// Behind the game's opening words, which may still be heard
void TutorialVideoScene::speak()
{
    if (AudioManager::getInstance()->isEffectHeard())
        runAfter(this, 0.1f, [this] { speak(); });
    else if (tutorialGuideSoundExists(gameName_))
        playSound(getGuideSoundFile(gameName_));
}

void TutorialVideoScene::leave()
{
    if (!returnScene_) return;
    stopAllActions();
    AudioManager::getInstance()->stopEffectAll();
    Director::getInstance()->replaceScene(transition::fade(0.5f, std::exchange(returnScene_, nullptr)));
    playGameBgm();
}

void TutorialVideoScene::playGameBgm()
{
    if (!savedMusic_.empty()) AudioManager::getInstance()->playBGMFadeInOut(savedMusic_);
}
