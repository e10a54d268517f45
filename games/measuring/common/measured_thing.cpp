#include "games/measuring/common/measured_thing.h"

#include "gamekit/halvo_game_scene.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

static Node* createHolder(Node* picture, Size size)
{
    auto* thing = Node::create();
    thing->setContentSize(size);
    place(thing, picture, getMiddle(thing));
    return thing;
}

static Node* stretch(const ThingLook& look, float span, bool horizontal)
{
    auto* picture = NineSlice::createCentered(getImagePath(look.picture + ".png"));
    Size size = look.thickness > 0 ? Size(look.thickness, look.thickness) : picture->getOriginalSize();
    (horizontal ? size.width : size.height) = span;
    picture->setContentSize(size);
    return createHolder(picture, size);
}

static Node* scale(const ThingLook& look, float span, bool horizontal)
{
    auto* picture = Sprite::create(getImagePath(look.picture + ".png"));
    Size own = picture->getContentSize();
    bool turned = !horizontal && look.drawing == ThingLook::scaled;
    picture->setScale(span / (horizontal || turned ? own.width : own.height));
    if (turned) picture->setRotation(90);
    return createHolder(picture, picture->getBoundingBox().size);
}

static Node* piece(const ThingLook& look, float span, bool horizontal)
{
    const Vec2 along = horizontal ? Vec2(1, 0) : Vec2(0, 1), across = Vec2(1, 1) - along;
    auto load = [&](const char* part) {
        return Sprite::create(getImagePath(look.picture + "_flexible_" + part + ".png"));
    };
    auto getLength = [&](const Node* node) { return along.dot(node->getContentSize()); };

    Sprite *first = load(horizontal ? "left" : "bottom"), *last = load(horizontal ? "right" : "top");
    float thickness = across.dot(first->getContentSize()), end = span - getLength(last);
    auto* thing = Node::create();
    thing->setContentSize(Size(along * span + across * thickness));
    auto lay = [&](Node* part, float from) { place(thing, part, along * from + across * thickness / 2, across / 2); };
    for (float from = getLength(first); from < end;) {
        Sprite* middle = load("middle");
        float length = look.drawing == ThingLook::tiled ? getLength(middle) : end - from;
        Vec2 factors = across + along * length / getLength(middle);
        middle->setScale(factors.x, factors.y);
        lay(middle, from);
        from = look.drawing == ThingLook::tiled ? from + length : end;
    }
    lay(first, 0);
    lay(last, end); // over what the last tile has too much
    return thing;
}

Node* createThing(const ThingLook& look, float length, bool horizontal)
{
    float span = look.startMargin + length + look.endMargin;
    switch (look.drawing) {
    case ThingLook::stretched:
        return stretch(look, span, horizontal);
    case ThingLook::scaled:
    case ThingLook::round:
        return scale(look, span, horizontal);
    default:
        return piece(look, span, horizontal);
    }
}

NineSlice* createEndLine()
{
    return NineSlice::createCentered(getImagePath("ruler_image_line_endline.png"));
}

NineSlice* createEndLine(float length)
{
    NineSlice* line = createEndLine();
    line->setContentSize({length, line->getOriginalSize().height});
    return line;
}

} // namespace HalvoGameCommon
