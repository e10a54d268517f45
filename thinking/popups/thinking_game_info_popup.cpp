#include "thinking/popups/thinking_game_info_popup.h"

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "audio/game_sound_manager.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/halvo_game_info.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/param_manager.h"
#include "thinking/popups/thinking_game_info_popup_stage_icon.h"
#include "thinking/thinking_art.h"
#include "thinking/thinking_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/line_label.h"
#include "users/user_manager_cc.h"

using namespace Thinking;

static constexpr Size kPanel{1680, 984}, kThumbnail{600, 450}, kStartButton{720, 200};
static constexpr float kMargin = 80, kTextWidth = 840, kCloseFromCorner = 108;
static constexpr float kRowY = 182, kRowHeight = 150, kStageStep = 168;
static constexpr Color kInk = palette::ink;

bool ThinkingGameInfoPopup::init(Node* parent, VeskGameInfoCC* game)
{
    Widget* panel = Widget::create(); // it keeps its touches from the dark view
    panel->setContentSize(kPanel);
    panel->setTouchEnabled(true);
    if (!initWithContent(parent, panel)) return false;
    game_ = game;
    allowDismissByTouchingOutside = true;
    place(panel, createStretched("popup_bg", kPanel), getMiddle(panel));
    addTag();
    addDescription();
    addStageRow();
    addButtons();
    if (AppController::getInstance()->showDebug()) addDebugButtons();
    refresh();
    return true;
}

void ThinkingGameInfoPopup::addTag()
{
    Node* tag = place(content_, createPicture("popup_tag"), {kPanel.width / 2, kPanel.height}, anchor::bottom);
    place(tag, createLineLabel(getCategoryName(int(game_->thinkingGroup)), 48, Color::white, 420), getMiddle(tag));
}

void ThinkingGameInfoPopup::addDescription()
{
    constexpr int kFrames = 17;
    const std::string& file = game_->thinkingThumbnail;
    std::vector<SpriteFrame*> frames;
    for (int i = 1; i <= kFrames; ++i)
        frames.push_back(SpriteFrame::create(formatText("%s_%02d.png", file.substr(0, file.find('.')).c_str(), i),
                                             {{}, kThumbnail}));
    float top = kPanel.height - kMargin, x = 2 * kMargin + kThumbnail.width;
    place(content_, Sprite::create(file), {kMargin, top}, anchor::topLeft)
        ->runAction(act::repeatForever(act::animate(frames, 0.2f)));

    Node* title = place(content_, createLineLabel(game_->title, 88, kInk, kTextWidth), {x, top - 64}, anchor::topLeft);
    place(content_, createParagraph(game_->description, 44, kInk, kTextWidth, 1.5f),
          {x, title->getBoundingBox().minY() - 50}, anchor::topLeft);
}

void ThinkingGameInfoPopup::addStageRow()
{
    ScrollView* row = stageRow_ = place(content_, ScrollView::create(), {0, kRowY}, anchor::bottomLeft);
    row->setDirection(ScrollView::Direction::horizontal);
    row->setContentSize({kPanel.width, kRowHeight});
    row->setBounceEnabled(true);
    row->setScrollBarEnabled(false);

    HalvoGameCommon::ParamManager::getInstance()->sheetPath = game_->variantInfo->dataSheetPath;
    float x = kMargin;
    for (const std::string& id : game_->variantInfo->gameInfo->enumerateLevelIDs()) {
        int stage = VeskUtil::stoi(id);
        if (stage < 1 || stage > game_->totalLevels) continue;
        auto* icon = make<ThinkingGameInfoPopupStageIcon>(stage);
        place(row, icon, {x + getMiddle(icon).x, kRowHeight / 2});
        whenPressed(icon, 0.9f, [this, stage] { startGame(stage); });
        stageIcons_.push_back(icon);
        x += kStageStep;
    }
    row->setInnerContainerSize({x - kStageStep + ThinkingGameInfoPopupStageIcon::kSize.width + kMargin, kRowHeight});
}

void ThinkingGameInfoPopup::addButtons()
{
    Button* start = place(content_, createStretchedButton("btn_primary_default", "btn_primary_pressed", kStartButton),
                          {kPanel.width / 2, 0});
    start->setName("start");
    place(start, createLineLabel(getAppText("[button]Start"), 96, Color::white, 0.8f * kStartButton.width),
          getMiddle(start) + Vec2(0, 6));
    whenPressed(start, 0.94f, [this] { startGame(currentLevel_); });

    Button* cross = place(this, Button::create("Menu/thinking/popup_btn_close.png"),
                          Vec2(getContentSize()) - Vec2(kCloseFromCorner, kCloseFromCorner));
    cross->setName("close");
    whenPressed(cross, 0.9f, [this] { closeByTap(); });
}

void ThinkingGameInfoPopup::whenPressed(Widget* button, float scale, std::function<void()> action)
{
    shrinkWhilePressed(button, scale, [this, action] {
        if (isShown() && !blocked_) action();
    });
}

// --- Playing

void ThinkingGameInfoPopup::refresh()
{
    const auto* manager = ThinkingManager::getInstance();
    blocked_ = false;
    currentLevel_ = manager->getMaxGameLevel(game_->gameName) + (manager->isStageAllClear(game_->gameName) ? 0 : 1);
    for (auto* icon : stageIcons_) icon->setCurrentStage(currentLevel_);

    bool isBeyondPanel = kMargin + float(currentLevel_) * kStageStep > kPanel.width;
    stageRow_->jumpToPercent(isBeyondPanel ? 100 : 0);
}

void ThinkingGameInfoPopup::startGame(int level)
{
    blocked_ = true;
    playThinkingSound("sfx_tab");
    logChoice(game_, level);
    runAfter(this, 0.3f, [this, level] { AppController::getInstance()->startThinkingGame(game_, level); });
}

void ThinkingGameInfoPopup::dismiss(bool animated)
{
    if (!isShown() || blocked_) return;
    playThinkingSound("sfx_cancel");
    ThinkingPopup::dismiss(animated);
}

// --- For developers

void ThinkingGameInfoPopup::addDebugButtons()
{
    auto add = [this](const std::string& title, Vec2 corner, Vec2 point, std::function<void()> clear) {
        whenPressed(place(content_, createDebugButton(title), corner, point), 0.9f, [clear] {
            clear();
            GameSoundManager::shared()->playButtonEffect();
        });
    };
    add("CLEAR", {40, 40}, anchor::bottomLeft, [this] { debugClearUpTo(currentLevel_); });
    add("CLEAR ALL", {kPanel.width - 40, 40}, anchor::bottomRight, [this] {
        if (!ThinkingManager::getInstance()->isStageAllClear(game_->gameName)) debugClearUpTo(game_->totalLevels);
    });
}

void ThinkingGameInfoPopup::debugClearUpTo(int last)
{
    auto* app = AppController::getInstance();
    for (int level = currentLevel_; level <= std::min(last, game_->totalLevels); ++level) {
        UserManagerCC::getInstance()->gameStarted(game_->gameName, level, app->getCurrentGameMode());
        app->cummulateNonPlayingSeconds();
        ThinkingManager::getInstance()->gameStart(game_->gameName, level);
        ThinkingManager::getInstance()->gameComplete(true);
    }
    if (onDebugClear) onDebugClear();
}
