#include "thinking/area/thinking_recommended_game_icon.h"

#include "app/vesk_game_info_cc.h"
#include "thinking/thinking_art.h"
#include "thinking/thinking_manager.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

using namespace Thinking;

static constexpr float kPictureY = 104, kTextY = 52, kBadgeHeight = 56, kBadgePadding = 28, kTitleWidth = 360;

bool ThinkingRecommendedGameIcon::init(const VeskGameInfoCC* game)
{
    if (!Widget::init()) return false;
    game_ = game;
    setName("gameView");
    setContentSize(kSize);
    setTouchEnabled(true);
    place(this, Sprite::create(game->thinkingThumbnail), {kSize.width / 2, kPictureY}, anchor::bottom)->setScale(0.8f);
    place(this, createLineLabel(game->title, 44, Color::white, kTitleWidth), {0, kTextY}, anchor::left);
    badge_ = place(this, createStretched("level_icn_bg", {}), {kSize.width, kTextY}, anchor::right);
    refresh();
    return true;
}

void ThinkingRecommendedGameIcon::refresh()
{
    const auto* manager = ThinkingManager::getInstance();
    int stages = game_->totalLevels;
    level_ = manager->isStageAllClear(game_->gameName) ? randomInt(stages > 21 ? stages - 20 : 1, stages)
                                                       : manager->getMaxGameLevel(game_->gameName) + 1;

    Node* text = createLineLabel("Lv." + std::to_string(level_), 32, {22, 85, 220});
    badge_->removeAllChildren();
    badge_->setContentSize({text->getContentSize().width + kBadgePadding, kBadgeHeight});
    place(badge_, text, getMiddle(badge_));
}
