/*
 * Builds a shape that can show as a coloured picture or as a dark silhouette, and joins several
 * into one hanging group. The scene uses the same type for shapes and shadows, and turnOn gives a
 * shadow the colours of its shape. For arrange, the slot of each shape must be set first, as the
 * slots decide which parts meet.
 */
#include "games/prototypes/shadow_box/sb_shape_object.h"

#include "foundation/vesk_util.h"
#include "games/prototypes/shadow_box/sb_problem_bank.h"

namespace ShadowBox
{

static const char* const kColoredParts[] = {"sprite", "sprite_1"};

bool SBShapeObject::init(const std::string& name)
{
    // The scene matches shapes and shadows by this name.
    setName(name);
    if (!EditorFigure::init(kFolder + "Objects/" + name)) return false;
    VeskUtil::setCascadeOpacityEnabledAll(this);
    return true;
}

void SBShapeObject::tint(size_t place)
{
    constexpr int kUncolored = 999;
    constexpr Color kTints[] = {{252, 155, 35}, {98, 222, 73},  {38, 168, 224},
                                {240, 96, 166}, {252, 110, 86}, {143, 68, 243}};
    // Pictures with another tag keep their own colours.
    if (getPicture()->getTag() != kUncolored) return;
    // The six tints repeat: place 7 gets 7 % 6 = 1, the second one.
    for (const char* part : kColoredParts) getPart(part)->setColor(kTints[place % std::size(kTints)]);
}

void SBShapeObject::showColors(bool shown)
{
    for (const char* part : kColoredParts) getPart(part)->setVisible(shown);
    getPart("spriteSilhouette")->setVisible(!shown);
    showClip(false);
}

void SBShapeObject::showAsShadow()
{
    showColors(false);
}

void SBShapeObject::turnOn(const SBShapeObject* like)
{
    showColors(true);
    for (const char* part : kColoredParts) getPart(part)->setColor(like->getPart(part)->getColor());
}

void SBShapeObject::drawThread(float length)
{
    auto* thread = DrawNode::create();
    // Runs from the hole straight up in the shape's own coordinates. The depth of -1 puts it
    // behind the picture, and hideThread finds it by its name.
    thread->drawLine(getPart("nodeHole")->getPosition(), {0, length}, Color::black);
    addChild(thread, -1, "thread");
}

void SBShapeObject::hideThread()
{
    removeChildByName("thread");
}

static std::string getOpposite(const std::string& slot)
{
    static const std::string slots[] = {"nodeRT",  "nodeLB",     "nodeRB",   "nodeLT",
                                        "nodeTOP", "nodeBOTTOM", "nodeLEFT", "nodeRIGHT"};
    // Opposites are neighbours, so flipping the lowest bit swaps them: nodeTOP at 4 gives
    // nodeBOTTOM at 5. The slot must be in the list. kCenter isn't, and arrange handles it before
    // calling this.
    return slots[(std::ranges::find(slots, slot) - slots) ^ 1];
}

void SBShapeObject::arrange(const std::vector<SBShapeObject*>& shapes, Vec2 point)
{
    auto hang = [](SBShapeObject* shape, Vec2 at) {
        // A move still under way would carry the shape off again.
        shape->stopAllActions();
        shape->setPosition(shape->slot == kCenter ? at : at - shape->getPart(getOpposite(shape->slot))->getPosition());
    };
    auto centre = std::ranges::find(shapes, kCenter, &SBShapeObject::slot);
    // Needs at least one shape. Without a centre, the first is the base: in a row of two, the left
    // one's nodeRIGHT lands on the point, and the right one's nodeLEFT joins it there.
    SBShapeObject* base = centre == shapes.end() ? shapes.front() : *centre;
    hang(base, point);
    // The base is hung by now, and the others take their places from its position.
    for (SBShapeObject* shape : shapes)
        if (shape != base) hang(shape, base->getPosition() + base->getPart(shape->slot)->getPosition());
}

} // namespace ShadowBox
