/*
 * Draws a sprite as a fan of triangles round its middle, as wide as the percentage says. fill()
 * sets a speed, update() adds to the percentage until it reaches 100 and then unschedules itself,
 * and draw() builds the fan anew each time.
 */
#include "engine/drawing/radial_sprite.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace engine
{

RadialSprite* RadialSprite::create(const std::string& file)
{
    auto* sprite = make<RadialSprite>();
    sprite->setTexture(file);
    return sprite;
}

void RadialSprite::setPercentage(float percentage)
{
    percentage_ = std::clamp(percentage, 0.f, 100.f);
}

void RadialSprite::fill(float seconds)
{
    // With no time to fill, the picture is whole at once and the first update ends the schedule.
    percentage_ = seconds > 0 ? 0 : 100;
    perSecond_ = seconds > 0 ? 100 / seconds : 0;
    scheduleUpdate();
}

void RadialSprite::update(float seconds)
{
    setPercentage(percentage_ + perSecond_ * seconds);
    if (percentage_ >= 100) unscheduleUpdate();
}

void RadialSprite::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    if (!getTexture() || percentage_ <= 0) return;
    // Around the box of -1 to 1, one corner every quarter turn.
    float end = percentage_ / 100 * 2 * kPi;
    std::vector<Vec2> rim{{0, 1}};
    const Vec2 corners[] = {{1, 1}, {1, -1}, {-1, -1}, {-1, 1}};
    // Corner i lies at 45 + 90 * i degrees and joins once the hand has passed it.
    for (int i = 0; i < 4; ++i)
        if (end > kPi / 4 + float(i) * kPi / 2) rim.push_back(corners[i]);
    Vec2 hand(std::sin(end), std::cos(end));
    // Stretches the hand to the box's edge. At 25 percent it is (1, 0), and the rim runs (0, 1),
    // (1, 1), (1, 0).
    rim.push_back(hand / std::max(std::abs(hand.x), std::abs(hand.y)));

    SpriteFrame* frame = getSpriteFrame();
    Size size = getContentSize(), picture = frame->getRect().size;
    Vertex vertex = Vertex::at(0, 0, 0, 0, getShownColor());
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
    rim.insert(rim.begin(), Vec2());
    for (Vec2 point : rim) {
        float x = (point.x + 1) / 2, y = (point.y + 1) / 2;
        // Node points count upwards, the picture's rows downwards, hence 1 - y.
        Vec2 texel = frame->toTexture({x * picture.width, (1 - y) * picture.height});
        vertex.x = x * size.width;
        vertex.y = y * size.height;
        vertex.u = texel.x;
        vertex.v = texel.y;
        vertices.push_back(vertex);
    }
    // The middle with each two neighbours on the rim: three rim points give (0, 1, 2) and (0, 2,
    // 3).
    for (size_t i = 2; i < vertices.size(); ++i)
        for (size_t corner : {size_t(0), i - 1, i}) indices.push_back(uint16_t(corner));
    renderer.triangles(vertices, indices, nodeToWorld, getTexture());
}

} // namespace engine
