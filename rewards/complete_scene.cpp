#include "rewards/complete_scene.h"

#include <algorithm>

#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/star_count.h"
#include "parents/lock_screen_timer.h"
#include "rewards/prize_popup.h"
#include "ui/buttons/rounded_button.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/text/vesk_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static constexpr Size kBoard{1472, 958};
static constexpr Vec2 kMiddle{kBoard.width / 2, kBoard.height / 2};
static constexpr float kStarDistance = 120;

static Size getWindow()
{
    return Director::getInstance()->getWinSize();
}

bool CompleteScene::init()
{
    if (!initOverlay()) return false;
    addBoard();
    addStars();
    if (AppController::getInstance()->showDebug()) addDebugSwitches();
    return true;
}

// --- What it consists of

static void addPicture(Node* parent, const std::string& file, Vec2 place, int z = 0)
{
    auto* picture = Sprite::create(file);
    picture->setPosition(place);
    parent->addChild(picture, z);
}

static RoundedButton* createDoneButton()
{
    constexpr Size kSize{434, 182};
    constexpr float kFontSize = 84;
    auto* button = RoundedButton::create(kSize, kSize.height / 2, palette::ink);
    button->addInner(palette::green);
    button->setTitle(getAppText("DONE_childview"), VeskFontManager::getInstance()->getVeskFontName(), kFontSize,
                     palette::ink);
    button->setName("done");
    return button;
}

void CompleteScene::addBoard()
{
    constexpr float kTop = 170, kBottom = 320, kTitleSize = 128;
    constexpr Size kTitleBox{800, 200};
    constexpr Vec2 kLeftLeg{20, 20}, kRightLeg{kBoard.width - 20, 20}, kRedPoint{kMiddle.x, kBoard.height + 45};
    constexpr Vec2 kLine = kMiddle + Vec2(0, 224), kDone = kMiddle - Vec2(0, 312), kTitle = kMiddle + Vec2(0, 344);
    constexpr int kFront = 3, kBehind = -1;

    board = NineSlice::create("menu_ui/result_image_bg.png", {0, kTop, kBoard.width, kBoard.height - kTop - kBottom});
    board->setContentSize(kBoard);
    board->setPosition(getWindow().width / 2, getWindow().height);
    addChild(board, kFront);

    legGroup = Node::create();
    legGroup->setContentSize(kBoard);
    legGroup->setAnchorPoint({0.5f, 0.5f});
    legGroup->setPosition(kMiddle);
    addPicture(legGroup, "menu_ui/result_image_leg_left.png", kLeftLeg);
    addPicture(legGroup, "menu_ui/result_image_leg_right.png", kRightLeg);
    board->addChild(legGroup, kBehind);
    addPicture(board, "menu_ui/result_image_redpoint.png", kRedPoint, kBehind);
    addPicture(board, "menu_ui/result_image_sortline-curve.png", kLine);

    auto* done = createDoneButton();
    done->touchUpInsideBlock = [this] { pressDone(); };
    done->setPosition(kDone);
    board->addChild(done);

    auto* title = VeskLabel::createLabelToFitWidth(getAppText("Great!!!"), kTitleSize, kTitleBox,
                                                   VeskFontManager::getInstance()->getVeskExtraBoldFontName(),
                                                   Color::white, Align::center);
    title->setAnchorPoint({0.5f, 0.5f});
    title->setPosition(kTitle);
    board->addChild(title);
}

// In the middle of the board, closer together when there are many.
void CompleteScene::addStars()
{
    constexpr float kWidest = 0.8f * kBoard.width;
    int count = AppController::getInstance()->getStarsCollected();
    starRow = Node::create();
    starRow->setName("stars");
    starRow->setContentSize(kBoard);
    starRow->setAnchorPoint({0.5f, 0.5f});
    starRow->setPosition(kMiddle);
    board->addChild(starRow);
    float width = float(count - 1) * kStarDistance;
    if (count > 1) starRow->setScale(std::min(1.f, kWidest / width));
    for (int i = 0; i < count; ++i) {
        auto* star = Sprite::create("menu_ui/main_image_topbar_start.png");
        star->setPosition(kMiddle + Vec2(float(i) * kStarDistance - width / 2, 0));
        star->setVisible(false);
        starRow->addChild(star);
        stars.push_back(star);
    }
}

// The last one pressed counts.
void CompleteScene::addDebugSwitches()
{
    constexpr Vec2 kLock{50, 150}, kDate{50, 70};
    auto add = [this](Vec2 place) {
        auto* button = VeskButtonCC::createButton();
        button->setAnchorPoint({0, 0.5f});
        button->setPosition(place);
        dimLayer->addChild(button);
        return button;
    };
    auto *lock = add(kLock), *date = add(kDate);
    auto showTitles = [this, lock, date] {
        auto setTitle = [](VeskButtonCC* button, const std::string& title, bool on) {
            constexpr float kFontSize = 50;
            button->setTitle("debug:" + title + (on ? " ON" : " OFF"),
                             VeskFontManager::getInstance()->getVeskRegularFontName(), kFontSize, palette::paper);
        };
        setTitle(lock, "Timer Lock", debugAtEnd == timerLock);
        setTitle(date, "Timer Date Update", debugAtEnd == timerDateUpdate);
    };
    showTitles();
    lock->addPressedBlock([this, showTitles] {
        debugAtEnd = timerLock;
        showTitles();
    });
    date->addPressedBlock([this, showTitles] {
        debugAtEnd = timerDateUpdate;
        showTitles();
    });
}

// --- What happens

void CompleteScene::onEnter()
{
    Node::onEnter();
    board->runAction(act::sequence({createDrop([this] { plantLegs(); }), act::call([this] { collectStars(); })}));
}

void CompleteScene::onEnterTransitionDidFinish()
{
    Node::onEnterTransitionDidFinish();
    AudioManager::getInstance()->playBGM("CommonSounds/SFX_LEVELCOMPLETE.mp3", false);
}

// The legs stay where they are while the board gives way.
void CompleteScene::plantLegs()
{
    Ref<Node> legs = legGroup;
    Vec2 place = convertToNodeSpace(board->convertToWorldSpace(legs->getPosition()));
    legs->removeFromParent(false);
    legs->setPosition(place);
    addChild(legs);
}

void CompleteScene::collectStars()
{
    constexpr float kEach = 0.15f, kGrow = 0.15f, kSettle = 0.1f, kTiny = 0.01f, kLarge = 1.1f;
    int total = 0;
    if (const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo())
        total = child->user.numStars + child->user.numStarsOthers;
    int before = std::max(0, total - int(stars.size()));
    auto [width, height] = getWindow();
    auto* counter = StarCount::create({width, AppController::getInstance()->titleBarHeight}, {0, height});
    counter->setStarNumber(before, false);
    addChild(counter);

    for (size_t i = 0; i < stars.size(); ++i) {
        stars[i]->setScale(kTiny);
        stars[i]->runAction(act::sequence({
            act::delay(kEach * float(i)),
            act::call([] { GameSoundManager::shared()->playEffectSound("Game_StarAddedtoTop.mp3"); }),
            act::show(),
            act::scaleTo(kGrow, kLarge),
            act::call([counter, count = before + int(i) + 1] { counter->setStarNumber(count, false); }),
            act::scaleTo(kSettle, 1),
        }));
    }
}

void CompleteScene::pressDone()
{
    if (!acceptPress()) return;
    if (debugAtEnd == timerLock) LockScreenTimer::getInstance()->debugLockScreenMode();
    if (debugAtEnd == timerDateUpdate) LockScreenTimer::getInstance()->debugTimerResetPopupMode();
    AppController::getInstance()->handleGameComplete();
}

void CompleteScene::showMapPiecePopup()
{
    constexpr float kSoundDelay = 0.15f;
    auto* popup =
        createPrizePopup(nullptr, getAppText("[daily]got_map_piece_title"), getAppText("[daily]got_map_piece_desc"));
    runAction(act::sequence({act::delay(kSoundDelay), act::call([] {
                                 GameSoundManager::shared()->playEffectSound("CommonSounds/BottleCapture2.mp3");
                             })}));
    popup->show(nullptr, true, [] {
        AppController::getInstance()->forceReloadViews();
        AppController::getInstance()->handleGameComplete();
    });
}
