/*
 * Reads the problem file of a level and draws stages at random from its sets. drawStage copies a
 * set's groups of names into a Draw, whose follow picks one way to fill the table and the list of
 * shadows. It then finds the slots for the arrangement and cuts the shadows to the number wanted.
 * Shadow names come from the table, so a matching shape is there for each of them. A set that
 * cannot supply enough names or slots gives an empty Stage, which callers must check for.
 */
#include "games/prototypes/shadow_box/sb_problem_bank.h"

#include "app/level_file.h"
#include "engine/engine.h"
#include "foundation/format_text.h"

namespace ShadowBox
{

Json::Value SBProblemBank::generateParameters(int level)
{
    return readLevelFile(kFolder + formatText("Problems/SB_%d.json", level));
}

namespace
{

using Names = std::vector<std::string>;

// One shape gets the centre alone, two in a "ROW" get left and right, and three get the centre
// first, then left and right. Four would still get two slots, and drawStage turns down such a
// mismatch.
Names getSlots(const std::string& arrangement, size_t count)
{
    Names slots;
    if (count != 1 && arrangement == "COLUMN") slots = {"nodeBOTTOM", "nodeTOP"};
    if (count != 1 && arrangement == "ROW") slots = {"nodeLEFT", "nodeRIGHT"};
    if (count != 1 && arrangement == "DIAGONAL")
        slots = randomInt(0, 1) ? Names{"nodeRT", "nodeLB"} : Names{"nodeLT", "nodeRB"};
    if (count % 2) slots.insert(slots.begin(), kCenter);
    return slots;
}

template <class List>
List shuffled(List list)
{
    shuffle(list);
    return list;
}

// The ways to fill a stage from a set's groups of names. One that lacks a name throws std::out_of_range.
struct Draw {
    std::vector<Names> groups;
    size_t shapeCount, bottomCount, perGroup;
    Names table{}, shadows{};

    void take(const Names& group, size_t count)
    {
        for (size_t i = 0; i < count; ++i) table.push_back(group.at(i));
    }
    // Without the test, a NumberInArray of 0 would divide by zero. With 6 shapes at 2 per group, 3
    // groups are used.
    size_t countGroups() const { return perGroup ? bottomCount / perGroup : 0; }

    void singles()
    {
        shuffle(groups);
        for (size_t i = 0; i < bottomCount; ++i) take(groups.at(i), 1);
        shadows = shuffled(table);
    }

    // A body and two wings that go together, and three other parts.
    void butterfly()
    {
        // An empty group gives index 0, so the at() that follows throws instead of randomInt
        // getting a range that ends at -1.
        auto anyOf = [](const Names& group) { return size_t(randomInt(0, std::max(1, int(group.size())) - 1)); };
        auto remove = [this](Names& group, size_t index) {
            table.push_back(group.at(index));
            group.erase(group.begin() + long(index));
        };
        // Names are taken out of their groups as they are drawn, so the three extra parts come
        // from what is left. The same index in groups 1 and 2 makes the wings a pair.
        remove(groups[0], anyOf(groups[0]));
        size_t wing = anyOf(groups.at(1));
        remove(groups[1], wing);
        remove(groups.at(2), wing);
        for (size_t i = 0; i < 3; ++i) table.push_back(groups[i].at(anyOf(groups[i])));
        // The order is kept: with three shadows, drawStage cuts this to the body and its two
        // wings.
        shadows = table;
    }

    void someOfEach(bool mayBeAlike)
    {
        constexpr size_t kKind = 9, kVariant = 7; // letters at the start and at the end of a name
        shuffle(groups);
        for (size_t i = 0; i < countGroups(); ++i) take(shuffled(groups.at(i)), perGroup);
        shadows = shuffled(table);
        if (mayBeAlike) return;
        // This has to be a copy, since erase_if moves the strings about while it compares them.
        const std::string first = shadows.at(0);
        // Besides the first, a shadow stays if it differs from it both in its first nine letters
        // and in its last seven. This may leave too few, and drawStage then gives no stage.
        std::erase_if(shadows, [&](const std::string& name) {
            return name != first && (name.substr(0, kKind) == first.substr(0, kKind) ||
                                     name.ends_with(first.substr(first.size() - kVariant)));
        });
    }

    void wholeGroups(bool staysInSets)
    {
        bool isOneGroup = perGroup == bottomCount;
        shuffle(groups);
        for (size_t i = 0; i < countGroups(); ++i)
            take(isOneGroup && !staysInSets ? shuffled(groups.at(i)) : groups.at(i), perGroup);
        shadows = table;
        if (staysInSets || isOneGroup) return;
        // Mixes two groups among the first shadows. From A B | C D, 0 gives C B A D and 1 gives A
        // D C B, so the first two are no longer from one group.
        size_t swapped = size_t(randomInt(0, 1));
        std::swap(shadows.at(swapped), shadows.at(shadows.size() - 2 + swapped));
        if (randomInt(0, 1)) std::swap(shadows[0], shadows.at(1));
    }

    void leftAndRight()
    {
        shuffle(groups);
        // Neighbours take the same index from different groups: shapes 0 and 1 take name 0, shapes
        // 2 and 3 take name 1.
        for (size_t i = 0; i < bottomCount; ++i) table.push_back(groups.at(i).at(i / 2));
        oneOfEachPair();
    }

    void upAndDown()
    {
        for (const Names& group : groups) take(shuffled(group), perGroup);
        oneOfEachPair();
    }

    void oneOfEachPair()
    {
        // With 6 shapes for 2 shadows, 6 / 2 = 3 is odd and either one of a pair may be drawn.
        // With 4 for 2 it is the first one, which the earlier shuffle has already made random.
        for (size_t i = 0; i < shapeCount; ++i)
            shadows.push_back(table.at(2 * i + size_t(randomInt(0, int(bottomCount / shapeCount % 2)))));
    }

    void follow(const Json::Value& set)
    {
        // The first test that holds decides, so their order matters. If none does, shadows stays
        // empty and the set gives no stage.
        auto is = [&](const char* key) { return set[key].asBool(); };
        if (groups.at(0).size() == 1) return singles();
        if (is("IsButterFly")) return butterfly();
        if (is("Random") && perGroup != groups[0].size()) return someOfEach(is("ShapeDuplicate"));
        if (is("Random")) return wholeGroups(is("IsOnlySet"));
        if (is("IsLeftRight")) return leftAndRight();
        if (is("IsUpDown")) upAndDown();
    }
};

} // namespace

Stage drawStage(const Json::Value& set, int shapeCount, int bottomCount)
{
    if (!set.isObject() || shapeCount < 1 || bottomCount < 1) return {};
    Draw draw{{}, size_t(shapeCount), size_t(bottomCount), size_t(std::max(0, set["NumberInArray"].asInt()))};
    for (const Json::Value& group : set["Name_0"]) {
        Names& names = draw.groups.emplace_back();
        for (const Json::Value& name : group) names.push_back(name.asString());
    }
    try {
        draw.follow(set);
    } catch (const std::out_of_range&) {
        return {};
    }
    const std::string arrangement = set["Arrangement"].asString();
    Names slots = getSlots(arrangement, draw.shapeCount);
    if (slots.size() != draw.shapeCount || draw.shadows.size() < draw.shapeCount) return {};
    // Surplus shadows go from the end, so the ways above put the names that matter first.
    draw.shadows.resize(draw.shapeCount);
    return {draw.table, draw.shadows, slots, arrangement == "COLUMN"};
}

} // namespace ShadowBox
