/*
 * Shows how a practice ended, in two stages. First a dark layer, completion_, lies over the game
 * until it is skipped; showResult() then replaces it with the result screen. There countUp(),
 * countDown() and celebrate() follow one another by timers and actions, and the trophies that
 * countDown() places become buttons. Each one tapped flies to the title bar, and the last to
 * arrive brings the next button or leaves the screen. Whether completion_ is null tells the stages
 * apart, and isLeaving_ lets the screen be left only once.
 */
#include "practice/practice_complete_view.h"

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "engine/services/key_value_store.h"
#include "engine/widgets/button.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/guides/click_hand.h"
#include "menus/bars/main_menu_titlebar_complete_view.h"
#include "menus/practice/talking_doctor.h"
#include "menus/star_count.h"
#include "parents/lock_screen_timer.h"
#include "practice/practice_manager.h"
#include "practice/result/practice_celebration.h"
#include "practice/result/practice_result_bar.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/vesk_label.h"
#include "users/user_manager_cc.h"

static const std::string kPictures = "practice_system/";
static constexpr float kBarY = 1262, kNextY = 1080, kTrophyFromTop = 320, kTrophyStep = 270;
static constexpr float kGreeting = 4.8f, kCountStep = 0.05f, kAfterCounting = 3, kHandDelay = 5; // seconds
static constexpr auto kSilent = TalkingDoctor::DoctorSfxEnum::none;

// Returns the handle by which the sound can be stopped.
static int play(const std::string& sound)
{
    return GameSoundManager::shared()->playEffectSound("Practice/Sounds/Result_" + sound + ".mp3");
}

static GameModeEnum getMode()
{
    return AppController::getInstance()->getCurrentGameMode();
}

// --- Over the game

bool PracticeCompleteView::init()
{
    constexpr float kSlide = 0.15f;
    const auto* practice = PracticeManager::getInstance();
    // Copied once, so the counting and the trophies work from the same numbers throughout.
    solved_ = practice->getNumSolved();
    total_ = practice->getNumTotal();
    trophyCount_ = practice->calculateTrophy();
    setName("PracticeCompleteView");
    setContentSize(Director::getInstance()->getWinSize());
    auto [width, height] = getContentSize();

    place(this, createTouchArea(getContentSize()), getMiddle(this));
    completion_ = ColorLayer::create({0, 0, 0, 178}, getContentSize());
    addChild(completion_);
    place(completion_,
          VeskLabel::createLabel(getAppText("Challenge Over"), 150, {},
                                 VeskFontManager::getInstance()->getVeskFontName(), {38, 164, 246}),
          {width / 2, height - 500});
    auto* doctor = place(completion_, Sprite::create(kPictures + "De-Zave_8-2.png"), {width / 2, 0});
    doctor->runAction(act::moveBy(kSlide, {0, doctor->getContentSize().height / 2}));

    auto* skip =
        Button::create(kPictures + "finished_button_skip_normal.png", kPictures + "finished_button_skip_touch.png");
    skip->setName("skip");
    skip->setClickListener([this](Widget*) { showResult(); });
    place(completion_, skip, {width, 0}, anchor::bottomRight)->runAction(act::moveBy(kSlide, {-32, 32}));

    auto* keys = KeyListener::create();
    keys->onKeyReleased = [this](Key key) {
        // During the first stage the back key does what the skip button does; after it, it leaves.
        if (key == Key::back) completion_ ? showResult() : goBack();
    };
    Director::getInstance()->getEventDispatcher()->addListener(keys, this);
    return true;
}

void PracticeCompleteView::onEnter()
{
    Node::onEnter();
    if (!completion_) return; // back from a screen of the title bar
    MusicManagerCC::getInstance()->fadeOutBGM();
    playSound("CommonSounds/SFX_LEVELCOMPLETE.mp3");
}

// --- The doctor counts

void PracticeCompleteView::showResult()
{
    // From here on completion_ is null, so the back key leaves and onEnter() no longer plays the
    // closing sound.
    removeChild(std::exchange(completion_, nullptr));
    titlebar_ = MainMenuTitlebarCompleteView::create();
    // Tells the title bar which menu the game was started from; any other mode counts as the
    // practice challenge.
    titlebar_->setMode(getMode() == GameModeEnum::practiceChoice ? MenuModeEnum::practiceChoice
                       : getMode() == GameModeEnum::parents      ? MenuModeEnum::challenges
                                                                 : MenuModeEnum::practiceChallenge);
    addChild(titlebar_);

    // The background ends below the title bar, and positions on it count from its own lower left
    // corner.
    Size size(getContentSize().width, getContentSize().height - MainMenuTitlebar::barHeight);
    background_ = ColorLayer::create({68, 150, 231}, size);
    addChild(background_);
    place(background_, Sprite::create(kPictures + "challenge_image_result_hills.png"), {size.width / 2, 0},
          anchor::bottom);
    doctor_ = place(background_, TalkingDoctor::create(), {size.width / 2, 0});
    bar_ = place(background_, PracticeResultBar::create(total_), {size.width / 2, kBarY});
    for (size_t i = 0; i < slots_.size(); ++i) {
        // The three slots stand 270 to the left of the middle, on it, and 270 to the right.
        Vec2 position(size.width / 2 + kTrophyStep * (float(i) - 1), size.height - kTrophyFromTop);
        slots_[i] = place(background_, Sprite::create(kPictures + "challenge_image_medal-slot.png"), position);
        slots_[i]->setVisible(false);
    }

    doctor_->talk({randomInt(0, 1) ? 11 : 5, "4", "9R", 0, kSilent});
    countUp();
    // Waits for the greeting or the counting, whichever takes longer: 20 right answers need 0.05 *
    // 20 + 3 = 4 seconds, so the greeting's 4.8 hold, while 60 need 6.
    runAfter(this, std::max(kGreeting, kCountStep * float(solved_) + kAfterCounting), [this] { countDown(); });
}

void PracticeCompleteView::countUp()
{
    // The sound is stopped by the last count. With nothing to count it would have no end, so it is
    // not started.
    if (solved_ == 0) return;
    int riser = play("ScoreBarRiser");
    // Every step is scheduled now with its own delay: the first at once, the tenth after 0.45
    // seconds.
    for (int count = 1; count <= solved_; ++count)
        runAfter(this, kCountStep * float(count - 1), [this, count, riser] {
            bar_->setCount(count);
            if (count == solved_) GameSoundManager::shared()->stopEffectSound(riser);
        });
}

// The right answers turn into trophies as their count passes four fifths, a half and nothing.
void PracticeCompleteView::countDown()
{
    doctor_->talk(trophyCount_ == 3 ? TalkingDoctor::Talk{6, "8L", "8R", 0, kSilent}
                                    : TalkingDoctor::Talk{7, "9L", "7R2", 0, kSilent});
    bar_->runAction(act::spawn({act::scaleBy(1, 0.7f), act::moveBy(1, {0, 60})}));
    play("Medal_Pop");

    // Rounded up: of 10 problems the marks are 8, 5 and 0, of 7 they are 6, 4 and 0.
    std::vector<int> marks = {(4 * total_ + 4) / 5, (total_ + 1) / 2, 0};
    // Keeps the lowest marks, one for each trophy: two trophies fall at 5 and 0. trophyCount_ must
    // lie between 0 and 3, or the range would be invalid.
    marks.erase(marks.begin(), marks.end() - trophyCount_);
    std::vector<Action*> steps;
    size_t placed = 0;
    // Goes down to 0 inclusive, because the last trophy is due there.
    for (int count = solved_; count >= 0; --count) {
        steps.push_back(act::call([this, count] { bar_->setCount(count); }));
        steps.push_back(act::delay(kCountStep));
        // A loop, since marks can coincide: with a single problem they are 1, 1 and 0, and two
        // trophies fall at the count of 1.
        for (; placed < marks.size() && count <= marks[placed]; ++placed)
            steps.push_back(act::call([this, placed] { placeTrophy(placed); }));
    }
    steps.push_back(act::call([this] { celebrate(); }));
    runAction(act::sequence(steps));
}

// --- The trophies

void PracticeCompleteView::placeTrophy(size_t index)
{
    slots_[index]->setVisible(true);
    auto* trophy = Button::create(kPictures + "challenge_image_doctor-math_medal_large.png");
    // The names go by slot, "trophy0" being the one on the left.
    trophy->setName("trophy" + std::to_string(index));
    trophy->setClickListener([this, trophy](Widget*) { collectTrophy(trophy); });
    // Starts at four times its size and shrinks onto the slot.
    trophy->setScale(4);
    trophy->runAction(act::scaleTo(0.2f, 1));
    // Lies above the slots; the celebration goes over it at 2, the hand and the next button at 3.
    trophies_.push_back(place(background_, trophy, slots_[index]->getPosition(), anchor::middle, 1));
}

void PracticeCompleteView::celebrate()
{
    // All three show now, so that trophies not won appear as empty slots.
    for (Sprite* slot : slots_) slot->setVisible(true);
    bar_->setVisible(false);
    background_->addChild(PracticeCelebration::create(background_->getContentSize(), trophyCount_), 2);
    runAfter(this, 0.5f, [this] {
        play("Medal_Final");
        for (Button* trophy : trophies_)
            trophy->runAction(act::repeatForever(
                act::sequence({act::rotateBy(0.2f, -30), act::rotateBy(0.4f, 60), act::rotateBy(0.2f, -30)})));
        showHand();
    });
}

// At once on a child's first result, later after a while
void PracticeCompleteView::showHand()
{
    // Kept for each user, so every child on the device has a first time.
    std::string key = "is_first_medal_" + UserManagerCC::getInstance()->currentUserId;
    runAfter(this, KeyValueStore::getInstance()->getBool(key, true) ? 0 : kHandDelay, [this, key] {
        // Checked when the delay is over, as a trophy may have been tapped meanwhile. The flag
        // below changes only when the hand does appear, so a child who was quicker still counts as
        // new next time.
        if (!wantsHand_) return;
        KeyValueStore::getInstance()->setBool(key, false);
        auto* hand = HalvoGameCommon::ClickHand::create();
        hand->setScaleX(-1);
        hand->setPosition(slots_[0]->getPosition());
        background_->addChild(hand, 3, "hand");
        hand->startAnimation();
    });
}

void PracticeCompleteView::collectTrophy(Button* trophy)
{
    constexpr float kFlight = 0.4f;
    // Keeps a hand that is still waiting for its delay from appearing; one already there is
    // removed by its name.
    wantsHand_ = false;
    background_->removeChildByName("hand");
    // A second tap during the flight would count the trophy twice, and the screen would go on
    // before all were collected.
    trophy->setTouchEnabled(false);
    play("Medal_Click");

    StarCount* counter = titlebar_->getStarCount();
    // The icon's position is relative to the counter, while the trophy moves within the
    // background, so it is converted by way of world coordinates.
    Vec2 icon = background_->convertToNodeSpace(counter->convertToWorldSpace(counter->trophyIcon->getPosition()));
    auto arrive = [this, counter] {
        counter->popTrophy();
        // Counted on arrival and not at the tap, so several trophies can be in the air and the
        // last to land goes on.
        titlebar_->updateTrophy(++collected_, trophyCount_);
        if (collected_ < trophyCount_) return;
        for (Sprite* slot : slots_) slot->setVisible(false);
        // Only plain practice offers a next problem set by button; the other modes go back by
        // themselves.
        getMode() == GameModeEnum::practice ? showNextButton() : goBack();
    };
    trophy->runAction(act::sequence(
        {act::spawn({act::moveTo(kFlight, icon), act::scaleTo(kFlight, 0.1f)}), act::hide(), act::call(arrive)}));
}

// --- The way out

void PracticeCompleteView::showNextButton()
{
    // Stops what runs on the view itself; the actions of its children go on.
    stopAllActions();
    doctor_->talk({8, "", "8R3", 0, kSilent});
    PracticeManager::getInstance()->setState(PracticeManager::None);

    auto* next = Button::create(kPictures + "challenge_image_game-icon_thumbnail_next.png");
    auto [width, height] = next->getContentSize();
    place(next,
          VeskLabel::createLabelToFitWidth(getAppText("[button]next"), 80, {width - 20, 80},
                                           VeskFontManager::getInstance()->getVeskFontName(), palette::darkInk),
          {width / 2, height * 125 / 400});
    next->setName("next");
    next->setClickListener([this](Widget*) { leave(); });
    // Starts 400 above its place at 1080, falls 470 to 1010 and springs back 70 to 1080.
    place(background_, next, {getMiddle(background_).x, kNextY + 400}, anchor::middle, 3)
        ->runAction(act::sequence({act::moveBy(0.5f, {0, -470}), act::moveBy(0.1f, {0, 70})}));
}

// The trophies are stored by now, collected or not.
void PracticeCompleteView::goBack()
{
    // Needs the title bar that showResult() creates, so it must not be called during the first
    // stage. The flag is shared with leave(), and whichever comes first wins.
    if (!std::exchange(isLeaving_, true)) titlebar_->backPressed();
}

void PracticeCompleteView::leave()
{
    if (std::exchange(isLeaving_, true)) return;
    // When a break is due, the child goes to the title screen instead of the scene beneath this
    // one.
    if (LockScreenTimer::checkBreakTime() || LockScreenTimer::getInstance()->checkHaveToTimerResetPopup())
        return AppController::getInstance()->handleBackToTitle();
    Director::getInstance()->popScene();
}
