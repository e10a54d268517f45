/*
 * Builds a number tile from two slabs of the same picture, a darker one behind and a lighter one
 * in front, with the number on top. The type picks the colours and the pulse runs on the front
 * slab alone.
 */
#include "games/columns/stacked_subtraction1/subtraction1_block.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon::StackedOperation
{

// Indexed by BlockType, so the rows must keep the order of that enum.
static constexpr struct {
    Color face, shade, focus;
} kColors[] = {
    {{54, 168, 255}, {76, 116, 174}, {92, 229, 255}},
    {{0, 147, 250}, {0, 103, 175}, {0, 233, 254}},
    {{255, 112, 181}, {179, 93, 127}, {255, 194, 218}},
    {{246, 118, 123}, {173, 83, 86}, {252, 200, 209}},
};
static constexpr Size kFace{226, 226}, kShade{226, 250};
static constexpr float kFaceY = 139, kLabelY = 147, kFontSize = 160;

bool Subtraction1Block::init(int number, BlockType type)
{
    setContentSize(kSize);
    setAnchorPoint({0.5f, 0.5f});
    setCascadeOpacity(true);
    auto addSlab = [this](Size size, float y) {
        auto* slab = NineSlice::createCentered(getImagePath("img_block.png"));
        slab->setContentSize(size);
        slab->setPosition(kSize.width / 2, y);
        addChild(slab);
        return slab;
    };
    // The shade goes in first to lie behind. It spans y 0 to 250 and the face 26 to 252, so a
    // strip of 26 shows below the face.
    shade_ = addSlab(kShade, kShade.height / 2);
    face_ = addSlab(kFace, kFaceY);
    label_ = HalvoGameLabel::create("", kFontSize, ParamManager::getInstance()->fontPath, Color::white, kFace);
    label_->setPosition(kSize.width / 2, kLabelY);
    addChild(label_);
    // Both setters write to the slabs and the label, which must exist by now.
    setBlockType(type);
    setNum(number);
    return true;
}

void Subtraction1Block::setBlockType(BlockType type)
{
    type_ = type;
    face_->setColor(kColors[size_t(type)].face);
    shade_->setColor(kColors[size_t(type)].shade);
}

void Subtraction1Block::setNum(int number)
{
    number_ = number;
    label_->setString(std::to_string(number));
}

void Subtraction1Block::setPulsing(bool on)
{
    const auto& colors = kColors[size_t(type_)];
    // A pulse may be stopped halfway through a tint, so the face gets its plain colour back before
    // a new pulse starts or the tile rests.
    face_->stopAllActions();
    face_->setColor(colors.face);
    if (!on) return;
    face_->runAction(act::repeatForever(
        act::sequence({ease::sineOut(act::tintTo(0.5f, colors.focus)), ease::sineIn(act::tintTo(0.5f, colors.face))})));
}

} // namespace HalvoGameCommon::StackedOperation
