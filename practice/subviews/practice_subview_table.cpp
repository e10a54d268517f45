/*
 * Draws a problem's or a choice's data as tables of pictures, tables of numbers or bar graphs. The
 * public methods differ mainly in sizes, colours and data source: problems are first turned into
 * name and value pairs, which choices already have, so both can share one routine for number
 * tables and one for graphs. The two picture tables build their own grids. Cells and bars are
 * placed through the grid, whose size must therefore be settled before anything goes into it.
 */
#include "practice/subviews/practice_subview_table.h"

#include "foundation/localization_manager.h"
#include "gamekit/figures/grid_figure.h"
#include "gamekit/figures/places.h"
#include "ui/place.h"

using namespace HalvoGameCommon;

static constexpr float kShareOfRoom = 0.6f;

// The number of repeats serves as the value, in the order of the images, which addGraph relies on
// to match pictures to bars.
static std::vector<PracticeGraphUnitInfo> getBars(const PracticeProblemUnit& problem)
{
    std::vector<PracticeGraphUnitInfo> bars;
    for (const PracticeImageUnitInfo& image : problem.images) bars.push_back({image.nickName, image.repeat});
    return bars;
}

// --- Tables

void PracticeSubviewTable::displayTable(const PracticeProblemUnit& problem, float roomWidth)
{
    constexpr float kNameWidth = 200, kNarrow = 200, kGap = 15, kFontSize = 60;
    constexpr Size kPicture{120, 120};
    if (problem.images.empty()) return;
    // These two displays are written as text; any other shows the picture again and again.
    auto showsCopies = [](const auto& image) { return image.display != "items" && image.display != "repeat"; };
    // The first image decides the starting width: in a room 1000 wide, 600 - 200 = 400 for copies,
    // otherwise 200.
    float width = showsCopies(problem.images[0]) ? kShareOfRoom * roomWidth - kNameWidth : kNarrow;

    std::vector<PracticeSubviewTable*> contents;
    // The contents are built and measured before the grid exists, because its second column must
    // be as wide as the widest of them.
    for (const PracticeImageUnitInfo& image : problem.images) {
        auto* content = contents.emplace_back(make<PracticeSubviewTable>());
        float x = 0;
        if (showsCopies(image))
            for (int copy = 0; copy < image.getCopies(); ++copy)
                x = content->addAt(getImage(image, kPicture), {x, 0}).maxX() + kGap;
        else
            content->addChild(
                createText(image.display == "items" ? image.items : std::to_string(image.repeat), kFontSize));
        // Room for two gaps on either side, 60 in all.
        width = std::max(width, content->getDrawnBounds().size.width + 4 * kGap);
    }

    auto* grid =
        GridFigure::create({kNameWidth, width}, std::vector(contents.size(), kRowHeight), kLineWidth, kLineColor);
    addChild(grid);
    // Tinted, so that the picture that names a row isn't counted with it
    grid->addChild(ColorLayer::create(kLineColor.withAlpha(90), {kNameWidth, grid->getContentSize().height}), -1);
    for (int row = 0; row < int(contents.size()); ++row) {
        const PracticeImageUnitInfo& image = problem.images[size_t(row)];
        Node* name = getImage(image, kPicture);
        // Here the name is written out, so that its picture isn't taken for one of the copies.
        if (image.display == "repeat-dot") name = createText(getAppText(image.nickName), 100, {kNameWidth, kRowHeight});
        place(grid, name, grid->getCellPos(0, row));

        PracticeSubviewTable* content = contents[size_t(row)];
        // A plain number is given the column's whole inner width. Other contents get just their
        // own width, so they begin at the column's left side.
        float used = image.display == "repeat" ? width - 4 * kGap : content->getDrawnBounds().size.width;
        grid->addChild(content);
        // The cell's position is its middle, so half a row is taken off to reach its lower edge.
        content->fitInto({kNameWidth + 2 * kGap, grid->getCellPos(1, row).y - kRowHeight / 2, used, kRowHeight});
    }
}

void PracticeSubviewTable::displayVerticalTable(const PracticeProblemUnit& problem, Size room)
{
    constexpr int kSide = 5; // of the square that the copies stand in
    constexpr float kGap = 10;
    size_t count = problem.images.size();
    if (count == 0) return;
    // The names' row is taken off the height, and what remains is for the copies.
    Size cell(kShareOfRoom * room.width / float(count), 0.9f * room.height - kRowHeight);
    // Five steps and a margin must fit the shorter side: a cell of 300 by 400 gives (300 - 40) / 5
    // = 52.
    float step = (std::min(cell.width, cell.height) - 4 * kGap) / kSide;
    auto* grid = GridFigure::create(std::vector(count, cell.width), {kRowHeight, cell.height}, kLineWidth, kLineColor);
    addChild(grid);

    for (int column = 0; column < int(count); ++column) {
        const PracticeImageUnitInfo& image = problem.images[size_t(column)];
        place(grid, createText(getAppText(image.nickName), 65, {cell.width, kRowHeight}), grid->getCellPos(column, 0));
        // More than 25 copies would not fit the square, so the rest are left out.
        int copies = std::min(image.getCopies(), kSide * kSide);
        // For a random display all 25 places are made and shuffled, and the copies take the first
        // ones. Otherwise there are just as many places as copies.
        auto places = placeInRows(problem.randomlyDisplayedImage ? kSide * kSide : copies, {{step, step}});
        if (problem.randomlyDisplayedImage) shuffle(places);
        for (int copy = 0; copy < copies; ++copy) {
            // Swaps the directions, so that copies fill columns instead of rows: a place one step
            // to the right, (52, 0), becomes one step down, (0, -52).
            Vec2 inRows = places[size_t(copy)], inColumns(-inRows.y, -inRows.x);
            place(grid, getImage(image, {step - kGap, step - kGap}), grid->getCellPos(column, 1) + inColumns);
        }
    }
}

void PracticeSubviewTable::displayHorizontalTable(const PracticeProblemUnit& problem, float roomWidth)
{
    addNumberTable(getBars(problem), {kShareOfRoom * roomWidth, 200}, 60, kLineWidth, kLineColor);
}

void PracticeSubviewTable::displayVerticalTableAtOption(const PracticeChoiceUnitInfo& choice, float cardWidth)
{
    addNumberTable(choice.graph, {0.9f * cardWidth, 300}, 65, 8, {163, 255, 251});
}

void PracticeSubviewTable::addNumberTable(const Bars& bars, Size size, float fontSize, float lineWidth, Color color)
{
    int count = int(bars.size());
    auto* grid = GridFigure::create(size, count, 2, lineWidth, color);
    addChild(grid);
    Size cell(size.width / float(count) - lineWidth, size.height / 2);
    std::vector<Label*> names;
    // Long names are shrunk to fit their cells. The smallest scale is then given to all names, so
    // 1 and 0.8 both become 0.8; the values keep their own.
    float scale = 1;
    for (int column = 0; column < count; ++column) {
        const auto& [name, value] = bars[size_t(column)];
        names.push_back(place(grid, createText(getAppText(name), fontSize, cell), grid->getCellPos(column, 0)));
        scale = std::min(scale, names.back()->getScale());
        place(grid, createText(std::to_string(value), fontSize, cell), grid->getCellPos(column, 1));
    }
    for (Label* name : names) name->setScale(scale);
}

// --- Graphs

void PracticeSubviewTable::displayVerticalGraphFromMain(const PracticeProblemUnit& problem)
{
    std::vector<std::string> pictures;
    // An empty list makes addGraph write the names below the bars instead.
    if (problem.useImageBody)
        for (const PracticeImageUnitInfo& image : problem.images) pictures.push_back(image.fileName);
    addGraph(getBars(problem), pictures, 160, kLineColor);
}

void PracticeSubviewTable::displayVerticalGraph(const PracticeChoiceUnitInfo& choice)
{
    std::vector<std::string> pictures;
    if (choice.hasImage)
        for (const PracticeGraphUnitInfo& bar : choice.graph) pictures.push_back("practice_" + bar.name + ".png");
    addGraph(choice.graph, pictures, 140, kInk);
}

void PracticeSubviewTable::addGraph(const Bars& bars, const std::vector<std::string>& pictures, float columnWidth,
                                    Color color)
{
    constexpr int kRows = 10;
    constexpr float kStep = 50, kPicture = 100;
    constexpr std::array kBarColors = {"red", "green", "blue", "yellow"};
    int count = int(bars.size());
    auto* grid = GridFigure::create({columnWidth * float(count), kRows * kStep}, count, kRows, 5, color);
    place(this, grid, {0, 0}, anchor::bottomLeft);
    // Eleven numbers for ten rows, as they stand at the lines and not between them.
    for (int number = 0; number <= kRows; ++number)
        place(this, createText(std::to_string(number), 46), {-18, kStep * float(number)}, anchor::right);

    for (size_t i = 0; i < bars.size(); ++i) {
        // The four colours start over with the fifth bar.
        std::string bar = std::string("practice_") + kBarColors[i % kBarColors.size()] + "bar.png";
        // A value beyond the scale is drawn at its end, 12 as 10. The bar's x is kept to set its
        // name or picture right below it.
        float x = grid->addBar(int(i), std::clamp(bars[i].value, 0, kRows), getArt(bar))->getPositionX();
        Vec2 foot(x, -10);
        if (pictures.empty()) {
            place(this, createText(getAppText(bars[i].name), 40, {columnWidth, kStep}), foot, anchor::top);
        } else {
            auto* picture = place(this, Sprite::create(getArt(pictures[i])), foot, anchor::top);
            // Pictures of different sizes all come out 100 high.
            picture->setScale(kPicture / picture->getContentSize().height);
        }
    }
}
