/*
 * Draws a picture as a grid of three by three cells whose corners keep their size while the middle
 * stretches. Setting a picture stores its frame and insets and resets the node to the picture's
 * size, so a stretched size must be set afterwards. Each draw cuts both axes anew from the current
 * size. Without a picture the size is zero and nothing is drawn.
 */
#include "engine/drawing/nine_slice.h"

#include <algorithm>
#include <array>

#include "engine/drawing/renderer.h"
#include "engine/drawing/stand_in.h"

namespace engine
{

static SpriteFrame* frameOf(const std::string& file, const Rect& part)
{
    // A missing texture passes on as a null frame, which setPicture accepts.
    Texture* texture = loadPicture(file);
    if (!texture) return nullptr;
    return SpriteFrame::create(texture, part.size == Size() ? Rect({}, texture->getSize()) : part);
}

NineSlice* NineSlice::create()
{
    return make<NineSlice>();
}

NineSlice* NineSlice::create(const std::string& file, const Rect& insets, const Rect& part)
{
    return create(frameOf(file, part), insets);
}

NineSlice* NineSlice::create(SpriteFrame* frame, const Rect& insets)
{
    NineSlice* slice = create();
    slice->setPicture(frame, insets);
    return slice;
}

NineSlice* NineSlice::createCentered(const std::string& file)
{
    NineSlice* slice = create(file);
    Size size = slice->getOriginalSize();
    // The centre is known only once the picture is loaded: 100 by 60 gives the pixel at (50, 30).
    slice->setInsets({size.width / 2, size.height / 2, 1, 1});
    return slice;
}

void NineSlice::setPicture(const std::string& file, const Rect& insets, const Rect& part)
{
    setPicture(frameOf(file, part), insets);
}

void NineSlice::setPicture(SpriteFrame* frame, const Rect& insets)
{
    frame_ = frame;
    insets_ = insets;
    setContentSize(getOriginalSize());
}

Size NineSlice::getOriginalSize() const
{
    return frame_ ? frame_->getRect().size : Size();
}

namespace
{
// Where the four cuts of one axis lie, in the picture and on the stage.
struct Cuts {
    float picture[4], stage[4];

    // With size 90, from 30, length 30 and shown 200, the picture is cut at 0, 30, 60, 90 and the
    // stage at 0, 30, 170, 200.
    Cuts(float size, float from, float length, float shown)
    {
        if (length <= 0) from = length = size / 3;
        from = std::clamp(from, 0.f, size);
        float to = std::clamp(from + length, from, size);
        float borders = from + size - to;
        // Borders that don't fit shrink together: 60 in a space of 30 are halved, and the middle
        // vanishes.
        float shrink = borders > shown ? std::max(0.f, shown) / borders : 1;
        float inPicture[] = {0, from, to, size};
        float onStage[] = {0, from * shrink, shown - (size - to) * shrink, shown};
        std::copy_n(inPicture, 4, picture);
        std::copy_n(onStage, 4, stage);
    }
};
} // namespace

void NineSlice::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    if (!frame_ || !frame_->getTexture()) return;
    Size picture = getOriginalSize();
    Cuts x(picture.width, insets_.minX(), insets_.size.width, size_.width);
    Cuts y(picture.height, insets_.minY(), insets_.size.height, size_.height);

    Vertex corner = Vertex::at(0, 0, 0, 0, getShownColor());
    Vertex grid[16];
    for (int i = 0; i < 16; ++i) {
        Vec2 texel = frame_->toTexture({x.picture[i % 4], y.picture[i / 4]});
        corner.x = x.stage[i % 4];
        // Insets count from the top, the node's y from the bottom.
        corner.y = size_.height - y.stage[i / 4];
        corner.u = texel.x;
        corner.v = texel.y;
        grid[i] = corner;
    }
    // Nine cells of two triangles make 54 indices, built once for all slices. A row has four
    // points, so +4 is the point below: the cell in row 1, column 2 starts at 6 and uses 6, 7, 11
    // and 6, 11, 10.
    static const auto kIndices = [] {
        std::array<uint16_t, 54> indices{};
        size_t next = 0;
        for (int row = 0; row < 3; ++row)
            for (int column = 0; column < 3; ++column)
                for (int corner : {0, 1, 5, 0, 5, 4}) indices[next++] = uint16_t(row * 4 + column + corner);
        return indices;
    }();
    renderer.triangles(grid, kIndices, nodeToWorld, frame_->getTexture());
}

} // namespace engine
