#include "games/number/common/board_piece.h"

#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace NumberGames
{

static constexpr float kFontSize = 75, kLift = 8;
static constexpr Vec2 kBelowTheCell{0, -20}; // the pictures hold a block's side too
static constexpr Color kInk{240, 240, 213}, kInkEdge{60, 35, 10, 170};

bool BoardPiece::init(const Shape& shape, Numbering numbering, Color color)
{
    shape_ = shape;
    for (Node** layer : {&shadows_, &sides_, &faces_}) addChild(*layer = Node::create());

    Cell anchorCell = getAnchorCell(shape);
    Rect box;
    for (Cell cell : shape) {
        Vec2 corner = Vec2(float(cell.column - anchorCell.column), float(anchorCell.row - cell.row)) * kCell;
        auto addPicture = [&](Node* layer, const std::string& name, int z) {
            return place(layer, Sprite::create("NumberBoards/block_" + name + ".png"), corner + kBelowTheCell,
                         anchor::bottomLeft, z);
        };
        addPicture(shadows_, "shadow", 0);
        addPicture(sides_, "depth", 0)->setColor(color);
        addPicture(faces_, "surface", 0)->setColor(color);
        addPicture(faces_, "texture", 1);

        auto* label = VeskLabel::createLabel(std::to_string(numbering(cell)), kFontSize, {},
                                             VeskFontManager::getInstance()->getVeskFontName(), kInk);
        label->setOutline(kInkEdge, 4);
        label->setScale(std::min(1.f, 0.9f * kCell / label->getContentSize().width));
        place(faces_, label, corner + Vec2(kCell, kCell) / 2, anchor::middle, 2);
        box = box.unite({corner, {kCell, kCell}});
    }
    setContentSize(box.size);
    return Draggable::init();
}

void BoardPiece::lieAt(Vec2 home, float scale)
{
    home_ = home;
    homeScale_ = scale;
    setPosition(home);
    setScale(scale);
}

void BoardPiece::setPicked(bool lifted)
{
    float lift = lifted ? kLift : 0;
    shadows_->setPosition(lift, -lift);
    sides_->setPosition(0, lift);
    faces_->setPosition(0, lift);
}

void BoardPiece::resizeInHand(float scale)
{
    setPosition(getPosition() + getGrip() * (getScale() - scale));
    setScale(scale);
}

void BoardPiece::snapTo(Vec2 position)
{
    letGo();
    setPicked(false);
    placed_ = true;
    setPosition(position);
    shadows_->setVisible(false);
    sides_->setVisible(false);
}

void BoardPiece::glideHome()
{
    setPicked(false);
    runAction(act::spawn({act::moveTo(0.3f, home_), act::scaleTo(0.3f, homeScale_)}));
}

} // namespace NumberGames
