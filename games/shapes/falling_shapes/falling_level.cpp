/*
 * Turns the rows of a level sheet into a FallingLevel: what the board is filled with and one
 * problem for each stage. Loader first reads the settings and collects the target entries, then
 * builds problems for the question type, and last orders and trims them and drops shapes that
 * would confuse the question. Its steps share level_, entries_ and count_, and each relies on what
 * the ones before it left there.
 */
#include "games/shapes/falling_shapes/falling_level.h"

#include "engine/engine.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "games/shapes/falling_shapes/question_wording.h"

namespace HalvoGameCommon::FallingShapes
{

using enum ShapeSize;

// The number m matters only for either: with n = 3 and m = 4, counts of 3 and 4 pass. The limits
// of more and less are themselves excluded.
bool CountRule::accepts(int count) const
{
    return kind == more ? count > n : kind == less ? count < n : count == n || (kind == either && count == m);
}

namespace
{

// Positions of the cells in a row, with cell 0 left unread. kColumns is the length a row is
// brought to before reading.
enum Column { kShapes = 1, kFills, kBoard, kRefill, kRandom, kCount, kQuestion, kTarget, kColumns };

std::vector<std::string> split(const std::string& cell, char between = ',')
{
    return SimpleUtil::splitWithTrim(SimpleUtil::removeSpaces(cell), between);
}

QuestionType getQuestionType(const std::string& word)
{
    // In the order of QuestionType, whose none is 0, hence the + 1 below: "color_shape" is at
    // index 1 and becomes 2. An unknown word gives none.
    const std::vector<std::string> words = {"shape", "color_shape", "size_shape",        "side",
                                            "angle", "fraction",    "numerical_fraction"};
    return has(words, word) ? QuestionType(std::ranges::find(words, word) - words.begin() + 1) : QuestionType::none;
}

// "4", "3_4", "more_4", "less_5"
std::optional<CountRule> readCountRule(const std::string& text)
{
    // "more_4" becomes "more" and "4", so the number is the second piece. "3_4" matches neither
    // word below and becomes either 3 or 4.
    auto pieces = split(text, '_');
    if (pieces.size() == 1) return CountRule{CountRule::exactly, SimpleUtil::stoi(pieces[0])};
    if (pieces.size() != 2) return {};
    int second = SimpleUtil::stoi(pieces[1]);
    if (SimpleUtil::contains(text, "more")) return CountRule{CountRule::more, second};
    if (SimpleUtil::contains(text, "less")) return CountRule{CountRule::less, second};
    return CountRule{CountRule::either, SimpleUtil::stoi(pieces[0]), second};
}

class Loader
{
public:
    FallingLevel load(const std::vector<SheetRow>& rows)
    {
        // Works on a copy, so the caller's rows keep their length. Short rows are filled up with
        // empty cells, which makes every column index valid.
        for (SheetRow row : rows) {
            row.resize(kColumns);
            // Only a row that names shapes carries settings. The other rows add just their target
            // entry.
            if (!row[kShapes].empty()) readFullRow(row);
            entries_.push_back(row[kTarget]);
        }
        if (ParamManager::getInstance()->isTestingWorksheets()) askEveryChoice();
        // Needed before addProblems, because askFor lets through only sizes found in levelSizes.
        setLevelSizes();
        addProblems();
        orderAndTrim();
        // Done again because orderAndTrim may have taken shapes off the board, and sizes that only
        // they had must go with them.
        setLevelSizes();
        return level_;
    }

private:
    bool asks(QuestionType type) const { return level_.questionType == type; }
    bool asksCounts() const { return asks(QuestionType::side) || asks(QuestionType::angle); }
    bool asksFills() const { return asks(QuestionType::fraction) || asks(QuestionType::numerical_fraction); }
    bool isShuffled() const { return level_.keepPastTargets; }

    void readFullRow(const SheetRow& row)
    {
        if (SimpleUtil::removeSpaces(row[kShapes]) == "all")
            for (int type = 0; type < int(ShapeType::none); ++type) level_.levelShapes.push_back(ShapeType(type));
        else
            for (const auto& word : split(row[kShapes])) level_.levelShapes.push_back(getShapeType(word));
        for (const auto& word : split(row[kFills])) level_.levelFills.push_back(getFillType(word));
        // A 3x4 board holds 2x2 blocks, so it has 6 by 8 cells. At a scale of 5/6, its 6 columns
        // are as wide as 5 normal ones. Any other text keeps the defaults.
        if (row[kBoard] == "3x4" || row[kBoard] == "5x7") {
            isAllBig_ = row[kBoard] == "3x4";
            level_.columns = isAllBig_ ? 6 : 5;
            level_.rows = isAllBig_ ? 8 : 7;
            level_.blockScale = isAllBig_ ? 5.f / 6 : 1;
        }
        level_.refillOnStart = SimpleUtil::iCompare(row[kRefill], "true");
        level_.keepPastTargets = SimpleUtil::iCompare(row[kRandom], "true");
        count_ = SimpleUtil::stoi(row[kCount]);
        level_.questionType = getQuestionType(row[kQuestion]);
    }

    // Makes each comma-separated choice an entry of its own, and raises count_ to match so that
    // none is trimmed away.
    void askEveryChoice()
    {
        for (const auto& entry : std::exchange(entries_, {}))
            for (const auto& choice : split(entry)) entries_.push_back(choice);
        count_ = int(entries_.size());
    }

    void setLevelSizes()
    {
        level_.levelSizes.clear();
        if (isAllBig_) return level_.levelSizes.push_back(size_2x2);
        for (ShapeType type : level_.levelShapes)
            for (ShapeSize size : getAttribute(type).sizes) {
                // Size questions compare only 1x1 with 2x2, so the oblong sizes are kept off the
                // board.
                if (asks(QuestionType::size_shape) && (size == size_1x2 || size == size_2x1)) continue;
                if (!has(level_.levelSizes, size)) level_.levelSizes.push_back(size);
            }
    }

    FallingShapesProblem askFor(std::vector<ShapeType> types) const
    {
        FallingShapesProblem problem;
        problem.types = std::move(types);
        for (ShapeType type : problem.types)
            for (ShapeSize size : getAttribute(type).sizes)
                if (has(level_.levelSizes, size) && !has(problem.sizes, size)) problem.sizes.push_back(size);
        return problem;
    }

    // The reference is good only until the next problem is added, since the vector may then move
    // its elements.
    FallingShapesProblem& add(ShapeType type)
    {
        std::vector types = {type};
        constexpr ShapeType kKin = ShapeType::equilateral_triangle;
        // An equilateral triangle is a right answer to "triangle" too. In fraction questions it is
        // added only if the board uses it.
        if (type == ShapeType::triangle && (!asksFills() || has(level_.levelShapes, kKin))) types.push_back(kKin);
        return level_.problems.emplace_back(askFor(types));
    }

    void addProblems()
    {
        if (isShuffled()) shuffle(entries_);
        if (asksCounts()) return addCountProblems();
        std::vector<ShapeType> targets;
        for (const auto& entry : entries_) {
            ShapeType type = getShapeType(drawWord(entry));
            if (type != ShapeType::none && has(level_.levelShapes, type)) targets.push_back(type);
        }
        if (targets.empty()) return;
        if (asks(QuestionType::shape)) addShapeProblems(targets);
        if (asks(QuestionType::color_shape)) addColorProblems(targets);
        if (asks(QuestionType::size_shape)) addSizeProblems(targets);
        if (asksFills()) addFillProblems(targets);
    }

    void addShapeProblems(std::vector<ShapeType> targets)
    {
        // The entries were shuffled already, so cutting the end off leaves a random choice. The
        // clamp keeps a negative or too large count within the list.
        if (isShuffled()) targets.resize(size_t(std::clamp(count_, 0, int(targets.size()))));
        for (ShapeType type : targets) wordShape(add(type));
    }

    void addColorProblems(std::vector<ShapeType> targets)
    {
        std::vector<ShapeColor> colors;
        for (int color = 0; color < int(ShapeColor::any); ++color) colors.push_back(ShapeColor(color));
        shuffle(colors);
        for (size_t k = 0; int(k) < count_ && k < colors.size(); ++k) {
            // Each colour is asked for at most once, while targets may repeat. They are reshuffled
            // after every full pass: with 2 targets, at k = 0, 2 and 4. The caller has made sure
            // that targets is not empty.
            if (k % targets.size() == 0) shuffle(targets);
            auto& problem = add(targets[k % targets.size()]);
            problem.colors = {colors[k]};
            wordColor(problem);
        }
    }

    void addSizeProblems(const std::vector<ShapeType>& targets)
    {
        // Drawn once, so the whole level asks for either big shapes or small ones.
        ShapeSize size = randomInt(0, 1) ? size_2x2 : size_1x1;
        for (ShapeType type : targets) {
            auto& problem = add(type);
            problem.sizes = {size};
            wordSize(problem);
        }
    }

    void addFillProblems(const std::vector<ShapeType>& targets)
    {
        bool asNumber = asks(QuestionType::numerical_fraction);
        for (ShapeType type : targets)
            for (FillType fill : level_.levelFills) {
                // Skips fills the shape is not drawn with, and a whole shape when the answer is to
                // be a written fraction.
                if (!has(getAttribute(type).fills, fill) || (asNumber && fill == FillType::whole)) continue;
                auto& problem = add(type);
                problem.fills = {fill};
                asNumber ? wordFraction(problem) : wordFill(problem);
            }
    }

    void addCountProblems()
    {
        bool ofSides = asks(QuestionType::side);
        for (const auto& entry : entries_) {
            auto rule = readCountRule(drawWord(entry));
            std::vector<ShapeType> types;
            for (ShapeType type : level_.levelShapes)
                if (rule && rule->accepts(ofSides ? getAttribute(type).sides : getAttribute(type).angles))
                    types.push_back(type);
            auto& problem = level_.problems.emplace_back(askFor(types));
            if (rule) wordCount(problem, *rule, ofSides);
        }
    }

    void orderAndTrim()
    {
        auto& problems = level_.problems;
        if (isShuffled()) shuffle(problems);
        // Shape and colour problems were limited while they were being made, and size problems are
        // not limited by count_.
        if ((asksCounts() || asksFills()) && count_ >= 0 && count_ < int(problems.size()))
            problems.resize(size_t(count_));
        if (asksCounts()) return;
        level_.squareBeforeRectangle = orderKin(ShapeType::square, ShapeType::rectangle);
        level_.circleBeforeOval = orderKin(ShapeType::circle, ShapeType::oval);
        // Without a refill at the start of a stage, shapes that no problem asks for are left off
        // the board.
        if (asks(QuestionType::shape) && !level_.refillOnStart)
            std::erase_if(level_.levelShapes, [&](ShapeType type) {
                return std::ranges::none_of(problems, [&](const auto& problem) { return has(problem.types, type); });
            });
    }

    // A square is a rectangle too, so squares are off the board when rectangles are asked for. True if both are.
    bool orderKin(ShapeType special, ShapeType general)
    {
        // Looks at the first type only, which is the one the problem was made for and not an added
        // kin.
        auto findLast = [&](ShapeType type) {
            FallingShapesProblem* last = nullptr;
            for (auto& problem : level_.problems)
                if (problem.types.front() == type) last = &problem;
            return last;
        };
        auto *first = findLast(special), *second = findLast(general);
        if (second && !first) std::erase(level_.levelShapes, special);
        if (first && !second && asks(QuestionType::size_shape)) std::erase(level_.levelShapes, general);
        if (!first || !second || asksFills()) return false;
        // Both pointers lead into the same vector, so comparing them compares stage order.
        // Rectangle, circle, square becomes square, circle, rectangle, so the special shape is
        // asked for first.
        if (first > second) std::swap(*first, *second);
        return true;
    }

    FallingLevel level_;
    std::vector<std::string> entries_;
    int count_ = 0;
    bool isAllBig_ = false;
};

} // namespace

FallingLevel loadProblems(const std::vector<SheetRow>& levelRows)
{
    return Loader().load(levelRows);
}

} // namespace HalvoGameCommon::FallingShapes
