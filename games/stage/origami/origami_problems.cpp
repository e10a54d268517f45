/*
 * Turns rows of the sheets into problems. A level gives names, a name leads to a row of one of two
 * kinds, and the row's positions and shape names become pieces with their slots. Shapes are read
 * once, in the constructor, and copied into each piece. A row that cannot make a full problem
 * gives nothing, and drawProblems reports it and goes on.
 */
#include "games/stage/origami/origami_problems.h"

#include <algorithm>

#include "engine/base/log.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "games/stage/common/stage_sheets.h"

namespace HalvoGameCommon::Origami
{

static constexpr char kAny[] = "any";

Polygon Piece::getHoleAt(Vec2 middle) const
{
    // Turned around its own middle first and moved afterwards; the other way round it would swing
    // about the paper's middle.
    return transform(shape.outline, Affine::translation(middle.x, middle.y) * turning(shape.getTurnAt(place.position)));
}

ProblemBook::ProblemBook(std::vector<SheetRow> foldncut, std::vector<SheetRow> guessnopen,
                         const std::vector<SheetRow>& cutshapes)
    : foldncut_(std::move(foldncut)), guessnopen_(std::move(guessnopen))
{
    for (const SheetRow& row : cutshapes)
        if (auto shape = readCutShape(row)) shapes_.push_back(*shape);
}

ProblemBook ProblemBook::load()
{
    auto read = [](const char* key) { return StageKit::readNamedRows(getSetting(key)); };
    return {read("filePath_foldncut"), read("filePath_guessnopen"), read("filePath_cutshapes")};
}

// --- Entries

// Cells in twos: "pos_4" and a shape.
static std::vector<Place> readPairs(const SheetRow& row, size_t firstColumn, size_t count)
{
    std::vector<Place> pairs;
    // A pair whose first cell is no position is skipped whole, so fewer may come back. "pos_4"
    // gives 4. The row needs all the columns asked for.
    for (size_t column = firstColumn; column < firstColumn + 2 * count; column += 2)
        if (row[column].starts_with("pos_"))
            pairs.push_back({SimpleUtil::stoi(row[column].substr(4)), row[column + 1], {}});
    return pairs;
}

static void measure(Place& place, const std::string& group)
{
    place.rect = getSlotRect(place.position, group.starts_with("xs_") || place.shape.starts_with("xs_"));
}

std::vector<Piece> ProblemBook::findPieces(const std::vector<Place>& pairs) const
{
    std::vector<Piece> pieces;
    // A copy, as the slot is measured for the shape found and the caller's places stay as they
    // are. Places for any shape are passed over quietly; the caller may fill them.
    for (Place place : pairs) {
        auto shape = std::ranges::find(shapes_, place.shape, &CutShape::shape);
        if (shape == shapes_.end()) {
            if (place.shape != kAny) reportMissing("problem", "Origami: " + place.shape);
            continue;
        }
        measure(place, shape->group);
        pieces.push_back({*shape, place});
    }
    return pieces;
}

std::optional<Problem> ProblemBook::drawFoldncut(const SheetRow& row) const
{
    enum { kFoldType = 1, kItemCount, kGroup, kPairs };
    auto folding = findFolding(row[kFoldType]);
    if (!folding) return {};
    Problem problem{false, *folding, {}, readPairs(row, kPairs, 3), {}};
    // Comes before the open places are copied, so that the fillers get their slots too.
    for (Place& place : problem.places) measure(place, row[kGroup]);
    problem.tray = findPieces(problem.places);
    size_t named = problem.tray.size();

    std::vector<Place> open;
    std::ranges::copy_if(problem.places, std::back_inserter(open), [](auto& place) { return place.shape == kAny; });
    std::vector<CutShape> fillers;
    std::ranges::copy_if(shapes_, std::back_inserter(fillers), [&](auto& shape) { return shape.group == row[kGroup]; });
    shuffle(fillers);
    int wanted = SimpleUtil::stoi(row[kItemCount]);
    // Goes round both lists until the tray is full: four wanted, one named, two open places and
    // fillers A and B add A, B and A again, the last for the first place. An empty list would make
    // the remainder divide by zero, hence the checks.
    for (size_t i = 0; !open.empty() && !fillers.empty() && int(problem.tray.size()) < wanted; ++i)
        problem.tray.push_back({fillers[i % fillers.size()], open[i % open.size()]});

    size_t places = problem.places.size();
    // The second test finds a named shape that is missing: of three places, one named and one open
    // leave one unaccounted for. The third makes sure that there are enough pieces to fill all
    // places.
    if (places == 0 || named + open.size() < places || problem.tray.size() < places) return {};
    shuffle(problem.tray);
    return problem;
}

std::optional<Problem> ProblemBook::drawGuessnopen(const SheetRow& row) const
{
    enum { kCuts = 2, kOptions = 8 };
    Problem problem{true,
                    *findFolding("quarter_square"),
                    findPieces(readPairs(row, kCuts, 3)),
                    {},
                    findPieces(readPairs(row, kOptions, 4))};
    if (problem.cuts.empty() || problem.tray.empty()) return {};
    // Taken before the shuffle, so the places keep the order of the row while the tray is mixed.
    for (const Piece& piece : problem.tray) problem.places.push_back(piece.place);
    shuffle(problem.tray);
    return problem;
}

// --- Levels

std::optional<Problem> ProblemBook::drawProblem(const std::string& name) const
{
    // The first row of that name decides, and this sheet goes before the other, even if the row
    // then gives no problem.
    for (const SheetRow& row : foldncut_)
        if (row[0] == name) return drawFoldncut(row);
    for (const SheetRow& row : guessnopen_)
        if (row[0] == name) return drawGuessnopen(row);
    return {};
}

std::vector<Problem> ProblemBook::drawProblems(int level) const
{
    constexpr int kNameColumn = 2, kFirstFoldncut = 101, kFirstGuessnopen = 201;
    std::vector<std::string> names;
    for (const SheetRow& row : readLevelRows(level)) names.push_back(row[kNameColumn]);
    // For testing, levels without rows lead straight to an entry: 101 is the first of one sheet,
    // 201 the first of the other and 205 its fifth. A number past the end gives an empty list.
    if (names.empty() && level >= kFirstFoldncut && ParamManager::getInstance()->debugEnabled) {
        const auto& entries = level < kFirstGuessnopen ? foldncut_ : guessnopen_;
        auto index = size_t(level - (level < kFirstGuessnopen ? kFirstFoldncut : kFirstGuessnopen));
        if (index < entries.size()) names.push_back(entries[index][0]);
    }
    std::vector<Problem> problems;
    for (const std::string& name : names)
        if (auto problem = drawProblem(name))
            problems.push_back(*problem);
        else
            reportMissing("problem", "Origami: " + name);
    return problems;
}

} // namespace HalvoGameCommon::Origami
