#include "menus/practice/practice_choice_scene.h"

#include <algorithm>
#include <utility>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "engine/services/key_value_store.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/analytics.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/bars/main_menu_titlebar.h"
#include "menus/modes/mission_challenge_choice_scene.h"
#include "menus/modes/modes.h"
#include "practice/practice_manager.h"
#include "tables/practice_collection_cc.h"
#include "ui/buttons/on_off_switch.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"
#include "users/user_manager_cc.h"

static const std::string kPictures = "practice_system/choice_";
static constexpr Color kGround{68, 150, 231}, kText = palette::ink.withAlpha(229);
static constexpr float kColumnWidth = 698, kCategoryStep = 215;
static constexpr float kLip = 10; // below the face of a button

static Label* createText(const std::string& text, float size, Size box)
{
    return VeskLabel::createLabelMultiline(text, size, box, VeskFontManager::getInstance()->getVeskSemiBoldFontName(),
                                           kText);
}

Scene* PracticeChoiceScene::createScene()
{
    return createSceneWith(make<PracticeChoiceScene>(), "PracticeChoiceScene");
}

// --- Set-up

bool PracticeChoiceScene::init()
{
    if (!VeskLayer::init()) return false;
    Size room(getContentSize().width, getContentSize().height - MainMenuTitlebar::barHeight);
    categoryPanel_ = place(this, ColorLayer::create(kGround, room), {0, 0}, anchor::bottomLeft);
    place(categoryPanel_, Sprite::create(kPictures + "image_yellow-bg.png"), {0, 0}, anchor::bottomLeft);

    room.width -= kColumnWidth;
    unitPanel_ = place(this, ColorLayer::create(kGround, room), {kColumnWidth, 0}, anchor::bottomLeft);
    auto* wood = place(unitPanel_, Sprite::create(kPictures + "image_wood-bg.png"), {0, 0}, anchor::bottomLeft);
    unitPanelScale_ = room.width / wood->getContentSize().width;
    wood->setScaleX(unitPanelScale_);

    titlebar_ = MainMenuTitlebar::create();
    titlebar_->setMode(MenuModeEnum::practiceChoice);
    titlebar_->setOnBackKeyPressed([this] { backKeyPressed(); });
    addChild(titlebar_);
    initView();
    return true;
}

void PracticeChoiceScene::initView()
{
    bool debug = AppController::getInstance()->showDebug();
    place(categoryPanel_, Sprite::create(kPictures + "image_bg-element.png"), {kColumnWidth / 2, 0}, anchor::bottom);
    for (const std::string& name :
         PracticeCollectionCC::collection()->getCategories(UserManagerCC::getInstance()->getDailyLevel())) {
        if (name == "test" && !debug) break;
        addCategory(name);
    }
    place(unitPanel_, Sprite::create(kPictures + "image_shelf.png"), {getMiddle(unitPanel_).x, 0}, anchor::bottom);
    monsterSprite_ = place(categoryPanel_, Sprite::create(kPictures + "image_monster.png"), {}, anchor::topLeft);
    handSprite_ = place(unitPanel_, Sprite::create(kPictures + "image_monster_hand.png"), {}, anchor::topLeft);
    for (Node* part : {monsterSprite_, handSprite_}) part->setScale(0.8f);
    if (debug) addDebugSwitch();
}

void PracticeChoiceScene::addCategory(const std::string& name)
{
    bool isTest = name == "test";
    std::string picture = kPictures + "image_thumbnail_" + (isTest ? "number" : name);
    auto* button = Button::create(picture + "_normal.png", picture + "_touch.png");
    button->setName(name);
    size_t index = categories_.size();
    button->setTouchEventListener([this, index](Widget*, TouchEvent) {
        selectedCategory_ = index;
        refreshView();
    });
    float height = button->getContentSize().height;
    place(categoryPanel_, button, {35, categoryPanel_->getContentSize().height - 45 - (height + 15) * float(index)},
          anchor::topLeft);

    Label* label = createText(isTest ? "Test" : getAppText("[category]" + name), 50, {380, 120});
    if (!label->hasSystemFont()) label->setLineHeight(60);
    place(button, label, {180, (height + kLip) / 2}, anchor::left);
    categories_.push_back({name, button, label});
}

void PracticeChoiceScene::addDebugSwitch()
{
    constexpr float kY = 62;
    std::string font = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    place(categoryPanel_, VeskLabel::createLabelToFitWidth("30 Problems", 26, {360, 60}, font, palette::ink), {50, kY},
          anchor::left);
    auto* store = KeyValueStore::getInstance();
    auto* button = createOnOffSwitch(store->getBool("practice_test"), [store](bool on) {
        store->setBool("practice_test", on);
        store->flush();
    });
    place(categoryPanel_, button, {460, kY}, anchor::right);
}

// --- The chosen topic

void PracticeChoiceScene::refreshView()
{
    titlebar_->refreshStarCount();
    for (size_t i = 0; i < categories_.size(); ++i) {
        bool selected = i == selectedCategory_;
        categories_[i].button->setTouchEnabled(!selected);
        categories_[i].button->setHighlighted(selected);
        categories_[i].label->setTextColor(selected ? palette::yellow : kText);
    }
    float y = categoryPanel_->getContentSize().height - kCategoryStep * float(selectedCategory_);
    monsterSprite_->setPosition(566, y);
    handSprite_->setPosition(-16, y - 85);

    if (categories_.empty()) return;
    const auto* collection = PracticeCollectionCC::collection();
    if (const auto* category =
            collection->getCategory(UserManagerCC::getInstance()->getDailyLevel(), categories_[selectedCategory_].name))
        listUnits(category->units);
}

void PracticeChoiceScene::listUnits(const std::vector<PracticeUnit>& units)
{
    constexpr float kMargin = 31, kGap = 29;
    Size panel = unitPanel_->getContentSize();
    Size size(panel.width - 90 * unitPanelScale_, panel.height);
    unitPanel_->removeChild(unitScrollView_);
    auto* list = place(unitPanel_, ScrollView::create(), panel, anchor::topRight);
    unitScrollView_ = list;
    list->setName("units");
    list->setBounceEnabled(true);
    list->setContentSize(size);

    std::vector<Button*> rows;
    float height = 2 * kMargin - 23;
    for (const PracticeUnit& unit : units) {
        rows.push_back(createRow(unit, int(rows.size()) + 1, panel.width - 108 * unitPanelScale_ - 20));
        height += rows.back()->getContentSize().height + kGap;
    }
    list->setInnerContainerSize({size.width, height});
    float top = list->getInnerContainerSize().height - kMargin;
    for (Button* row : rows)
        top = place(list, row, {18 * unitPanelScale_, top}, anchor::topLeft)->getBoundingBox().minY() - kGap;
}

Button* PracticeChoiceScene::createRow(const PracticeUnit& unit, int number, float width)
{
    constexpr float kTitleX = 140, kMedalRoom = 150;
    std::string picture = kPictures + "button_list_" + unit.practiceName;
    auto* row = Button::create(picture + "_normal.png", picture + "_touch.png");
    float height = row->getContentSize().height, middle = (height + kLip) / 2;
    row->setName("unit" + std::to_string(number));
    row->setCapInsets({getMiddle(row), {1, 1}});
    row->setScale9Enabled(true);
    row->setContentSize({width, height});
    row->setClickListener([this, unit](Widget*) { onStartPractice(unit); });

    std::string digits = VeskFontManager::getInstance()->getVeskRoundFontName(true);
    place(row, VeskLabel::createLabel(std::to_string(number), 68, {}, digits, kText), {72, middle});
    int trophies = std::clamp(UserManagerCC::getInstance()->getPracticeUnitData(unit.id).numTrophy, 0, 3);
    place(row, Sprite::create(formatText("menu_ui/challenge_medal_small0%d.png", trophies)), {width - 40, middle},
          anchor::right)
        ->setName("trophies" + std::to_string(trophies));

    // A row is one line high: a long title runs up to the medal, and then gets smaller.
    auto* title = VeskLabel::createLabelToFitWidth(getAppText(unit.id), 60, {width - kTitleX - kMedalRoom, 0},
                                                   VeskFontManager::getInstance()->getVeskSemiBoldFontName(), kText);
    place(row, title, {kTitleX, middle}, anchor::left)->setName("title");
    return row;
}

void PracticeChoiceScene::onStartPractice(const PracticeUnit& unit)
{
    if (std::exchange(isStartingPractice_, true)) return;
    auto* app = AppController::getInstance();
    PracticeManager::getInstance()->setCurrentChallengeId(unit.id);
    app->startPractice(unit.id, unit.practiceName);
    isStartingPractice_ = app->getIsInGame();
}

// --- Entering and leaving

void PracticeChoiceScene::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("PracticeChoiceScene", "PracticeChoiceScene");
    isStartingPractice_ = false;
    refreshView();
}

void PracticeChoiceScene::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::practiceLab);
}

void PracticeChoiceScene::backKeyPressed()
{
    auto* app = AppController::getInstance();
    if (app->getIsInGame()) return;
    GameSoundManager::shared()->playMenuBackEffect();
    if (app->isMainLanguage())
        app->replaceScene(MissionChallengeChoiceScene::createScene);
    else
        modes::backToMainMenu();
}
