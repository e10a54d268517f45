#include "menus/titlebar.h"

#include <algorithm>

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "daily/daily_v2_manager.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image_view.h"
#include "engine/widgets/layout.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/hint_button.h"
#include "menus/progress_indicator_cc.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_ui_text.h"

static constexpr float kGap = 10, kFontSize = 40, kPillHeight = 56;
static constexpr Color kBar{74, 69, 58}, kPill{48, 45, 39}, kText{201, 188, 162};

static AppController* app()
{
    return AppController::getInstance();
}

static std::string getFont()
{
    return VeskFontManager::getInstance()->getVeskFontName();
}

bool Titlebar::init()
{
    if (!Node::init()) return false;
    if (const VeskGameInfoCC* game = app()->currentGameInfo) {
        isMonsterQuizBar_ = game->isMonsterGame;
        isDaysAndWeeks_ = game->gameName == "DaysAndWeeks";
    }
    barLayout_ = createRow(isMonsterQuizBar_ ? Color(26, 26, 23) : kBar);
    if (isMonsterQuizBar_) barLayout_->setBackgroundImage("MonsterSystem/Titlebar/monster_titlebar_bg.png", true);
    addBackButton();
    progressIndicator = make<ProgressIndicatorCC>();
    return true;
}

void Titlebar::setGameName(const std::string& title, int level, bool helpButton)
{
    // The row doesn't see that the back button is scaled.
    float hidden = std::max(0.f, backButton_->getScale() - 1) * backButton_->getContentSize().width;
    addSeparator(hidden + kGap);
    addModePill();
    addSeparator(0);
    addNameBox(title, level);
    progressIndicator->setAnchorPoint({0, 0.5f});
    addToRow(progressIndicator, {});
    if (helpButton) addHintButton();
}

void Titlebar::setGameState(VeskGameStateCC* state)
{
    progressIndicator->setGameState(state);
}

// --- From the left

Layout* Titlebar::createRow(Color color)
{
    setContentSize({Director::getInstance()->getWinSize().width, app()->titleBarHeight});
    auto* row = Layout::create();
    row->setContentSize(getContentSize());
    row->setBackgroundColor(color);
    row->setLayoutType(Layout::Type::horizontal);
    addChild(row);
    return row;
}

void Titlebar::addToRow(Widget* widget, const Layout::Parameter& margin)
{
    barLayout_->setParameter(widget, margin);
    barLayout_->addChild(widget);
}

void Titlebar::addBackButton()
{
    auto* back = createBackButton("menu_ui/common_topbar_button_back_ingame_normal.png",
                                  "menu_ui/common_topbar_button_back_ingame_touch.png");
    back->setAnchorPoint({0, 0.5f});
    back->setScale(getContentSize().height / back->getContentSize().height);
    addToRow(back, {.right = kGap});
}

void Titlebar::addSeparator(float left)
{
    addToRow(ImageView::create("menu_ui/ingame_image_topbar_dephmark.png"), {.left = left, .right = kGap});
}

struct ModeLook {
    const char* text;
    Color color;
};

static ModeLook getModeLook(GameModeEnum mode)
{
    constexpr Color kGreen{165, 242, 78}, kBlue{84, 215, 255}, kOrange{255, 121, 82};
    switch (mode) {
    case GameModeEnum::freeChoice:
        return {"Free Choice", kGreen};
    case GameModeEnum::mission:
        return {"Mission", kBlue};
    case GameModeEnum::monsterCollection:
        return {"MONSTER COLLECTION", kOrange};
    case GameModeEnum::daily:
        return {"Daily Practice", kOrange};
    case GameModeEnum::parents:
        return {"PARENTS", kOrange};
    case GameModeEnum::practice:
        return {"PRACTICE CHALLENGE TITLEBAR", kGreen};
    case GameModeEnum::practiceChoice:
        return {"PRACTICE CHOICE TITLEBAR", kGreen};
    default:
        return {"", Color::transparent};
    }
}

void Titlebar::addModePill()
{
    constexpr float kTextHeight = 60;
    auto [key, color] = getModeLook(app()->getCurrentGameMode());
    std::string mode = LocalizationManager::getInstance()->getStringForKey(key);
    float width = VeskUIText::create(mode, getFont(), int(kFontSize))->getContentSize().width;
    auto* text = VeskUIText::createUITextToFitWidth(mode, kFontSize, {std::min(width, widestMode), kTextHeight},
                                                    getFont(), color);
    Size size(text->getContentSize().width + text->getContentSize().height, kPillHeight);
    auto* pill = RoundedRectUI::create(size, kPillHeight / 2, kPill);
    pill->setAnchorPoint({0, 0});
    text->setPosition(size.width / 2, size.height / 2);
    pill->addChild(text);
    addToRow(pill, {.right = kGap});
}

static Node* createLevelBadge(int level, float side)
{
    constexpr float kLevelFontSize = 32;
    auto* badge = RoundedRectUI::create({side, side}, side / 2, kText);
    auto* text =
        VeskUIText::createUITextToFitWidth(std::to_string(level), kLevelFontSize, {side, side}, getFont(), kPill);
    text->setPositionForOffset({side / 2, side / 2});
    badge->addChild(text);
    return badge;
}

void Titlebar::addNameBox(std::string title, int level)
{
    constexpr float kWidest = 400, kNarrow = 270, kTextHeight = 50, kBadge = 44, kMargin = 6, kRight = 15;
    if (isMonsterQuizBar_)
        title = LocalizationManager::getInstance()->getStringForKey("Monster Quiz") + " " +
                DailyV2Manager::getInstance()->getUnitLabel();
    bool hasLevel = !isMonsterQuizBar_ && !isDaysAndWeeks_;
    auto* name = VeskUIText::createUITextToFitWidth(
        title, kFontSize, {isDaysAndWeeks_ ? kNarrow : kWidest, kTextHeight}, getFont(), kText);
    float badge = isMonsterQuizBar_ ? 0 : kBadge, indent = name->getContentSize().height / 2;
    Size size(badge + 2 * indent + name->getContentSize().width + kMargin, kPillHeight);
    auto* box = RoundedRectUI::create(size, kPillHeight / 2, kPill);
    place(box, name, {indent, size.height / 2}, anchor::left);
    if (hasLevel) {
        place(box, createLevelBadge(level, badge), {size.width - kMargin, size.height / 2}, anchor::right);
    }
    addToRow(box, {.right = kRight});
}

// --- Back

Button* Titlebar::createBackButton(const std::string& normal, const std::string& pressed)
{
    backButton_ = Button::create(normal, pressed);
    backButton_->setName("back");
    backButton_->setTouchEventListener([this](Widget* sender, TouchEvent event) {
        if (event == TouchEvent::began) backPressedAt_ = Clock::getInstance()->getSeconds();
        onLogoTouchEnd(sender, event);
    });
    listenForBackKey();
    listenForPlay();
    return backButton_;
}

void Titlebar::onLogoTouchEnd(Widget*, TouchEvent event)
{
    if (event == TouchEvent::ended) quitGame();
}

void Titlebar::quitGame()
{
    app()->handleGameQuit();
}

void Titlebar::listenForBackKey()
{
    auto* keys = KeyListener::create();
    keys->onKeyReleased = [this](Key key) {
        if (key == Key::back && app()->getIsInGame() && app()->getBackKeyEnabled()) quitGame();
    };
    Director::getInstance()->getEventDispatcher()->addListener(keys, this);
}

// Each later touch takes the press back. The bar lies before the game and hears of it first.
void Titlebar::listenForPlay()
{
    constexpr double kTogether = 0.3; // a small child's two fingers tap as one
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch*) {
        if (Clock::getInstance()->getSeconds() - backPressedAt_ > kTogether) backButton_->giveUpTouch();
        return false;
    };
    auto* front = Node::create(); // hears of a second finger on the button, too
    addChild(front, 1);
    Director::getInstance()->getEventDispatcher()->addListener(listener, front);
}

// --- Help

void Titlebar::addHintButton()
{
    hintButton_ = HintButton::create();
    auto [width, height] = getContentSize();
    Size size = hintButton_->getContentSize();
    hintButton_->setPosition(width - size.width / 2 - (height - size.height) / 2, height / 2);
    addChild(hintButton_);
}

void Titlebar::enableHintButton()
{
    if (hintButton_) hintButton_->setOffered(true);
}

void Titlebar::disableHintButton()
{
    if (hintButton_) hintButton_->setOffered(false);
}
