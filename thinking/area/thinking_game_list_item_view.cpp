#include "thinking/area/thinking_game_list_item_view.h"

#include "app/vesk_game_info_cc.h"
#include "thinking/thinking_art.h"
#include "thinking/thinking_manager.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

using namespace Thinking;

static constexpr Size kBar{720, 36};
static constexpr float kRim = 8, kAfterPicture = 64, kAfterBar = 32, kTitleUp = 50, kBarDown = 55;

bool ThinkingGameListItemView::init(const VeskGameInfoCC* game, float width)
{
    if (!Widget::init()) return false;
    game_ = game;
    setName(game->gameName);
    setContentSize({width, kHeight});
    setTouchEnabled(true);

    Node* thumbnail = place(this, Sprite::create(game->thinkingThumbnail), {}, anchor::bottomLeft);
    float x = thumbnail->getContentSize().width + kAfterPicture, y = kHeight / 2;
    place(this, createLineLabel(game->title, 64, Color::white, width - x), {x, y + kTitleUp}, anchor::left);

    Node* bar = place(this, createStretched("list_level_bg", kBar), {x, y - kBarDown}, anchor::left);
    progressGauge_ = place(bar, createStretched("list_level_gauge", kBar), {kRim, kBar.height / 2}, anchor::left);
    progressLabel_ = place(this, createLineLabel("", 48, {255, 255, 255, 127}),
                           {x + kBar.width + kAfterBar, y - kBarDown}, anchor::left);
    refresh();
    return true;
}

void ThinkingGameListItemView::refresh()
{
    int cleared = ThinkingManager::getInstance()->getMaxGameLevel(game_->gameName), stages = game_->totalLevels;
    float share = stages > 0 ? std::min(1.f, float(cleared) / float(stages)) : 0;
    progressGauge_->setVisible(share > 0);
    progressGauge_->setContentSize({(kBar.width - 2 * kRim) * share, kBar.height - 2 * kRim});
    progressLabel_->changeText(std::to_string(cleared) + "/" + std::to_string(stages));
}
