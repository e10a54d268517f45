#include "engine/engine.h"
#include "games/grocery/first_version/stage.h"

namespace DezoRurozir
{

namespace
{

using Object = DezoRurozirObject;

struct Cell {
    int row = 0, column = 0;
    bool operator==(const Cell&) const = default;
};
using Rule = std::function<bool(Cell)>;

// Takes a stage's goods off a heap and puts them into its cells.
class Placement
{
public:
    Placement(Stage& stage, const Level& level);
    bool isComplete() const;

private:
    using Choice = std::function<bool(const Object&)>;
    std::optional<Object>& at(Cell cell) { return stage_.cells[size_t(cell.row * level_.columns + cell.column)]; }
    Objects take(const Choice& isChosen);
    Objects takeWanted()
    {
        return take([](const Object& object) { return object.answerGroup >= 0; });
    }
    Objects takeAlike(const Object& model, std::string Object::*trait);
    Cell put(const Objects& objects, const Rule& allows); // the last one's cell
    void putInRow(Objects objects, bool largestFirst);
    int getRuledRow() const
    {
        return stage_.rowRule == kTopRow ? 0 : stage_.rowRule == kMiddleRow ? 1 : level_.rows - 1;
    }

    void inRowsByName();
    void byLocation();
    void inRowsByClass();
    void byRelation();
    void aroundRow();

    Stage& stage_;
    const Level& level_;
    Objects heap_;
    bool hasFailed_ = false;
};

Placement::Placement(Stage& stage, const Level& level) : stage_(stage), level_(level), heap_(stage.wanted)
{
    heap_.insert(heap_.end(), stage.distractors.begin(), stage.distractors.end());
    stage.cells.assign(size_t(level.rows * level.columns), {});
    int kind = level.kind;
    if ((kind >= 2 && kind <= 4) || kind == 6 || kind == 7) inRowsByName();
    if (kind == 9) byLocation();
    if (kind == 11) inRowsByClass();
    if (kind == 12) byRelation();
    if (kind == 13 && stage.questionType == 1) aroundRow();
    put(heap_, [](Cell) { return true; });
}

bool Placement::isComplete() const
{
    return !hasFailed_ && std::ranges::all_of(stage_.cells, [](const auto& cell) { return cell.has_value(); });
}

Objects Placement::take(const Choice& isChosen)
{
    Objects taken;
    std::ranges::copy_if(heap_, std::back_inserter(taken), isChosen);
    std::erase_if(heap_, isChosen);
    return taken;
}

Objects Placement::takeAlike(const Object& model, std::string Object::*trait)
{
    return take([&](const Object& object) { return object.*trait == model.*trait; });
}

Cell Placement::put(const Objects& objects, const Rule& allows)
{
    Cell chosen;
    for (const Object& object : objects) {
        std::vector<Cell> free;
        for (int row = 0; row < level_.rows; ++row)
            for (int column = 0; column < level_.columns; ++column)
                if (!at({row, column}) && allows({row, column})) free.push_back({row, column});
        hasFailed_ |= free.empty();
        if (!hasFailed_) at(chosen = pick(free)) = object;
    }
    return chosen;
}

void Placement::putInRow(Objects objects, bool largestFirst)
{
    if (largestFirst) std::ranges::stable_sort(objects, std::greater(), &Object::size);
    Cell next;
    for (const Object& object : objects) {
        next = put({object}, [&](Cell cell) { return next.column == 0 ? cell.column == 0 : cell == next; });
        ++next.column;
    }
}

// What is compared or counted stands side by side.
void Placement::inRowsByName()
{
    bool bySize = level_.kind >= 6;
    for (size_t group = 0; group < size_t(stage_.groupCount); ++group)
        if (stage_.adjectives[group] != Adjective::counted)
            putInRow(takeAlike(stage_.wanted[group], &Object::name), bySize);
    if (!bySize) putInRow(std::exchange(heap_, {}), false);
}

void Placement::byLocation()
{
    Location location = stage_.location;
    bool byRow = location <= kInCenter, byColumn = location >= kInCenter;
    Cell place{location == kInTopRow      ? 0
               : location == kInBottomRow ? 2
                                          : 1,
               location == kOnLeft    ? 0
               : location == kOnRight ? level_.columns - 1
                                      : level_.columns / 2};
    put(takeWanted(),
        [&](Cell cell) { return (!byRow || cell.row == place.row) && (!byColumn || cell.column == place.column); });
    put(takeAlike(stage_.wanted[0], &Object::name),
        [&](Cell cell) { return (!byRow || cell.row != place.row) && (!byColumn || cell.column != place.column); });
}

void Placement::inRowsByClass()
{
    for (int row : {0, 1})
        put(takeAlike(stage_.wanted[size_t(row)], &Object::className), [&](Cell cell) { return cell.row == row; });
}

void Placement::byRelation()
{
    Location relation = stage_.location;
    if (relation >= kBeginning) {
        int row = getRuledRow(), last = level_.columns - 1;
        put(takeWanted(), [&](Cell cell) { return cell == Cell{row, relation == kEnd ? last : 0}; });
        put(takeAlike(stage_.wanted[0], &Object::name), // not at the row's other end
            [&](Cell cell) { return cell.row != row || (cell.column > 0 && cell.column < last); });
        return;
    }
    int down = (relation == kBelow) - (relation == kAbove), across = (relation == kRightOf) - (relation == kLeftOf);
    Cell reference{randomInt(down < 0, 2 - (down > 0)), randomInt(across < 0, 2 - (across > 0 || relation == kNextTo))};
    if (relation == kNextTo) across = reference.column == 1 && randomInt(0, 1) ? -1 : 1;
    put(takeAlike(stage_.distractors[0], &Object::name), [&](Cell cell) { return cell == reference; });
    put(takeWanted(), [&](Cell cell) { return cell == Cell{reference.row + down, reference.column + across}; });
    // A twin in line with the reference would fit the request too.
    put(takeAlike(stage_.wanted[0], &Object::name),
        [&](Cell cell) { return down ? cell.column != reference.column : cell.row != reference.row; });
}

void Placement::aroundRow()
{
    put(takeWanted(), [&](Cell cell) { return cell.row != getRuledRow(); });
    put(takeAlike(stage_.wanted[0], &Object::className), [&](Cell cell) { return cell.row == getRuledRow(); });
}

} // namespace

bool placeGoods(Stage& stage, const Level& level)
{
    return Placement(stage, level).isComplete();
}

} // namespace DezoRurozir
