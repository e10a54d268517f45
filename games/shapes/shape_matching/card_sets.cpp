/*
 * Draws matching problems from sheet rows, each a list of card pairs that show one shape in two
 * ways. loadProblems() picks a row, drawProblem() takes as many shapes from its groups as it asks
 * for, and drawCard() builds both cards of a pair from their own four cells. Two checks rate the
 * draws passed to drawBounded(): the cards of a pair should differ, and a problem shouldn't repeat
 * the shapes of the one before.
 */
#include "games/shapes/shape_matching/card_sets.h"

#include "engine/engine.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::ShapeMatching
{

namespace
{

using Shapes = std::vector<std::string>;
using CountTable = std::map<std::string, Shapes>;

// Each card has four cells, read at the offsets of CardColumn: the rotation of the first is in
// column 7, that of the second in column 11.
enum Column { kSets = 2, kGroups, kFirstCard, kSecondCard = 8, kColumns = 12 };
enum CardColumn { kKind, kVariant, kSize, kRotation };

// isIn() builds these names from "basic" or "advanced" and the dimension, so they must keep that
// form.
const std::map<std::string, Shapes> kCatalogue = {
    {"basic2D", {"circle", "square", "triangle", "rectangle", "rhombus", "oval"}},
    {"advanced2D", {"hexagon", "pentagon", "trapezoid", "parallelogram", "octagon"}},
    {"basic3D", {"cone", "sphere", "cylinder", "cube"}},
    {"advanced3D", {"rectangular_prism", "triangular_prism", "pyramid"}},
};
// The outer names serve as both group names and card kinds, and the inner ones are the text shown
// on the card.
const std::map<std::string, CountTable> kCounts = {
    {"sides",
     {{"3 Sides", {"triangle"}},
      {"4 Sides", {"square", "rectangle", "rhombus", "trapezoid", "parallelogram"}},
      {"5 Sides", {"pentagon"}},
      {"6 Sides", {"hexagon"}},
      {"8 Sides", {"octagon"}}}},
    {"faces",
     {{"1 Face", {"cone"}},
      {"2 Faces", {"cylinder"}},
      {"5 Faces", {"triangular_prism", "pyramid"}},
      {"6 Faces", {"cube", "rectangular_prism"}}}},
};

bool isIn(const std::string& dimensions, const std::string& shape)
{
    return SimpleUtil::vectorIn(kCatalogue.at("basic" + dimensions), shape) ||
           SimpleUtil::vectorIn(kCatalogue.at("advanced" + dimensions), shape);
}

// Never a shape together with one that it is a kind of.
Shapes drawBasic2D()
{
    Shapes shapes = {"triangle", randomInt(0, 1) ? "oval" : "circle"};
    // Two draws in three give rectangle and rhombus, the third a square, which is a kind of both.
    if (randomInt(0, 2))
        shapes.insert(shapes.end(), {"rectangle", "rhombus"});
    else
        shapes.push_back("square");
    return shapes;
}

std::string generateCardImageFilename(const CardInfo& card)
{
    if (card.kind == "name") return card.shape;
    if (card.kind == "object") return "matchinggame_" + card.shape + "_object.png";
    if (kCounts.contains(card.kind)) {
        for (const auto& [text, shapes] : kCounts.at(card.kind))
            if (SimpleUtil::vectorIn(shapes, card.shape)) return text;
        // A shape that isn't in the table, such as a circle for "sides", gets an empty text.
        return "";
    }
    std::string name = "matchinggame_" + card.shape;
    // Empty options leave no underscore behind. A circle with variant 1 and size large becomes
    // "matchinggame_circle_1_large.png".
    for (const std::string& option : {card.variant, card.size})
        if (!option.empty()) name += "_" + option;
    return name + ".png";
}

CardInfo drawCard(const std::string& shape, const std::string* cells, int randomAngle)
{
    CardInfo card;
    card.shape = shape;
    card.kind = cells[kKind];
    std::string rotation = drawWord(cells[kRotation]);
    // The caller supplies the random angle, so that it can give the two cards different ones. An
    // empty cell counts as 0.
    card.rotation = rotation == "random" ? randomAngle : std::atoi(rotation.c_str());
    if (card.kind != "name" && card.kind != "object" && !kCounts.contains(card.kind)) {
        card.variant = drawWord(cells[kVariant]);
        card.size = drawWord(cells[kSize]);
    }
    // Defaults are for images of catalogue shapes; other kinds and shapes keep what the sheet
    // gave.
    if (card.kind == "image" && (isIn("2D", shape) || isIn("3D", shape))) {
        if (card.variant.empty()) card.variant = "1";
        if (card.size.empty()) card.size = "large";
        if (isIn("3D", shape)) {
            // Solid shapes show their size by scaling, so it is cleared to stay out of the file
            // name. A small cone is "matchinggame_cone_1.png" at scale 0.5.
            card.scale = card.size == "medium" ? 0.7f : card.size == "small" ? 0.5f : 1;
            card.size.clear();
        }
    }
    // Must come last, because the name is built from the variant and size settled above.
    card.content = generateCardImageFilename(card);
    return card;
}

ProblemStruct drawProblem(const SheetRow& row)
{
    Shapes shapes = generateShapeCandidates(row[kGroups]);
    // Asking for 5 sets from 3 shapes gives 3. The candidates are already shuffled, so cutting the
    // list leaves a random choice.
    shapes.resize(size_t(std::clamp(SimpleUtil::stoi(row[kSets]), 0, int(shapes.size()))));
    ProblemStruct problem;
    for (const std::string& shape : shapes) {
        // Taking the first two after a shuffle gives two different angles, so two random rotations
        // of one picture never match.
        std::vector angles = {0, 30, 45, 90};
        shuffle(angles);
        auto drawSet = [&] {
            return CardSetInfo{drawCard(shape, &row[kFirstCard], angles[0]),
                               drawCard(shape, &row[kSecondCard], angles[1])};
        };
        problem.cardSets.push_back(drawBounded("ShapeMatching, two cards", drawSet,
                                               [](const CardSetInfo& set) { return set.first == set.second; }));
    }
    return problem;
}

bool repeats(const ProblemStruct& problem, const ProblemStruct& previous)
{
    // True when all shapes of the previous problem return, even beside new ones. After circle and
    // square, a problem with circle, square and oval repeats; one with circle and oval doesn't.
    return std::ranges::all_of(previous.cardSets, [&](const CardSetInfo& old) {
        return std::ranges::any_of(problem.cardSets, [&](auto& set) { return set.first.shape == old.first.shape; });
    });
}

} // namespace

Shapes generateShapeCandidates(const std::string& groups)
{
    Shapes pieces = SimpleUtil::splitWithTrim(SimpleUtil::removeSpaces(groups), ','), candidates;
    shuffle(pieces);
    for (const std::string& piece : pieces) {
        if (kCounts.contains(piece)) {
            // One shape for each count, so that "4 Sides", for instance, doesn't fit several pairs
            // of this group.
            for (const auto& [text, shapes] : kCounts.at(piece)) candidates.push_back(pick(shapes));
            continue;
        }
        // A piece that names no group is taken as a shape itself.
        Shapes shapes = piece == "basic2D"           ? drawBasic2D()
                        : kCatalogue.contains(piece) ? kCatalogue.at(piece)
                                                     : Shapes{piece};
        for (const std::string& shape : shapes)
            if (!SimpleUtil::vectorIn(candidates, shape)) candidates.push_back(shape);
    }
    shuffle(candidates);
    return candidates;
}

std::vector<ProblemStruct> loadProblems(const std::vector<SheetProblem>& sheet)
{
    std::vector<ProblemStruct> problems;
    for (const SheetProblem& alternatives : sheet) {
        SheetRow row = pick(alternatives.rows);
        // Short rows are filled up with empty cells, so all card columns can be read.
        row.resize(kColumns);
        ProblemStruct problem = drawBounded(
            "ShapeMatching, level " + row[0], [&] { return drawProblem(row); },
            [&](const ProblemStruct& drawn) { return !problems.empty() && repeats(drawn, problems.back()); });
        // Skipping empty problems also keeps them out of the comparison, where a previous problem
        // without sets would count as repeated by anything.
        if (!problem.cardSets.empty()) problems.push_back(problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::ShapeMatching
