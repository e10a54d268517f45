#include "menus/earlier/advanced_mode_selection_scene.h"

#include <algorithm>
#include <utility>

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "app/vesk_game_info_cc.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "foundation/analytics.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "host/host.h"
#include "menus/bars/main_menu_titlebar.h"
#include "menus/earlier/practice_challenge_scene.h"
#include "menus/free_choice/free_choice_scene.h"
#include "menus/modes/menu_tile.h"
#include "menus/practice/practice_choice_scene.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static constexpr Color kCream{255, 250, 238};
static constexpr float kMargin = 161, kGap = 50, kWideCardHeight = 211, kLeastMargin = 22;
static constexpr float kRadius = 60, kDepth = 8, kFrame = 10, kTextX = 50;

static std::string getLastGameTitle()
{
    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    const VeskGameInfoCC* game =
        child ? GameManagerCC::shared()->getGameInfo(child->user.freechoiceInfo.lastFreechoiceGameName) : nullptr;
    return game ? game->title : getAppText("[modeselect]try_freechoice");
}

// Shows the picture through a window with round corners.
static void addWindow(Node* parent, Rect box, Node* picture)
{
    auto* window = RoundedRect::createClippingNode(box.size, kRadius - kFrame);
    window->setContentSize(box.size);
    place(parent, window, box.origin, anchor::bottomLeft);
    place(window, picture, getMiddle(window));
}

static void addTitle(Node* parent, const std::string& key, Vec2 position)
{
    place(parent, createLineLabel(getAppText(key), 52, palette::ink, 600), position, anchor::bottomLeft);
}

static Node* addFace(VeskShiftButtonCC* card)
{
    Size size(card->getContentSize().width, card->getContentSize().height - kDepth);
    auto* face = RoundedRect::create(size, kRadius, kCream);
    card->addChildToFront(face);
    return face;
}

Scene* AdvancedModeSelectionScene::createScene()
{
    return createSceneWith(make<AdvancedModeSelectionScene>(), "AdvancedModeSelectionScene");
}

bool AdvancedModeSelectionScene::init()
{
    if (!VeskLayer::init()) return false;
    place(this, VeskUtil::createSpriteFill("practice_system/challenge_image_bg_menu.png", getContentSize()),
          {0, getContentSize().height}, anchor::topLeft);
    return true;
}

void AdvancedModeSelectionScene::onEnter()
{
    removeChild(content);
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("AdvancedModeSelectionScene", "AdvancedModeSelectionScene");
    Host::getInstance()->setFullScreen();
    isTouchReady = true;
    AppController::getInstance()->gameJustCompleted = false; // the new bar has the new counts

    content = place(this, Node::create(), {0, 0});
    auto* bar = MainMenuTitlebar::create();
    bar->setMode(MenuModeEnum::mainMenu);
    bar->setOnBackKeyPressed([this] { backKeyPressed(); });
    content->addChild(bar);
    addCards();
    content->runAction(act::sequence(
        {act::delay(1), act::call([] { MusicManagerCC::getInstance()->fadeInBGM(BGMTypeEnum::modeSelect); })}));
}

void AdvancedModeSelectionScene::addCards()
{
    float width = getContentSize().width - 2 * kMargin;
    float room = getContentSize().height - MainMenuTitlebar::barHeight - kWideCardHeight - kGap;
    Size large((width - kGap) / 2, 0);
    large.height = std::min(large.width * 877 / 838, room - 2 * kLeastMargin);
    float foot = (room - large.height) / 2, upperRow = foot + kWideCardHeight + kGap;

    auto* card = addCard({"challenge", "challenge", GameModeEnum::practice, PracticeChallengeScene::createScene},
                         {{kMargin, upperRow}, large}, Color::white);
    fillLargeCard(card, "practice_system/level-E-menu_image_practice-challenge_thumbnail.png", "PRACTICE CHALLENGE",
                  getAppText(UserManagerCC::getInstance()->getCurrentPracticeId()));

    fillWideCard(addCard({"choice", "ChallengeChoice", GameModeEnum::practiceChoice, PracticeChoiceScene::createScene},
                         {kMargin, foot, width, kWideCardHeight}, kCream));

    card = addCard({"free", "FreeChoice", GameModeEnum::freeChoice, FreeChoiceScene::createScene},
                   {{kMargin + large.width + kGap, upperRow}, large}, Color::white);
    fillLargeCard(card, "modeselection/menu_freechoice_image_thumbnail.png", "GAME CHOICE", getLastGameTitle());
}

VeskShiftButtonCC* AdvancedModeSelectionScene::addCard(const Destination& destination, Rect box, Color face)
{
    auto* card = VeskShiftButtonCC::create(box.size, 0, kDepth, face, {57, 159, 211}, Color::white, kRadius);
    card->setName(destination.name);
    card->pressedOpacity = 255;
    card->setUseDarkCover(false);
    card->addPressedCallback([this, destination] { open(destination); });
    float top = getContentSize().height;
    place(content, card, {box.minX(), top}, anchor::bottomLeft);
    dropIn(card, top - box.minY(), randomFloat(0.2f, 0.4f));
    return card;
}

void AdvancedModeSelectionScene::fillLargeCard(VeskShiftButtonCC* card, const std::string& picture,
                                               const std::string& titleKey, const std::string& subtitle)
{
    constexpr float kTextRoom = 220;
    Node* face = addFace(card);
    auto [width, height] = face->getContentSize();
    Rect window(kFrame, kTextRoom, width - 2 * kFrame, height - kFrame - kTextRoom);
    addWindow(face, window, VeskUtil::createSpriteFill(picture, window.size));
    addTitle(face, titleKey, {kTextX, 130});
    place(face,
          createLineLabel(subtitle, 36, palette::ink.withAlpha(102), width - 120,
                          VeskFontManager::getInstance()->getVeskSemiBoldFontName()),
          {kTextX, 80}, anchor::bottomLeft);
}

void AdvancedModeSelectionScene::fillWideCard(VeskShiftButtonCC* card)
{
    Node* face = addFace(card);
    Rect window(kFrame, kFrame, face->getContentSize().width - 2 * kFrame, 183);
    auto* picture = NineSlice::create("practice_system/level-E-menu_image_practice-choice_thumbnail.png", {1, 1, 1, 1});
    picture->setContentSize(window.size);
    addWindow(face, window, picture);
    addTitle(picture, "PRACTICE CHOICE", {kTextX, 100});
}

void AdvancedModeSelectionScene::open(const Destination& destination)
{
    if (!std::exchange(isTouchReady, false)) return;
    GameSoundManager::shared()->playGeneralSelectEffect();
    Analytics::LogEvent("Button_Pressed_in_AdvancedModeSelect", {{"ButtonType", destination.buttonType}}, false);
    Director::getInstance()->pushScene(destination.createScene());
    AppController::getInstance()->setCurrentGameMode(destination.mode);
}

void AdvancedModeSelectionScene::backKeyPressed()
{
    auto* app = AppController::getInstance();
    if (app->getIsInGame()) return;
    app->setCurrentGameMode(GameModeEnum::none);
    Director::getInstance()->popScene();
}
