/*
 * Scatters card positions over the board, the same number in its left and right halves. Each half
 * is split into cells of at least card size where possible, with one random point in each, and the
 * most widely spread of several random samples is kept.
 */
#include "games/shapes/shape_matching/card_slot_builder.h"

#include <algorithm>

namespace HalvoGameCommon::ShapeMatching
{

std::vector<Vec2> CardSlotBuilder::deal(size_t sets, Size board, Size card)
{
    std::vector<Vec2> slots;
    for (float left : {0.f, board.width / 2})
        for (Vec2 point : pointsInBoundary(sets, {left, 0, board.width / 2, board.height}, card))
            slots.push_back(point);
    // Without this, the first half of the slots would all lie on the left.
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
        // Sums the squared distances between all points, counting each pair twice, which doesn't
        // affect the comparison.
        for (Vec2 a : sample)
            for (Vec2 b : sample) spread += (a - b).dot(a - b);
        // An equal spread is accepted, so a single card, whose spread is 0, still gets a place.
        if (spread < widest) continue;
        widest = spread;
        best = sample;
    }
    return best;
}

std::vector<Vec2> CardSlotBuilder::candidatePointsInBoundary(size_t count, Rect rect, Size card)
{
    // The shift is limited to the cell's spare room: a card 100 wide in a cell 120 wide moves at
    // most 10 either way.
    auto strew = [&](Rect cell) {
        return cell.center() + Vec2(randomFloat(-0.5f, 0.5f) * (cell.size.width - card.width),
                                    randomFloat(-0.5f, 0.5f) * (cell.size.height - card.height));
    };
    const int columns = std::max(1, int(rect.size.width / card.width)),
              rows = std::max(1, int(rect.size.height / card.height));
    const Size cell{rect.size.width / float(columns), rect.size.height / float(rows)};
    // If there are fewer cells than cards, further points from the whole area make up the number
    // that the sample needs.
    std::vector<Vec2> points;
    for (int i = 0; i < columns * rows; ++i)
        points.push_back(strew({rect.minX() + float(i % columns) * cell.width,
                                rect.minY() + float(i / columns) * cell.height, cell.width, cell.height}));
    while (points.size() < count) points.push_back(strew(rect));
    return points;
}

} // namespace HalvoGameCommon::ShapeMatching
