/*
 * Builds a card from two layers: depth_ with side and shadow, and face_ with the block and what is
 * printed on it. init() sets the card's size from the block and centres both layers before it adds
 * text or pictures, because their positions are measured from the middle and partly from the
 * height. Numbers show text, pictures or both, according to the item's face; signs are always
 * text.
 */
#include "games/drills/equation_maker/equation_maker_object.h"

#include "gamekit/figures/places.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon::EquationMaker
{

EquationMakerObject* EquationMakerObject::create(const Item& item, Layout layout, const std::string& picture)
{
    return make<EquationMakerObject>(item, layout, picture);
}

std::string EquationMakerObject::getBlockPath(const std::string& name, Layout layout)
{
    return getImagePath("block_" + name + (layout == Layout::repeated ? "_5level.png" : ".png"));
}

bool EquationMakerObject::init(const Item& item, Layout layout, const std::string& picture)
{
    item_ = item;
    addChild(depth_ = Node::create());
    addChild(face_ = Node::create());
    for (const char* name : {"03_shadow", "02"}) addPicture(depth_, getBlockPath(name, layout), {4, 0});
    setLoose(false);
    Sprite* block = addPicture(face_, getBlockPath("01", layout), {});
    // Hidden on a fixed card, yet still created, since it gives the card its size.
    block->setVisible(item.kind != Item::Kind::fixed);
    setContentSize(block->getContentSize());
    setAnchorPoint({0.5f, 0.5f});
    depth_->setPosition(getContentSize() / 2);
    face_->setPosition(getContentSize() / 2);

    if (!item.isNumber() || item.face != Face::pictures) addText(layout);
    if (item.isNumber() && item.face == Face::pictures) setObjectCard(picture);
    if (item.isNumber() && item.face == Face::both) setObjectAndNumberCard(picture);
    return true;
}

void EquationMakerObject::setLoose(bool loose)
{
    depth_->setVisible(loose);
}

Sprite* EquationMakerObject::addPicture(Node* parent, const std::string& path, Vec2 position)
{
    auto* sprite = Sprite::create(path);
    sprite->setPosition(position);
    parent->addChild(sprite);
    return sprite;
}

void EquationMakerObject::addText(Layout layout)
{
    bool isFixed = item_.kind == Item::Kind::fixed;
    float size = isFixed ? 220 : 200;
    Vec2 position(0, 20);
    // In this layout a number moves to the lower part of its block, and a sign stands 100 left of
    // its card's middle, towards the number before it.
    if (layout == Layout::repeated) {
        size = item_.isNumber() ? 160 : 100;
        position = item_.isNumber() ? Vec2(0, -0.25f * getContentSize().height) : Vec2(-100, 20);
    }
    auto* label = HalvoGameLabel::create(getText(item_.value), size, ParamManager::getInstance()->fontPath,
                                         isFixed ? Color::white : kInk);
    label->setPosition(position);
    face_->addChild(label);
}

// In centred rows from the bottom up
static std::vector<Vec2> stack(int count, int inRow, Size cell)
{
    auto places = placeInRows(count, {.step = cell, .length = inRow, .centersShortRow = true});
    // Turning y round makes the first row the lowest; a short last row ends up on top.
    for (Vec2& place : places) place.y = -place.y;
    return places;
}

// As on a die, from seven on in threes and from 16 on in fives; too many for the block get smaller.
void EquationMakerObject::setObjectCard(const std::string& picture)
{
    constexpr float kMostRows = 4.2f, kInFives = 0.75f;
    std::string path = getImagePath("counting_" + picture + "_normal.png");
    int count = item_.value, inRow = count <= 3 ? 1 : count <= 6 ? 2 : count <= 15 ? 3 : 5;
    // From seven to 15 the rows are limited to the height of 4.2 full ones: 15 in threes make five
    // rows, so the scale is 4.2 / 5 = 0.84. The inner max keeps a count of 0 from dividing by
    // zero.
    float scale = inRow == 5 ? kInFives : std::min(1.f, kMostRows / float(std::max(1, (count + inRow - 1) / inRow)));
    Size cell = Sprite::create(path)->getContentSize() * (count == 5 ? 1.5f : 1.1f * scale);
    auto places = stack(count == 5 ? 4 : count, inRow, cell);
    // Five is four in two rows of two, set wider apart, and this one at the origin between them.
    if (count == 5) places.emplace_back();
    for (Vec2 place : places) addPicture(face_, path, place + Vec2(0, 10))->setScale(scale);
}

void EquationMakerObject::fillBowl(const std::string& path, Vec2 middle, float height)
{
    constexpr float kWater = 206;
    // Up to 15 go five to a row, 206 / 5 = 41.2 apart; more go six to a row, about 34.3 apart. The
    // scale makes a picture's height 95% of that step.
    int inRow = item_.value <= 15 ? 5 : 6;
    float step = kWater / float(inRow);
    for (Vec2 place : stack(item_.value, inRow, {step, step}))
        addPicture(face_, path, middle + place)->setScale(0.95f * step / height);
}

void EquationMakerObject::setObjectAndNumberCard(const std::string& picture)
{
    constexpr Vec2 kScale{0.8f, 0.85f};
    constexpr float kWaterBelowMiddle = 20;
    // Raised by 15% of the height, away from a number printed in the lower part.
    Vec2 middle(0, 0.15f * getContentSize().height);
    std::string path = getImagePath("eq_" + picture + ".png");
    Size size = Sprite::create(path)->getContentSize();
    // More than ten become small pictures in a bowl; fewer stand in one column up to five and in
    // two above that.
    if (item_.value > 10) {
        addPicture(face_, getImagePath("eq_" + picture + "_bowl.png"), middle);
        return fillBowl(path, middle - Vec2(0, kWaterBelowMiddle), size.height);
    }
    // The cell is as high as the scaled picture, so rows touch, and 1.2 times as wide, so columns
    // don't.
    for (Vec2 place :
         stack(item_.value, item_.value <= 5 ? 1 : 2, {size.width * kScale.x * 1.2f, size.height * kScale.y}))
        addPicture(face_, path, middle + place)->setScale(kScale.x, kScale.y);
}

} // namespace HalvoGameCommon::EquationMaker
