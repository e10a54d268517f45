/*
 * Decorates the board of the result and directs its course. On entering, the board drops in and
 * the legs are handed from it to the scene; then the counter appears and the stars pop up one
 * after another. The done button completes the game, and so does the popup for a map piece, on a
 * way of its own. In debug mode, two buttons choose what pressDone() sets off before it leaves.
 */
#include "rewards/complete_scene.h"

#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "parents/lock_screen_timer.h"
#include "rewards/prize_popup.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/run_after.h"

bool CompleteScene::init()
{
    if (!initBoard("Great!!!", "DONE_childview")) return false;
    decorateBoard();
    if (AppController::getInstance()->showDebug()) addDebugSwitches();
    return true;
}

// --- What it consists of

void CompleteScene::decorateBoard()
{
    constexpr Vec2 kLeftLeg{20, 20}, kRightLeg{kBoard.width - 20, 20}, kRedPoint{kMiddle.x, kBoard.height + 45};
    constexpr Vec2 kLine = kMiddle + Vec2(0, 224);
    constexpr int kBehind = -1;

    // Both legs hang in one group of the board's size, so they are placed in board coordinates and
    // plantLegs() can move them together.
    legGroup_ = place(board, Node::create(), kMiddle, anchor::middle, kBehind);
    legGroup_->setContentSize(kBoard);
    place(legGroup_, Sprite::create("menu_ui/result_image_leg_left.png"), kLeftLeg);
    place(legGroup_, Sprite::create("menu_ui/result_image_leg_right.png"), kRightLeg);
    place(board, Sprite::create("menu_ui/result_image_redpoint.png"), kRedPoint, anchor::middle, kBehind);
    place(board, Sprite::create("menu_ui/result_image_sortline-curve.png"), kLine);
}

// The last one pressed counts.
void CompleteScene::addDebugSwitches()
{
    constexpr Vec2 kLock{50, 150}, kDate{50, 70};
    auto add = [this](Vec2 position) { return place(dimLayer, VeskButtonCC::createButton(), position, anchor::left); };
    auto *lock = add(kLock), *date = add(kDate);
    // Both titles are set at each press, since choosing one switch turns the other off. No press
    // leads back to neither. The buttons are captured by value because the press handlers keep
    // copies of this lambda after the method has returned.
    auto showTitles = [this, lock, date] {
        auto setTitle = [](VeskButtonCC* button, const std::string& title, bool on) {
            constexpr float kFontSize = 50;
            button->setTitle("debug:" + title + (on ? " ON" : " OFF"),
                             VeskFontManager::getInstance()->getVeskRegularFontName(), kFontSize, palette::paper);
        };
        setTitle(lock, "Timer Lock", debugAtEnd_ == timerLock);
        setTitle(date, "Timer Date Update", debugAtEnd_ == timerDateUpdate);
    };
    showTitles();
    lock->addPressedBlock([this, showTitles] {
        debugAtEnd_ = timerLock;
        showTitles();
    });
    date->addPressedBlock([this, showTitles] {
        debugAtEnd_ = timerDateUpdate;
        showTitles();
    });
}

// --- What happens

void CompleteScene::onEnter()
{
    Node::onEnter();
    // plantLegs() is called from within the drop, the stars start only when all of it is over.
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
    // Keeps the group alive between leaving the board and being added to the scene.
    Ref<Node> legs = legGroup_;
    // Has to be worked out while the group still hangs on the board: its position is in the
    // board's space and is turned into that of the scene, so the legs don't jump.
    Vec2 spot = convertToNodeSpace(board->convertToWorldSpace(legs->getPosition()));
    legs->removeFromParent(false);
    legs->setPosition(spot);
    addChild(legs);
}

void CompleteScene::collectStars()
{
    constexpr float kEach = 0.15f;
    addCounter(AppController::getInstance()->titleBarHeight);
    // The stars start 0.15 s apart: the first at once, the third after 0.3 s.
    for (size_t i = 0; i < stars.size(); ++i)
        stars[i]->runAction(act::sequence({act::delay(kEach * float(i)), createChime(), createPop(i)}));
}

void CompleteScene::pressDone()
{
    // A refused press must not get any further, as the last step completes the game.
    if (!acceptPress()) return;
    if (debugAtEnd_ == timerLock) LockScreenTimer::getInstance()->debugLockScreenMode();
    if (debugAtEnd_ == timerDateUpdate) LockScreenTimer::getInstance()->debugTimerResetPopupMode();
    AppController::getInstance()->handleGameComplete();
}

void CompleteScene::showMapPiecePopup()
{
    constexpr float kSoundDelay = 0.15f;
    auto* popup =
        createPrizePopup(nullptr, getAppText("[daily]got_map_piece_title"), getAppText("[daily]got_map_piece_desc"));
    runAfter(this, kSoundDelay, [] { playSound("CommonSounds/BottleCapture2.mp3"); });
    // Leaves without pressDone(), so the debug choice has no effect on this way out.
    popup->show(nullptr, true, [] {
        AppController::getInstance()->forceReloadViews();
        AppController::getInstance()->handleGameComplete();
    });
}
