#include "games/everyday/days_and_weeks/days_and_weeks_scene.h"

#include "app/app_controller.h"
#include "app/app_game.h"
#include "app/level_bank.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "foundation/first_weekday.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/stagecraft.h"
#include "games/everyday/days_and_weeks/days_and_weeks_sound_manager.h"
#include "games/everyday/days_and_weeks/tick_song.h"

namespace DaysAndWeeks
{

static const AppGame<DaysAndWeeksScene, LevelBank> daysAndWeeks("DaysAndWeeks");

static constexpr Color kTitle{255, 204, 36};
static constexpr float kLeftmost = 86, kRightmost = 2000; // a card left beyond these flies back

// --- Set-up

bool DaysAndWeeksScene::init()
{
    if (!initScreen("DaysAndWeeksScene")) return false;
    setContentSize({2048, 1440});
    sides = kFolder + "side_";
    coversSides = true;
    place(this, Sprite::create(kFolder + "days_bg.jpg"), {1024, 768})->setScale(2);

    auto* listener = HalvoGameCommon::Stagecraft::addTouchListener(this);
    auto at = [this](Touch* touch) { return convertToNodeSpace(touch->getLocation()); };
    listener->onTouchBegan = [this, at](Touch* touch) { return onTouchBegan(touch->getId(), at(touch)); };
    listener->onTouchMoved = [this, at](Touch* touch) { onTouchMoved(touch->getId(), at(touch)); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch* touch) { onTouchEnded(touch->getId()); };
    return true;
}

void DaysAndWeeksScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    int today = VeskUtil::getCurrentDateInt();
    board_ = planBoard(parameters["level"].asInt(), today / 10000, today / 100 % 100, getFirstWeekday());
}

void DaysAndWeeksScene::handleStart()
{
    if (!beginWithProblems(board_.cards.empty() ? 0 : 1)) return;
    AppController::getInstance()->setProgressMultiplier(2);
    runAfter(this, 1, [this] { setProblem(); });
}

void DaysAndWeeksScene::handleQuit()
{
    VeskGameScene::handleQuit();
    removeChildByName("song");
    GameSoundManager::shared()->stopAllEffects();
}

void DaysAndWeeksScene::setProblem()
{
    addFrame();
    float flying = 0.7f;
    for (const CardPlan& plan : board_.cards) {
        addChild(cards_.emplace_back(DaysAndWeeksCard::create(board_, plan)));
        if (!plan.startsInPlace()) flying += 0.05f;
    }
    runAfter(this, 0.5f, [] { DaysAndWeeksSoundManager::shared()->playEffect("Ferris_Slotin.mp3"); });
    runAfter(this, flying, [this] {
        isPlaying_ = true;
        responder()->onReady();
    });
}

void DaysAndWeeksScene::addFrame()
{
    auto add = [this](const std::string& picture, Vec2 at) {
        frame_ = place(this, Sprite::create(kFolder + picture), at);
    };
    auto name = [this](const char* key, Vec2 at) {
        place(frame_, createText(getAppText(key), 80, {1024, 100}, kTitle), at);
    };
    if (board_.kind == Kind::week) {
        add("Days/days_image_week_slot_frame.png", {1024, 960});
        name("Days of the week", {994, 772});
    } else if (board_.kind == Kind::months) {
        add("Months/days_image_months_slot_frame.png", {645, 725});
        name("Months of the year", {630, 1300});
    } else {
        add("Calendar/days_image_calendar_slot_frame_re_nonetext.png", {650, 730});
        createDayOfMonthUI();
    }
}

void DaysAndWeeksScene::createDayOfMonthUI()
{
    const Size size = frame_->getContentSize();
    place(frame_, createText(getAppText(kMonthNames[board_.month - 1]), 82, {500, 100}, kTitle),
          {size.width / 2, size.height - 87});
    std::vector<std::string> days{"SUN", "MON", "TUE", "WED", "THU", "FRI", "SAT"};
    std::ranges::rotate(days, days.begin() + getFirstWeekday());
    float x = 134;
    for (const std::string& day : days) {
        Color ink = day == "SUN" ? Color(212, 95, 63) : day == "SAT" ? Color(76, 148, 194) : Color(209, 130, 33);
        place(frame_, createText(getAppText(day), 50, {134, 104}, ink), {x, size.height - 206});
        x += 160;
    }
}

// --- Playing

bool DaysAndWeeksScene::onTouchBegan(int finger, Vec2 point)
{
    if (!isPlaying_) return false;
    DaysAndWeeksCard* card = nullptr;
    for (const auto& child : getChildren()) // the last is the uppermost
        if (auto* one = dynamic_cast<DaysAndWeeksCard*>(child.get()); one && one->isTouchedIn(point)) card = one;
    std::erase_if(grips_, [card](const auto& entry) {
        const Grip& grip = entry.second;
        if (grip.released && grip.card != card) grip.card->flyBack();
        return grip.released;
    });
    if (!card) return false;
    grips_[finger] = {card};
    card->setTouchBegan();
    return true;
}

void DaysAndWeeksScene::onTouchMoved(int finger, Vec2 point)
{
    auto grip = grips_.find(finger);
    if (grip == grips_.end()) return;
    DaysAndWeeksCard* card = grip->second.card;
    card->follow(point);
    if (!card->isMatchedIn(point)) return;
    card->snapIn();
    std::erase_if(grips_, [card](const auto& entry) { return entry.second.card == card; });
    if (std::ranges::all_of(cards_, &DaysAndWeeksCard::isMatched)) runAfter(this, 0.15f, [this] { setGameClear(); });
}

void DaysAndWeeksScene::onTouchEnded(int finger)
{
    auto grip = grips_.find(finger);
    if (grip == grips_.end()) return;
    DaysAndWeeksCard* card = grip->second.card;
    Vec2 at = card->getPosition();
    if (frame_->getBoundingBox().contains(at) || at.x <= kLeftmost || at.x >= kRightmost) {
        card->flyBack();
        grips_.erase(grip);
    } else {
        card->setTouchEnded();
        grip->second.released = true;
    }
}

void DaysAndWeeksScene::setGameClear()
{
    isPlaying_ = false;
    responder()->onSolve();
    place(this, Sprite::create(board_.picture), board_.picturePlace);
    for (DaysAndWeeksCard* card : cards_) card->setFadeAction();
    AudioManager::getInstance()->stopBGM();

    auto complete = [] { responder()->onGameComplete(); };
    if (!LanguageManager::getInstance()->isEnglish()) return runAfter(this, 1, complete);
    runAfter(this, 0.3f, [this, complete] {
        auto* song = TickSong::create(board_.song, board_.kind == Kind::week);
        addChild(song, 0, "song");
        song->play(complete);
    });
}

} // namespace DaysAndWeeks
