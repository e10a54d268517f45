#include "games/counting/domino_math/zoduzo_vizi_object.h"

#include "gamekit/figures/places.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::ZoduzoVizi
{

using namespace Stagecraft;

constexpr float kFaceRaised = 12, kPipStep = 50, kTallyStep = 40;

bool ZoduzoViziObject::init(Marks marks, Shape shape, Domino values)
{
    constexpr struct {
        const char *side, *face;
    } kPictures[] = {{"findnmake_domino_depth.png", "findnmake_block.png"},
                     {"findnmake_domino_half_depth.png", "findnmake_domino_half.png"},
                     {"image-block-depth-small-single.png", "image-block-top-small-single.png"}};
    domino = values;
    Sprite* side = addSprite(this, kPictures[int(shape)].side, {}, anchor::bottomLeft);
    setContentSize(side->getContentSize());
    addSprite(this, kPictures[int(shape)].face, getMiddle(this));

    Vec2 middle = getMiddle(this) + Vec2(0, kFaceRaised);
    Vec2 toHalf{0, shape == Shape::whole ? getContentSize().height / 4 : 0};
    auto addMarks = marks == Marks::pips ? &ZoduzoViziObject::addPips : &ZoduzoViziObject::addTallies;
    (this->*addMarks)(domino.up, middle + toHalf);
    (this->*addMarks)(domino.down, middle - toHalf);
    return true;
}

void ZoduzoViziObject::addPips(int count, Vec2 middle)
{
    constexpr Vec2 kPairs[] = {{1, 1}, {1, -1}, {1, 0}};
    for (int pair = 0; pair < std::min(count / 2, 3); ++pair)
        for (float side : {-kPipStep, kPipStep})
            addSprite(this, "findnmake_domino_dot.png", middle + kPairs[pair] * side);
    if (count % 2 == 1) addSprite(this, "findnmake_domino_dot.png", middle);
}

void ZoduzoViziObject::addTallies(int count, Vec2 middle)
{
    int strokes = std::min(count, 4);
    for (int i = 0; i < strokes; ++i)
        addSprite(this, "findnmake_tally_1.png", middle + Vec2(spread(i, strokes, kTallyStep), 0));
    if (count == 5) addSprite(this, "findnmake_tally_2.png", middle);
}

bool ZoduzoViziObject::isTouchedIn(Vec2 point) const
{
    return !isMatched && Rect(home - getMiddle(this), getContentSize()).contains(point);
}

} // namespace HalvoGameCommon::ZoduzoVizi
