#include "thinking/area/thinking_game_type_icon.h"

#include "thinking/thinking_art.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

using namespace Thinking;

static constexpr float kBarHeight = 140, kFontSize = 40, kTextMargin = 80, kNameY = 74, kCharacterUp = 40, kSinks = 8;
static constexpr Color kInk = palette::ink, kSelectedInk{20, 98, 255};

// What is added to it goes down with the button.
static Node* addFace(Button* button)
{
    Node* face = place(button, Node::create(), {});
    button->setTouchEventListener([face](Widget* sender, TouchEvent event) {
        bool isDown = event == TouchEvent::began || (event == TouchEvent::moved && sender->isHighlighted());
        face->setPositionY(isDown ? -kSinks : 0);
    });
    return face;
}

bool ThinkingGameTypeIcon::init(ThinkingGameType type, Size size, std::function<void()> action)
{
    int group = int(type) + 1;
    setContentSize(size);
    setName("category" + std::to_string(group));
    auto createName = [&] {
        return createLineLabel(getCategoryName(group), kFontSize, kInk, size.width - kTextMargin);
    };

    tile_ = place(this, createStretchedButton("menu_block_active", "menu_l_block_pressed", size), getMiddle(this));
    Node* face = addFace(tile_);
    place(face, createSkeleton("think_bt_character_" + std::to_string(group), "think_bt_character"),
          getMiddle(tile_) + Vec2(0, kCharacterUp))
        ->setAnimation(0, "idle", true);
    place(face, createName(), {size.width / 2, kNameY});

    bar_ = place(this, createStretchedButton("menu_block_normal", "menu_block_pressed", {size.width, kBarHeight}),
                 {size.width / 2, 0}, anchor::bottom);
    bar_->setName("bar" + std::to_string(group));
    barLabel_ = place(addFace(bar_), createName(), getMiddle(bar_) + Vec2(0, kSinks / 2));

    for (Button* button : {tile_, bar_}) button->setClickListener([action](Widget*) { action(); });
    setIconSize(IconSize::full);
    return true;
}

void ThinkingGameTypeIcon::setSelected(bool selected)
{
    if (selected) setIconSize(IconSize::compact);
    barLabel_->setTextColor(selected ? kSelectedInk : kInk);
    bar_->loadTextureNormal(selected ? "Menu/thinking/menu_block_active.png" : "Menu/thinking/menu_block_normal.png");
}

void ThinkingGameTypeIcon::setIconSize(IconSize size)
{
    bar_->setVisible(size == IconSize::compact);
    tile_->setVisible(size == IconSize::full);
}
