#include "games/shapes/shape_matching/card_slot_builder.h"

namespace HalvoGameCommon::ShapeMatching
{

std::vector<Vec2> CardSlotBuilder::deal(size_t sets, Size board, Size card)
{
    std::vector<Vec2> slots;
    for (float left : {0.f, board.width / 2})
        for (Vec2 point : pointsInBoundary(sets, {left, 0, board.width / 2, board.height}, card))
            slots.push_back(point);
    shuffle(slots);
    return slots;
}

std::vector<Vec2> CardSlotBuilder::pointsInBoundary(size_t count, Rect rect, Size card)
{
    constexpr int kTries = 20;
    std::vector<Vec2> candidates = candidatePointsInBoundary(count, rect, card), best;
    float widest = 0;
    for (int tries = 0; tries < kTries; ++tries) {
        shuffle(candidates);
        std::vector sample(candidates.begin(), candidates.begin() + long(count));
        float spread = 0;
        for (Vec2 a : sample)
            for (Vec2 b : sample) spread += (a - b).dot(a - b);
        if (spread < widest) continue;
        widest = spread;
        best = sample;
    }
    return best;
}

std::vector<Vec2> CardSlotBuilder::candidatePointsInBoundary(size_t count, Rect rect, Size card)
{
    constexpr float kMargin = 0.625f;
    auto [w, h] = card;
    std::vector<Vec2> points;
    for (float x = rect.minX() + kMargin * w; x < rect.maxX() - kMargin * w; x += w / 1.4f)
        for (float y = rect.minY() + kMargin * h; y < rect.maxY() - kMargin * h; y += h / 1.2f)
            points.push_back({x + randomFloat(-w / 8, w / 8), y + randomFloat(-h / 8, h / 8)});
    while (points.size() < count)
        points.push_back({randomFloat(rect.minX() + w / 2, rect.maxX() - w / 2),
                          randomFloat(rect.minY() + h / 2, rect.maxY() - h / 2)});
    return points;
}

} // namespace HalvoGameCommon::ShapeMatching
