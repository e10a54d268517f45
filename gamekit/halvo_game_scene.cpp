#include "gamekit/halvo_game_scene.h"

#include "app/halvo_game_controller.h"
#include "audio/halvo_game_sound_manager.h"
#include "audio/tts_manager.h"
#include "engine/drawing/unused_pictures.h"
#include "engine/widgets/button.h"
#include "gamekit/buttons/vesk_school_back_button.h"
#include "gamekit/input/halvo_number_pad.h"
#include "gamekit/key_value_manager.h"
#include "gamekit/param_manager.h"
#include "gamekit/progress_indicator.h"
#include "gamekit/simple_util.h"
#include "gamekit/speech/speaker_button.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon
{

static constexpr int kOverTheGame = 60000; // there touches pass a tutorial's mask

static HalvoGameController* app()
{
    return HalvoGameController::getInstance();
}

bool HalvoGameScene::init()
{
    if (!Layer::init()) return false;
    app()->completed = false;
    KeyValueManager::getInstance()->load(ParamManager::getInstance()->settingsPath);
    return true;
}

void HalvoGameScene::onEnter()
{
    Layer::onEnter();
    prepareStart();
}

void HalvoGameScene::onEnterTransitionDidFinish()
{
    Layer::onEnterTransitionDidFinish();
    handleStart();
}

void HalvoGameScene::onExitTransitionDidStart()
{
    Layer::onExitTransitionDidStart();
    handleQuit();
    stopAllActions(); // or a game that is left might still end
    unscheduleAllCallbacks();
    TTSManager::getInstance()->setCallbackEnable(false);
}

void HalvoGameScene::onExit()
{
    auto* sounds = HalvoGameSoundManager::getInstance();
    sounds->stopBGM();
    sounds->stopAllVoice();
    sounds->stopAllEffects();
    if (!bank_.empty()) sounds->unloadBank(bank_);
    removeUnusedPictures();
    Layer::onExit();
}

// --- Progress

void HalvoGameScene::setTotalProblems(int total)
{
    if (app()->onBeginHook) return app()->onBeginHook(total);

    Size window = Director::getInstance()->getWinSize();
    auto* bar = Node::create();
    addChild(bar, kOverTheGame);
    if (showsBackButton_) {
        constexpr float kMargin = 12;
        backButton_ = VeskSchoolBackButton::create();
        place(bar, backButton_, {kMargin, window.height - kMargin}, anchor::topLeft);
    }
    if (showsProgress_) {
        progress_ = make<ProgressIndicator>();
        progress_->setAutoSuccessAnimation(starsFly_);
        progress_->setPosition(window.width / 2, window.height - progress_->getContentSize().height);
        progress_->setMax(total);
        bar->addChild(progress_);
    }
    problem_ = 0;
}

void HalvoGameScene::controlReady(int problem)
{
    if (app()->onReadyHook) return app()->onReadyHook();
    if (problem == kCounted) problem = ++problem_;
    if (progress_) progress_->setCurrent(problem, false);
}

void HalvoGameScene::controlSolve(int problem)
{
    if (app()->onSolveHook) return app()->onSolveHook();
    if (progress_) progress_->setCurrent(problem == kCounted ? problem_ : problem, true);
}

void HalvoGameScene::controlMiss()
{
    if (app()->onMissHook) app()->onMissHook();
}

void HalvoGameScene::controlGameComplete(float delay)
{
    app()->completed = true;
    runAfter(this, delay, [] { app()->handleGameComplete(); });
}

void HalvoGameScene::setBackButtonListener(std::function<void()> listener)
{
    if (backButton_) backButton_->setBackListener(std::move(listener));
}

// --- What most games have

void HalvoGameScene::loadBank(const std::string& name)
{
    bank_ = getSoundPath(name);
    HalvoGameSoundManager::getInstance()->loadBank(bank_);
}

Node* HalvoGameScene::addGameRoot(Size size)
{
    Size window = getContentSize();
    auto* root = Node::create();
    root->setContentSize(size);
    root->setAnchorPoint({0.5f, 0.5f});
    root->setPosition(window.width / 2, window.height / 2);
    root->setScale(window.height / size.height);
    addChild(root);
    return root;
}

static float getTitleBarHeight()
{
    return float(app()->getTitleBarHeight());
}

Node* HalvoGameScene::addGameArea()
{
    constexpr Size kSize{2048, 1440};
    auto* area = Node::create();
    area->setContentSize(kSize);
    area->setAnchorPoint({0.5f, 0});
    area->setPosition(getContentSize().width / 2, 0);
    area->setScale(std::min(1.f, (getContentSize().height - getTitleBarHeight()) / kSize.height));
    addChild(area);
    return area;
}

HalvoNumberPadBaseCC* HalvoGameScene::addAnswerPad(Node* gameArea, std::function<void(const std::string&)> answered)
{
    constexpr int kOverTheThings = 1024;
    const DavaDadeOptions& child = ParamManager::getInstance()->options;
    auto create = HalvoNumberPadBaseCC::_numberPadCreator;
    HalvoNumberPadBaseCC* pad = create ? create(child.numberPadInput) : nullptr;
    if (!pad) pad = HalvoNumberPad::create();
    pad->setPosition(child.leftHanded ? 0 : gameArea->getContentSize().width / 2, 0);
    pad->_answerCallback = std::move(answered);
    gameArea->addChild(pad, kOverTheThings);
    return pad;
}

void HalvoGameScene::sayNumber(int number, std::function<void()> done)
{
    if (!speaker_) {
        speaker_ = SpeakerButton::create("", "");
        speaker_->setVisible(false);
        addChild(speaker_);
    }
    if (isSettingOn("useTTS"))
        speaker_->setTTSCardinalNumber(number);
    else
        speaker_->setVoiceSoundInfo(HalvoGameSoundManager::getNumberFile(number));
    speaker_->setOnSoundFinished([done = std::move(done)](bool) { done(); });
    speaker_->play();
}

Button* HalvoGameScene::addSkipButton(std::function<void()> skip)
{
    if (!ParamManager::getInstance()->debugEnabled) return nullptr;
    constexpr float kMargin = 25;
    auto* button = Button::create();
    button->setName("nSkipBtn");
    button->setTitleText("Skip");
    button->setTitleFontSize(100);
    button->getTitleRenderer()->setOutline({60, 50, 70}, 8); // it may lie on clouds or cards
    button->setAnchorPoint({1, 1});
    button->setPosition(getContentSize().width - kMargin, getContentSize().height - kMargin - getTitleBarHeight());
    button->setClickListener([skip = std::move(skip)](Widget*) { skip(); });
    addChild(button, kOverTheGame);
    return button;
}

// --- The running game's files

std::string getSetting(const std::string& key, const std::string& otherwise)
{
    return KeyValueManager::getInstance()->find(key, otherwise);
}

bool isSettingOn(const std::string& key)
{
    return SimpleUtil::iCompare(getSetting(key), "TRUE");
}

std::string getImagePath(const std::string& name)
{
    return getSetting("imagePath") + name;
}

std::string getSoundPath(const std::string& name)
{
    return getSetting("soundPath") + name;
}

std::string getEffectPath(const std::string& name)
{
    return getSoundPath("effect/" + name);
}

std::string getVoicePath(const std::string& name)
{
    return getSoundPath("voice/" + name);
}

} // namespace HalvoGameCommon
