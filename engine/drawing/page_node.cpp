/*
 * Turns its children away like a sheet of paper. Until a turn starts, they are drawn as usual;
 * turn resets the clock and update advances it. The first visit of a turn copies the children into
 * a texture, and from then on only this copy is drawn, curled, so later changes to them don't
 * show. Once the time is up, nothing is drawn.
 */
#include "engine/drawing/page_node.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/director.h"

namespace engine
{

PageNode* PageNode::create()
{
    return make<PageNode>();
}

void PageNode::turn(float duration)
{
    // Kept above zero, because visit takes a duration of zero for no turn at all.
    duration_ = std::max(duration, 0.001f);
    elapsed_ = 0;
    copy_ = nullptr;
    scheduleUpdate();
}

void PageNode::update(float seconds)
{
    elapsed_ += seconds;
}

void PageNode::visit(Renderer& renderer, const Affine& parentToWorld)
{
    if (duration_ <= 0) return Node::visit(renderer, parentToWorld);
    Affine toWorld;
    if (elapsed_ >= duration_ || !beginVisit(renderer, parentToWorld, toWorld)) return;
    if (!copy_) copySheet(renderer, toWorld);
    if (copy_) drawCurled(renderer);
}

void PageNode::copySheet(Renderer& renderer, const Affine& toWorld)
{
    Size window = Director::getInstance()->getWinSize();
    // As large as the window, so that world positions serve as places in the copy, too.
    copy_ = RenderTexture::create(int(std::ceil(window.width)), int(std::ceil(window.height)));
    if (!copy_) return;
    copy_->begin();
    bool first = true;
    for (auto& child : getChildren()) {
        child->visit(renderer, toWorld);
        Rect box = toWorld.bounds(child->getBoundingBox());
        // The first box replaces the bounds left by an earlier turn.
        sheet_ = first ? box : sheet_.unite(box);
        first = false;
    }
    copy_->end();
}

// The sheet rolls over a cylinder that moves across it.
void PageNode::drawCurled(Renderer& renderer) const
{
    constexpr int kCells = 40;
    const Vec2 ahead = Vec2(1, -0.35f).normalized(); // from the fold to the corner that lifts first
    float radius = sheet_.size.width / 12;
    // The direction points right and down, so the top left and bottom right corners are its
    // extremes. With these at 0 and 100, the fold runs from 100 through 0 to -100.
    float nearest = Vec2(sheet_.minX(), sheet_.maxY()).dot(ahead),
          farthest = Vec2(sheet_.maxX(), sheet_.minY()).dot(ahead);
    // At the end even the first corner has left the sheet's place.
    float fold = farthest + (nearest - farthest) * 2 * (elapsed_ / duration_);

    auto flatPlace = [&](int column, int row) {
        return sheet_.origin + Vec2(sheet_.size.width * float(column), sheet_.size.height * float(row)) / kCells;
    };
    auto beyondFold = [&](Vec2 flat) { return flat.dot(ahead) - fold; };

    std::vector<Vertex> vertices;
    Texture* texture = copy_->getSprite()->getTexture();
    Size whole = texture->getSize();
    for (int i = 0; i < (kCells + 1) * (kCells + 1); ++i) {
        Vec2 flat = flatPlace(i % (kCells + 1), i / (kCells + 1));
        float beyond = beyondFold(flat), angle = std::clamp(beyond / radius, 0.f, kPi);
        // Flat before the fold, then round half the cylinder, then flat again going back. With
        // radius 10, 5 beyond the fold lands at 4.8, 31.4 at 0 and 51.4 at -20.
        float rolled = beyond <= 0 ? beyond : radius * std::sin(angle) - std::max(0.f, beyond - kPi * radius);
        Vec2 place = flat + ahead * (rolled - beyond);
        // Full light on the flat part, 193 where the sheet stands upright, about 210 on its back.
        int light = int(255 - 45 * std::sin(angle / 2) - 30 * std::sin(angle));
        vertices.push_back(
            Vertex::at(place.x, place.y, flat.x / whole.width, flat.y / whole.height, {light, light, light}));
    }
    // What has rolled farther lies on top.
    std::vector<std::pair<float, uint16_t>> cells;
    for (int row = 0; row < kCells; ++row)
        for (int column = 0; column < kCells; ++column)
            cells.emplace_back(beyondFold(flatPlace(column, row)), uint16_t(row * (kCells + 1) + column));
    // Triangles are painted in this order, which stands in for a depth test.
    std::sort(cells.begin(), cells.end());
    std::vector<uint16_t> indices;
    for (auto& [beyond, first] : cells)
        for (int corner : {0, 1, kCells + 2, 0, kCells + 2, kCells + 1}) indices.push_back(uint16_t(first + corner));
    renderer.triangles(vertices, indices, {}, texture);
}

} // namespace engine
