/*
 * Shows one block as a frame with a recoloured shape on it, and plays its reactions to a tap.
 * Frame and shape sit in container_, so fading shrinks them together and leaves the position and
 * scale of the block itself alone.
 */
#include "games/shapes/falling_shapes/falling_shapes.h"

#include "gamekit/stagecraft.h"
#include "games/shapes/falling_shapes/color_ramp.h"

namespace HalvoGameCommon::FallingShapes
{

using namespace Stagecraft;

FallingShapes* FallingShapes::create(const ShapeLook& look, float scale)
{
    return make<FallingShapes>(look, scale);
}

bool FallingShapes::init(const ShapeLook& look, float scale)
{
    if (!VeskControl::init()) return false;
    look_ = look;
    // The frame is never scaled, so a scaled board needs a picture drawn at its final size. Only
    // the shape takes the scale.
    std::string cells = scale == 1 ? std::to_string(look.width()) + "_" + std::to_string(look.height()) : "1_5_1_5";
    auto* frame = Sprite::create(getImagePath("fallingshapes_block_" + cells + ".png"));
    auto* shape = getConvertedSprite(getImagePath(look.getPictureName(randomInt(1, look.countVariants()))), look.color);
    shape->setScale(scale);

    setContentSize(frame->getContentSize());
    container_ = place(this, Node::create(), getMiddle(this));
    container_->setContentSize(getContentSize());
    container_->setCascadeOpacity(true);
    place(container_, frame, getMiddle(this));
    place(container_, shape, getMiddle(this));
    return true;
}

void FallingShapes::wiggle()
{
    playEffect("glass_shaking.mp3");
    // Equal steps right and left bring the block back to where it was.
    auto step = [](float x) { return ease::elasticIn(act::moveBy(0.05f, {x, 0})); };
    runAction(act::repeat(act::sequence({step(4), step(-4)}), 4));
}

void FallingShapes::fadeout(std::function<void()> gone)
{
    auto click = [] { playEffect("fallingshapes_click.mp3"); };
    // Set at once and not cleared afterwards, so further taps on a vanishing block don't count.
    isBusy = true;
    click();
    runSteps(container_, {act::scaleTo(0.1f, 0.2f), act::fadeOut(0.1f), act::call(click), act::delay(0.1f),
                          act::call([this, gone = std::move(gone)] {
                              // Hidden before gone runs, because the scene then looks for answers
                              // among the visible blocks.
                              setVisible(false);
                              gone();
                          })});
}

} // namespace HalvoGameCommon::FallingShapes
