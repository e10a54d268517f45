#include "menus/free_choice/free_choice_scene.h"

#include <utility>

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "app/vesk_game_info_cc.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/analytics.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "menus/bars/title_bar2.h"
#include "menus/free_choice/free_choice_game_icon.h"
#include "menus/free_choice/level_choice_scene.h"
#include "menus/modes/modes.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

// In the order of GameChoiceGroupEnum; the last is for developers.
static const char* const kGroupTitles[] = {"Counting and Cardinality",
                                           "Basic Operation",
                                           "Advanced Operation",
                                           "Mathematical Reasoning",
                                           "Telling Time",
                                           "Geometry",
                                           "Measurement and Data",
                                           "Concept Learning and Practice",
                                           "Under Construction"};
static constexpr Size kCell{500, 550};
static constexpr float kMargin = 30, kTitleRoom = 280, kLastRowLess = 50, kGap = 10, kFoot = 150;

static std::vector<VeskGameInfoCC*> getGames(int group)
{
    auto games = GameManagerCC::shared()->getGameInfoInGroup(GameChoiceGroupEnum(group));
    std::erase_if(games, [](const VeskGameInfoCC* game) { return game->freeChoiceThumbnail.empty(); }); // a quiz
    return games;
}

static float getGroupHeight(size_t games, int columns)
{
    int rows = (int(games) + columns - 1) / columns;
    return kTitleRoom + float(rows) * kCell.height - kLastRowLess;
}

static Label* createText(const std::string& text, float size, Size box, Color color)
{
    return VeskLabel::createLabelToFitWidth(text, size, box, VeskFontManager::getInstance()->getVeskFontName(), color);
}

Scene* FreeChoiceScene::createScene()
{
    return createSceneWith(make<FreeChoiceScene>(), "FreeChoiceScene");
}

// --- The list

bool FreeChoiceScene::init()
{
    if (!VeskLayer::init()) return false;
    titleBar_ = TitleBar2::create();
    titleBar_->drawWithState(TitleBar2::FreeChoice, [this] { backKeyPressed(); });
    addChild(titleBar_, 1);

    Size room(getContentSize().width, getContentSize().height - titleBar_->getContentSize().height);
    place(this, NineSlice::create("FreeChoice/freechoice_bg2.png"), {0, 0}, anchor::bottomLeft)->setContentSize(room);
    addList(room.height);
    return true;
}

void FreeChoiceScene::addList(float top)
{
    auto [width, height] = getContentSize();
    columns_ = std::max(1, int(width / kCell.width));
    int groups = int(std::size(kGroupTitles)) - (AppController::getInstance()->showDebug() ? 0 : 1);
    float innerHeight = kGap + kFoot;
    for (int group = 0; group < groups; ++group)
        if (size_t games = getGames(group).size()) innerHeight += getGroupHeight(games, columns_) + kGap;

    scrollView_ = place(this, ScrollView::create(), {0, top}, anchor::topLeft);
    scrollView_->setName("games");
    scrollView_->setBounceEnabled(true);
    scrollView_->setContentSize({width, height});
    scrollView_->setInnerContainerSize({width, innerHeight + height - top});

    float y = scrollView_->getInnerContainerSize().height - kGap;
    for (int group = 0; group < groups; ++group) {
        auto games = getGames(group);
        if (games.empty()) continue;
        y = addGroup(getAppText(kGroupTitles[group]), games, y);
        if (group < groups - 1) addSeparator(y);
        y -= kGap;
    }
}

float FreeChoiceScene::addGroup(const std::string& title, const std::vector<VeskGameInfoCC*>& games, float top)
{
    float width = getContentSize().width;
    place(scrollView_, createText(title, 96, {width - 2 * kMargin, 120}, {255, 249, 184}), {kMargin, top},
          anchor::topLeft);

    auto getCell = [&](int index) {
        float left = (width - float(columns_) * kCell.width) / 2;
        return Vec2(left + float(index % columns_) * kCell.width,
                    top - kTitleRoom - float(index / columns_) * kCell.height);
    };
    int count = 0;
    for (VeskGameInfoCC* game : games) {
        auto* icon =
            place(scrollView_, FreeChoiceGameIcon::create(game), getCell(count++) + Vec2(0, 78), anchor::topLeft);
        icon->setClickListener([this, icon](Widget*) { iconPressed(icon); });
    }
    if (count % columns_ != 0) {
        auto* more = place(scrollView_, Sprite::create("FreeChoice/freechoice_image_MoreToCome.png"),
                           getCell(count) + Vec2(0, 16), anchor::topLeft);
        place(more, createText(getAppText("More to come"), 42, {450, 300}, {117, 189, 64}), getMiddle(more));
    }
    return top - getGroupHeight(games.size(), columns_);
}

void FreeChoiceScene::addSeparator(float y)
{
    constexpr float kDot = 20;
    for (float x = kMargin; x + kDot <= getContentSize().width - kMargin; x += kDot)
        place(scrollView_, Sprite::create("FreeChoice/freechoice_popup_image_sortline.png"), {x, y},
              anchor::bottomLeft);
}

// --- Entering and leaving

void FreeChoiceScene::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("FreeChoiceScene", "FreeChoiceScene");
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::freeChoice);
    titleBar_->drawCounter();
    setBrowsing(isBrowsing_);
    if (std::exchange(isFirstEntry, false)) scrollIn();
}

// Shows that there is more, by a row. From the end all of them would fly past, and flicker.
void FreeChoiceScene::scrollIn()
{
    Vec2 start = scrollView_->getInnerContainerPosition();
    scrollView_->setTouchEnabled(false);
    scrollView_->setInnerContainerPosition({0, std::min(start.y + kCell.height, 0.f)});
    scrollView_->getInnerContainer()->runAction(
        act::sequence({act::delay(0.5f), ease::cubicInOut(act::moveTo(1.5f, start)),
                       act::call([this] { scrollView_->setTouchEnabled(isBrowsing_); })}));
}

void FreeChoiceScene::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::freeChoice);
    if (popup_) popup_->checkMaxLevelUpdate(); // back from a game
}

void FreeChoiceScene::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

void FreeChoiceScene::backKeyPressed()
{
    if (isBrowsing_) modes::backToMainMenu();
}

// --- A game's levels

void FreeChoiceScene::setBrowsing(bool on)
{
    isBrowsing_ = on;
    VeskUtil::setTouchEnabledAll(titleBar_, on);
    scrollView_->setTouchEnabled(on);
}

void FreeChoiceScene::iconPressed(FreeChoiceGameIcon* icon)
{
    if (!isBrowsing_) return;
    setBrowsing(false);
    playSound("UI_GameClick2.mp3");
    icon->jumpAway();
    scheduleOnce([this, icon](float) { showLevelChoiceScene(icon); }, 0.5f);
}

void FreeChoiceScene::showLevelChoiceScene(FreeChoiceGameIcon* icon)
{
    popup_ = LevelChoiceScene::create(icon->getGameInfo(), [this, icon] { removeLevelChoiceScene(icon); });
    addChild(popup_, 10);
    setChildModal(popup_);
    popup_->startLandAnimation();
    VeskAnalytics::trackEvent("vmFreechoiceGameSelect", ValueMap{{"gameName", Value(icon->getGameInfo()->gameName)}});
}

void FreeChoiceScene::removeLevelChoiceScene(FreeChoiceGameIcon* icon)
{
    removeChild(std::exchange(popup_, nullptr));
    icon->land();
    scheduleOnce([this](float) { setBrowsing(true); }, 0.61f);
}
