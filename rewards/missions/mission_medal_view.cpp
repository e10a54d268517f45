#include "rewards/missions/mission_medal_view.h"

#include "engine/drawing/clipping_node.h"
#include "foundation/format_text.h"
#include "ui/pie_progress_view.h"
#include "ui/place.h"

bool MissionMedalView::init(bool full, int slot)
{
    setContentSize({kSide, kSide});
    setCascadeOpacity(true);
    Node* body = place(this, Sprite::create("missions/mission_image_list_medal_body.png"), {0, kSide}, anchor::topLeft);
    body->setCascadeOpacity(true);

    Node* holder = body;
    if (!full) {
        hiddenSector_ = DrawNode::create();
        auto* pie = place(body, ClippingNode::create(hiddenSector_), {}, anchor::bottomLeft);
        pie->setInverted(true);
        pie->setCascadeOpacity(true);
        holder = pie;
        setProgress(0);
    }
    place(holder, Sprite::create(formatText("missions/mission_image_list_medal_%d.png", slot + 1)), getMiddle(body));
    return true;
}

void MissionMedalView::setProgress(float share)
{
    constexpr Vec2 kCenter{kSide / 2 - 12, kSide / 2};
    if (!hiddenSector_) return;
    progress_ = share;
    hiddenSector_->clear();
    PieProgressView::drawSector(hiddenSector_, kCenter, kSide / 3, -360 * (1 - share), Color::white);
}
