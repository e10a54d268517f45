#include "menus/earlier/practice_challenge_scene.h"

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "app/vesk_game_info_cc.h"
#include "audio/music_manager_cc.h"
#include "foundation/analytics.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/bars/main_menu_titlebar.h"
#include "menus/earlier/challenge_icon.h"
#include "menus/practice/talking_doctor.h"
#include "practice/practice_manager.h"
#include "tables/practice_collection_cc.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

using Sound = TalkingDoctor::DoctorSfxEnum;

static constexpr float kGameStep = 574, kOuterGameY = 950, kInnerGameY = 1080, kIdleSeconds = 30;

static PracticeManager* practice()
{
    return PracticeManager::getInstance();
}

static bool isInGame()
{
    return AppController::getInstance()->getIsInGame();
}

Scene* PracticeChallengeScene::createScene()
{
    return createSceneWith(make<PracticeChallengeScene>(), "PracticeChallengeScene");
}

bool PracticeChallengeScene::init()
{
    if (!VeskLayer::init()) return false;
    addChild(ColorLayer::create({68, 150, 231}));
    place(this, Sprite::create("practice_system/challenge_image_result_hills.png"), {getMiddle(this).x, 0},
          anchor::bottom);
    doctor_ = place(this, TalkingDoctor::create(), {getMiddle(this).x, 0});
    offers_ = place(this, Node::create(), {getMiddle(this).x, 0});

    titlebar_ = MainMenuTitlebar::create();
    titlebar_->setMode(MenuModeEnum::practiceChallenge);
    titlebar_->setOnBackKeyPressed([this] { backKeyPressed(); });
    addChild(titlebar_);
    return true;
}

void PracticeChallengeScene::onEnter()
{
    Analytics::SetCurrentScreen("PracticeChallengeScene", "PracticeChallengeScene");
    VeskLayer::onEnter();
    runAction(act::sequence(
        {act::delay(1), act::call([] { MusicManagerCC::getInstance()->fadeInBGM(BGMTypeEnum::practiceLab); })}));
    practice()->loadChallengeInfo();
    practice()->setInitialState();
    refreshView();
}

// --- What is offered

void PracticeChallengeScene::refreshView()
{
    titlebar_->refreshStarCount();
    if (AppController::getInstance()->showDebug()) drawDebugPanel();
    offers_->stopAllActions();
    offers_->removeAllChildren();
    gameIcons_.clear();
    const PracticeUnit* unit = practice()->getCurrentUnit();
    if (!unit) return;

    int state = practice()->getState();
    if (state == PracticeManager::AllGamesDone || state == PracticeManager::Challenge) {
        doctor_->talk({2, "2L", "2R", 0.2f, Sound::whisper, getAppText(unit->id)});
        practice()->setState(PracticeManager::Challenge);
        state == PracticeManager::AllGamesDone ? endGames() : dropChallenge();
    } else {
        if (state == PracticeManager::Playing)
            doctor_->talk({8, "6L", "8R2", 0.5f});
        else if (state == PracticeManager::GameDone)
            doctor_->talk(pick<TalkingDoctor::Talk>({{4, "7L", "7R", 0.2f}, {8, "5R", "5L", 0.2f}}));
        else
            doctor_->talk({1, "1L", "1R", 0.5f});
        dropGames();
    }

    unschedule("remind");
    schedule([this](float) { doctor_->talk({5, "4", "5R2", 0, Sound::idle}); }, "remind", kIdleSeconds);
}

// Some games have no picture for challenges.
static std::string getPicture(const VeskGameInfoCC* game)
{
    if (!game) return "";
    return game->challengeThumbnail.empty() ? game->freeChoiceThumbnail : game->challengeThumbnail;
}

void PracticeChallengeScene::addGames()
{
    const auto& items = practice()->getCurrentUnit()->items;
    for (int i = 0; i < int(items.size()); ++i) {
        const VeskGameInfoCC* game = GameManagerCC::shared()->getGameInfo(items[size_t(i)].game);
        auto* icon = ChallengeIcon::create(getPicture(game), [this, i] { startGame(i); });
        icon->setName("game" + std::to_string(i + 1));
        if (game) icon->setCaption(game->title);
        float fromMiddle = float(i) - float(items.size() - 1) / 2;
        gameIcons_.push_back(
            place(offers_, icon, {fromMiddle * kGameStep, fromMiddle == 0 ? kInnerGameY : kOuterGameY}));
        if (practice()->isGameCleared(i)) icon->check();
    }
}

void PracticeChallengeScene::dropGames()
{
    addGames();
    std::vector<Action*> steps;
    float wait = 0;
    for (ChallengeIcon* icon : gameIcons_) {
        if (icon->isVisible()) continue;
        steps.push_back(act::delay(wait));
        steps.push_back(act::call([icon] {
            icon->drop();
            icon->showRing();
        }));
        wait += 0.3f;
    }
    if (!steps.empty()) offers_->runAction(act::sequence(steps));
}

void PracticeChallengeScene::endGames()
{
    addGames();
    offers_->runAction(act::sequence({act::delay(0.5f), act::call([this] {
                                          for (ChallengeIcon* icon : gameIcons_) icon->flyAway();
                                      }),
                                      act::delay(0.2f), act::call([this] { dropChallenge(); })}));
}

void PracticeChallengeScene::dropChallenge()
{
    auto* icon = ChallengeIcon::create("practice_system/challenge_image_game-icon_thumbnail_challenge.png",
                                       [this] { startChallenge(); });
    icon->setName("challenge");
    icon->setTitle(getAppText("Challenge"));
    place(offers_, icon, {0, 2 * getContentSize().height / 3 + 50})->drop();
    runAfter(icon, 0.2f, [icon] { icon->showRing(); });
}

// --- Playing and leaving

void PracticeChallengeScene::startGame(int index)
{
    if (isInGame()) return;
    doctor_->hush();
    const PracticeItem& item = practice()->getCurrentUnit()->items[size_t(index)];
    practice()->startGame(index);
    AppController::getInstance()->startGame(item.game, item.level);
}

void PracticeChallengeScene::startChallenge()
{
    if (isInGame()) return;
    doctor_->hush();
    const PracticeUnit* unit = practice()->getCurrentUnit();
    practice()->setCurrentChallengeId(unit->id);
    AppController::getInstance()->startPractice(unit->id, unit->practiceName);
}

void PracticeChallengeScene::backKeyPressed()
{
    if (isInGame()) return;
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::none);
    Director::getInstance()->popScene();
}

void PracticeChallengeScene::onExit()
{
    VeskLayer::onExit();
    stopAllActions();
    doctor_->hush();
}

// --- For developers

void PracticeChallengeScene::drawDebugPanel()
{
    removeChildByName("debugPanel");
    auto* panel = ColorLayer::create(palette::grey, {500, 300});
    addChild(panel, 1, "debugPanel");
    auto add = [this, panel](const std::string& title, std::function<void()> change) {
        auto* button = VeskButtonCC::createButton();
        button->setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), 50, palette::blue);
        button->addPressedBlock([this, change] {
            if (isInGame()) return;
            change();
            scheduleOnce([this](float) { refreshView(); }, 0);
        });
        place(panel, button, {0, 70 * float(panel->getChildrenCount())}, anchor::bottomLeft);
    };
    for (int game = 0; game < 3; ++game)
        add(formatText("Game #%d Clear", game + 1), [game] {
            practice()->startGame(game);
            practice()->gameCompleted(0, 0);
        });

    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    if (!child || !practice()->getCurrentUnit()) return;
    const auto& record = child->user.practiceInfo;
    add(formatText("Move To Next Day (day: %d index: %d)", record.challengeDay, record.challengeUnitIndex), [] {
        practice()->setCurrentChallengeId(practice()->getCurrentUnit()->id);
        practice()->startChallenge();
        practice()->gameCompleted(0, 15);
        practice()->setState(PracticeManager::None);
    });
}
