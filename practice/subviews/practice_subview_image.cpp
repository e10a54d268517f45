/*
 * Draws the pictures of a problem in rows, in columns or scattered. The three public methods make
 * the sprites with createCopies, cut them into lines where needed, and hand them to addLines or
 * scatter. The result may be larger than the room; it takes its final size only when it is fitted
 * in.
 */
#include "practice/subviews/practice_subview_image.h"

#include "ui/place.h"

static constexpr float kGap = 25;

static Size getLargest(const std::vector<Sprite*>& sprites)
{
    Size largest;
    for (const Sprite* sprite : sprites) {
        Size size = sprite->getBoundingBox().size;
        largest = {std::max(largest.width, size.width), std::max(largest.height, size.height)};
    }
    return largest;
}

void PracticeSubviewImage::setImageInfo(const PracticeProblemUnit& problem, Size room, int rowLength)
{
    Line copies = createCopies(problem.images);
    // Below, the first copy is read for its width.
    if (copies.empty()) return;
    if (problem.randomlyDisplayedImage) return scatter(copies, room);
    if (!problem.isVertical()) return addLines({copies}, false, kGap, kGap);

    float width = copies[0]->getBoundingBox().size.width;
    // The first picture stands for all. At 80 wide, rows of 10 need 800; in a room of 500 they
    // become int(500 / 105) = 4 long.
    if (width * float(rowLength) > room.width) rowLength = int(room.width / (width + kGap));
    // A picture wider than the room would give rows of 0, hence at least 1.
    addLines(group(copies, size_t(std::max(rowLength, 1))), true, kGap, kGap);
}

void PracticeSubviewImage::setImageInfo4AlignedSorting(const PracticeProblemUnit& problem)
{
    std::vector<Line> kinds;
    for (const PracticeImageUnitInfo& image : problem.images) kinds.push_back(createCopies({image}));
    // Neighbours of one kind stand 15 apart and the kinds 45, so that each kind reads as a group.
    addLines(kinds, !problem.isVertical(), 15, 45);
}

void PracticeSubviewImage::setMultiplicationImageInfo(const PracticeProblemUnit& problem)
{
    // 3 entries with 4 copies each make 12 sprites, in 4 lines of 3.
    addLines(group(createCopies(problem.images), problem.images.size()), problem.isVertical(), kGap, kGap);
}

// Few things to count are shown larger, even those that a problem asks for in small.
float PracticeSubviewImage::getMostScale() const
{
    float most = 2.2f;
    // The picture with the largest scale decides: at 0.5 it would allow 3, cut to 2.2, at 1 it
    // allows 1.5, and at 2 only 0.75, which is raised to 1 below.
    for (const Node* picture : getChildren()) most = std::min(most, kMostGrowth / picture->getScale());
    return std::max(most, 1.f);
}

PracticeSubviewImage::Line PracticeSubviewImage::createCopies(const std::vector<PracticeImageUnitInfo>& images)
{
    Line copies;
    for (const PracticeImageUnitInfo& image : images)
        for (int copy = 0; copy < image.getCopies(); ++copy) copies.push_back(getImage(image));
    return copies;
}

std::vector<PracticeSubviewImage::Line> PracticeSubviewImage::group(const Line& copies, size_t length)
{
    std::vector<Line> lines;
    for (Sprite* copy : copies) {
        // A full line starts the next, so the last may be shorter: 7 copies by 3 give 3, 3 and 1.
        if (lines.empty() || lines.back().size() == length) lines.emplace_back();
        lines.back().push_back(copy);
    }
    return lines;
}

// From the top left. A row stands on one line, a column begins at one edge.
void PracticeSubviewImage::addLines(const std::vector<Line>& lines, bool asRows, float gap, float lineGap)
{
    float across = 0;
    for (const Line& line : lines) {
        Size largest = getLargest(line);
        float along = 0;
        for (Sprite* sprite : line) {
            Size size = sprite->getBoundingBox().size;
            // In a row the tallest picture sets the base line for all: rows 100 high with a gap of
            // 25 stand at -100 and -225.
            addAt(sprite, asRows ? Vec2(along, -across - largest.height) : Vec2(across, -along - size.height));
            along += gap + (asRows ? size.width : size.height);
        }
        across += lineGap + (asRows ? largest.height : largest.width);
    }
}

// Over the cells of one or two rows
void PracticeSubviewImage::scatter(const Line& copies, Size room)
{
    constexpr float kCellGap = 5;
    // Turned back before measuring, as a turned picture has another box.
    for (Sprite* copy : copies) copy->setRotation(0);
    Vec2 cell = Vec2(getLargest(copies)) + Vec2(kCellGap, kCellGap);
    int count = int(copies.size());
    // One column fewer than would fit, and two rows at most: a room of 600 x 300 with cells of 105
    // gives 4 columns and 2 rows.
    int columns = std::max(1, int(room.width / cell.x) - 1), rows = std::min(2, int(room.height / cell.y));
    // Too few cells for the copies: two rows of half the count, rounded up, so 9 copies get 10
    // places. This also covers a room too low for even one row.
    if (rows * columns < count) {
        columns = (count + 1) / 2;
        rows = 2;
    }
    std::vector<Vec2> places;
    for (int i = 0; i < rows * columns; ++i)
        places.emplace_back(cell.x * float(i % columns), cell.y * float(i / columns));
    // The places are shuffled, not drawn one by one, so no two copies share a cell.
    shuffle(places);
    for (size_t i = 0; i < copies.size(); ++i) place(this, copies[i], places[i]);
}
