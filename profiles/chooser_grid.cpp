#include "profiles/chooser_grid.h"

#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/text/vesk_label.h"

ChooserGrid* ChooserGrid::create(Size size, const Cells& cells, const std::vector<Node*>& items)
{
    return make<ChooserGrid>(size, cells, items);
}

bool ChooserGrid::init(Size size, const Cells& cells, const std::vector<Node*>& items)
{
    if (!ScrollView::init()) return false;
    setName("grid");
    setScrollBarAutoHide(false); // whole rows may fill the view, and nothing else would tell of more
    setContentSize(size);
    int rows = (int(items.size()) + cells.columns - 1) / cells.columns;
    setInnerContainerSize({size.width, cells.first.y + float(rows) * cells.pitch.height + cells.foot});
    for (int i = 0; Node * item : items) {
        item->setAnchorPoint({0, 1});
        addFromTop(item, cells.first + Vec2(float(i % cells.columns) * cells.pitch.width,
                                            float(i / cells.columns) * cells.pitch.height));
        ++i;
    }
    return true;
}

void ChooserGrid::addFromTop(Node* node, Vec2 place)
{
    node->setPosition(place.x, getInnerContainerSize().height - place.y);
    addChild(node);
}

VeskPushButton* ChooserGrid::createButton(const std::string& name, float width, bool large, bool current,
                                          std::function<void()> whenTapped)
{
    Size size{width, large ? 170.f : 118.f};
    std::string picture = large ? "ui/button10" : "ui/button9";
    VeskPushButton::Property style;
    style.normalImage = picture + (current ? ".png" : "d.png");
    if (current) style.activeImage = picture + "_pressed.png";
    style.pressDepth = 0;
    style.swallowTouches = false;
    auto* button = VeskPushButton::create();
    button->drawWithProperty("", style, [tapped = std::move(whenTapped)](auto) { tapped(); });
    button->setPreferedSize(size);

    auto* title = VeskLabel::createLabelToFitWidth(name, large ? 70 : 48, {width * style.titleWidthRatio, 0},
                                                   VeskFontManager::getInstance()->getVeskFontName(),
                                                   current ? palette::ink : palette::yellow);
    title->setPosition(Vec2(size) / 2);
    button->addChild(title);
    return button;
}

Sprite* ChooserGrid::createCheckMark(bool large)
{
    auto* mark = Sprite::create(large ? "ui/check.png" : "ui/check_small.png");
    mark->setName("current");
    return mark;
}
