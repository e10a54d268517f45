/*
 * Keeps a set of piece nodes in step with a PizzaCuts. show copies the new state, drops the pieces
 * whose ids are gone, makes those that are new and lays them all out; pieces that stay keep their
 * nodes. getLineX reads positions that this layout has set, so its results hold only until the
 * next call of show.
 */
#include "games/stage/fraction_pizza/pizza.h"

namespace HalvoGameCommon::FractionPizza
{

static constexpr float kOutwardShift = 8, kStripGap = 8;

bool Pizza::init(const Problem& problem, const PizzaCuts& cuts)
{
    std::string name = std::string("pizza_") + getShapeName(problem.shape) + std::to_string(problem.variant) + ".png";
    whole_ = Image::load(getImagePath_ui(name));
    // If the picture can't be loaded, a blank one of 700 by 700 gives the pieces something to copy
    // from.
    if (!whole_) whole_ = Image::create(int(2 * kPizzaRadius), int(2 * kPizzaRadius));
    firstCut_ = addGroup(this, {}, {}, anchor::middle, 1);
    show(cuts);
    return true;
}

void Pizza::show(const PizzaCuts& cuts)
{
    cuts_ = cuts;
    std::erase_if(pieces_, [&](PizzaPiece* piece) {
        bool isGone = std::ranges::count(cuts.getPieces(), piece->getId()) == 0;
        if (isGone) piece->removeFromParent();
        return isGone;
    });
    for (const std::string& id : cuts.getPieces())
        if (std::ranges::count(pieces_, id, &PizzaPiece::getId) == 0)
            pieces_.push_back(place(this, make<PizzaPiece>(cuts, id, whole_.get()), {}));
    arrange();

    firstCut_->removeAllChildren();
    // A lone cut leaves the pizza in one piece, so only this picture shows it. With 0 the group
    // stays empty.
    if (int line = cuts.getOpenedLine())
        addPicture(firstCut_, "cut_line.png", {}, anchor::bottom)->setRotation(cuts.getLineAngle(line));
}

// Strips side by side; of the others the lower ones in front.
void Pizza::arrange()
{
    auto sorted = pieces_;
    if (cuts_.getShape() == Shape::rectangle) {
        // Slices are single digits, so the order of the ids as text is that from left to right.
        std::ranges::sort(sorted, {}, &PizzaPiece::getId);
        // Centres the row with its gaps: three strips start at -(720 + 2 * 8) / 2 = -368.
        float x = -(kRectangleSize.width + kStripGap * float(sorted.size() - 1)) / 2;
        for (PizzaPiece* strip : sorted) {
            strip->setPosition(x + getMiddle(strip).x, 0);
            x += strip->getContentSize().width + kStripGap;
        }
        return;
    }
    // The highest comes first and gets z 0; the lowest gets the largest z.
    std::ranges::sort(sorted, {}, [](PizzaPiece* piece) { return -piece->getOutward().y; });
    int z = 0;
    for (PizzaPiece* piece : sorted) {
        piece->setPosition(piece->getOutward() * kOutwardShift);
        piece->setLocalZOrder(piece->zIndex = z++);
    }
}

float Pizza::getLineX(int line) const
{
    float slice = kRectangleSize.width / float(cuts_.getSliceCount());
    auto holder = std::ranges::find_if(pieces_, [line](PizzaPiece* piece) {
        return piece->getId().empty() || piece->getId().find(char('0' + line)) != std::string::npos;
    });
    return (*holder)->getBoundingBox().minX() + slice * float(line - getFirstSlice((*holder)->getId()));
}

void Pizza::makeAreaLines(Node* area, Color color) const
{
    Vec2 middle = getMiddle(area);
    for (PizzaPiece* piece : pieces_) {
        int line = getFirstSlice(piece->getId());
        if (cuts_.getShape() != Shape::rectangle) {
            addDashes(area, middle, middle + getRim(cuts_, line), color);
        } else if (line > 1) {
            // The line is the left edge of its strip; half a gap back is the middle of the gap.
            float x = getLineX(line) - kStripGap / 2, y = kRectangleSize.height / 2;
            addDashes(area, middle + Vec2(x, y), middle + Vec2(x, -y), color);
        }
    }
}

} // namespace HalvoGameCommon::FractionPizza
