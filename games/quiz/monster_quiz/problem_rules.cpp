#include "games/quiz/monster_quiz/problem_rules.h"

#include <algorithm>
#include <set>

#include "engine/services/random.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"
#include "games/quiz/monster_quiz/cells.h"

namespace MonsterQuiz
{

using namespace HalvoGameCommon;
using engine::randomInt;
using std::to_string;

static void draw(std::string& cell)
{
    cell = generateNumber(cell);
}

static void drawPair(std::string& first, std::string& second)
{
    size_t index = size_t(randomInt(0, std::max(1, int(getItems(first).size())) - 1));
    first = getItem(first, index);
    second = getItem(second, index);
}

static Words drawThree(const std::string& range)
{
    return shuffled(drawLots(toNumber(getItem(range, 0, '~')), toNumber(getItem(range, 1, '~')), 3));
}

static std::string drawChoices(const std::string& answer, const std::string& candidates, size_t count,
                               const std::string& first = "")
{
    Words choices = {answer}, others = shuffled(getItems(candidates));
    std::ranges::stable_partition(others, [&](const auto& other) { return other.starts_with(first); });
    for (const auto& other : others)
        if (choices.size() < count && other != answer) choices.push_back(other);
    return join(shuffled(choices));
}

// There is no minus key, so results below 0 don't count.
static bool solve(Problem& p, const Formula& formula, const std::string& allowed = "")
{
    int result = executeFormula(formula, allowed).value_or(-1);
    bool good = result >= 0 && validateAnswer(result, allowed);
    p.answer = to_string(std::max(result, 0));
    return good;
}

static bool meetsRegrouping(const Formula& formula, const std::string& settings)
{
    const std::string key = "regrouping_";
    size_t at = settings.find(key);
    if (at == std::string::npos) return true;
    std::string demand = getItem(settings.substr(at + key.size()), 0);
    if (demand == "true" || demand == "false") return (countRegroupings(formula) > 0) == (demand == "true");
    int digits = toNumber(demand);
    for (int column = 0, shorter = std::min(formula.left(), formula.right()); column == 0 || shorter > 0;
         ++column, shorter /= 10, digits /= 10)
        if (regroups(formula, column) != (digits % 10 == 1)) return false;
    return true;
}

static bool drawFormula(Problem& p)
{
    constexpr int kLevelOfFormulaLists = 38;
    if (p.type == "basic_arithmetics" && p.level == kLevelOfFormulaLists) p.question = drawWord(p.question);
    Formula formula = parseWholeFormula(p.question);
    p.question = join(formula.tokens);
    return solve(p, formula, std::string(p.answer)) && meetsRegrouping(formula, p.optionProperty);
}

static bool drawOrder(Problem& p)
{
    draw(p.question);
    Counts settings = getOptionProperty(p.optionProperty);
    int step = settings["multiple"], first = drawNumber(p.condition);
    Words numbers;
    bool good = step <= 0 || first % step == 0;
    for (int i = 0; i < 4; ++i) {
        int number = step > 0 ? first + i * step : drawNumber(p.condition);
        good = good && validateAnswer(number, p.condition) && !has(numbers, to_string(number));
        numbers.push_back(to_string(number));
    }
    p.condition = join(shuffled(numbers));
    std::ranges::sort(numbers, {}, toNumber);
    if (p.question == "descending") std::ranges::reverse(numbers);
    p.answer = join(numbers);
    return good;
}

static bool drawMake(Problem& p)
{
    draw(p.question);
    draw(p.answer);
    bool isGiven = getOptionProperty(p.optionProperty)["predefine"] == 1;
    p.options = getAnswerOption(p.answer, p.optionProperty, 3, isGiven ? "" : p.question);
    int all = toNumber(p.question), total = toNumber(p.condition);
    for (const auto& option : getItems(p.options)) all += toNumber(option);
    return toNumber(p.question) + toNumber(p.answer) == total && all != 2 * total;
}

static bool drawDrag(Problem& p)
{
    const std::string& kind = p.subType;
    if (kind == "make") return drawMake(p);
    if (kind == "order") return drawOrder(p);
    if (kind == "day" || kind == "month") {
        p.answer = join(drawLots(0, kind == "day" ? 6 : 11, toNumber(p.optionProperty)));
    } else if (kind == "block" || kind == "count") {
        draw(p.answer);
    } else if (kind == "clock") {
        drawPair(p.answer, p.optionProperty);
    } else if (kind == "number") {
        Words three = drawThree(p.question);
        if (three.size() < 3) return false;
        p.answer = three[0] + "," + three[1];
        p.optionProperty = three[2];
    } else if (kind == "formula") {
        Formula formula = parseWholeFormula(p.question);
        p.question = formula.text();
        draw(p.optionProperty);
        return executeFormula(formula) == toNumber(p.answer) && !has(formula.tokens, p.optionProperty);
    } else if (kind == "multiple") {
        drawPair(p.question, p.answer);
        p.question = join(getItems(p.question, '_'));
        p.optionProperty = p.answer = join(getItems(p.answer, '_'));
    } else if (kind == "inequality") {
        draw(p.question);
        draw(p.condition);
    }
    return true;
}

static bool drawClick(Problem& p)
{
    std::string candidates = p.question;
    draw(p.question);
    if (p.subType == "figure") {
        p.extra = p.options;
        p.options = p.answer;
        draw(p.answer);
        p.condition = p.optionProperty;
    } else if (p.subType == "compare") {
        int a = drawNumber(getItem(p.condition, 0)), b = drawNumber(getItem(p.condition, 1));
        p.answer = to_string(p.question == "larger" ? std::max(a, b) : std::min(a, b));
        p.condition = to_string(a) + "," + to_string(b);
        return a != b;
    } else if (p.subType == "counting") {
        draw(p.answer);
        p.extra = p.optionProperty;
        p.optionProperty = getAnswerOption(p.answer, p.extra, 3);
    } else if (p.subType == "division") {
        p.extra = candidates;
        p.answer = p.question;
        std::string shape = p.answer.substr(0, p.answer.find_first_of("0123456789"));
        p.optionProperty = drawChoices(p.answer, candidates, 3, shape); // the shape alone doesn't tell the answer
    }
    return true;
}

static bool drawKeypad(Problem& p)
{
    const std::string& kind = p.subType;
    if (kind == "word" || kind == "moreless") {
        Words parts = getItems(drawWord(p.question), '_');
        if (parts.size() < 3) return false;
        Formula formula = parseWholeFormula(parts[2]);
        parts[2] = formula.text();
        p.question = join(parts, "_");
        return solve(p, formula, std::string(p.answer));
    }
    if (kind == "digit") {
        draw(p.question);
        draw(p.condition);
        int place = toNumber(p.condition);
        p.answer = to_string(place ? toNumber(p.question) / place % 10 * place : 0);
        return p.question.find('0') == std::string::npos;
    }
    if (kind == "formula" && p.question.find('?') == std::string::npos) {
        Formula formula = parseWholeFormula(drawWord(p.question));
        p.question = formula.text() + "=?";
        return solve(p, formula);
    }
    if (kind == "formula" || kind == "multiple") drawPair(p.question, p.answer);
    if (kind == "counting") draw(p.answer);
    return true;
}

static std::string drawFractions(const std::string& answer)
{
    const int numerator = toNumber(getItem(answer, 0, '/')), denominator = toNumber(getItem(answer, 1, '/'));
    std::set<std::string> fractions = {answer};
    for (int tries = 0; tries < 1000 && fractions.size() < 4; ++tries) {
        int above = numerator, below = denominator, direction = randomInt(0, 1) ? -1 : 1;
        if (randomInt(0, 3) > 0)
            above += direction * randomInt(1, 3);
        else
            below += direction;
        if (above >= 1 && above <= below && below >= 2) fractions.insert(to_string(above) + "/" + to_string(below));
    }
    return join(shuffled({fractions.begin(), fractions.end()}));
}

static bool drawMultipleChoice(Problem& p, bool metricOnly)
{
    const std::string& kind = p.subType;
    if (kind == "table" || kind == "graph" || kind == "table_graph") {
        Words counts = drawThree(p.answer);
        if (counts.empty()) return false;
        p.answer = std::ranges::max(counts, {}, toNumber);
        p.optionProperty = join(counts);
        if (kind != "table_graph") return true;
        p.answer = join(shuffled(counts));
        return p.answer != p.optionProperty;
    }
    if (kind == "make10" || kind == "unknown" || kind.starts_with("calculation")) {
        bool good = drawFormula(p);
        p.optionProperty = getAnswerOption(p.answer, p.optionProperty, 3);
        return good;
    }
    std::string candidates = p.answer;
    draw(p.answer);
    if (kind == "ruler") {
        int length = std::max(2, toNumber(p.answer));
        if (!metricOnly && randomInt(0, 1)) p.extra = "in";
        p.answer = to_string(p.extra == "in" ? length / 2 : length);
        p.optionProperty = getAnswerOption(p.answer, p.optionProperty, 4);
    } else if (kind == "figure") {
        p.extra = candidates;
        p.optionProperty = drawChoices(p.answer, candidates, 4);
    } else if (kind == "howmany" || kind == "counting") {
        p.optionProperty = getAnswerOption(p.answer, p.optionProperty, 3);
    } else if (kind == "figure2") {
        draw(p.question);
        draw(p.condition);
        auto table = figureTables.find(p.question);
        if (table == figureTables.end() || !table->second.contains(p.condition)) return false;
        p.answer = to_string(table->second.at(p.condition));
        p.optionProperty = getAnswerOption(p.answer, "interval_3,min_1", 4);
    } else if (kind == "fraction") {
        p.optionProperty = drawFractions(p.answer);
    }
    return true;
}

bool applyRules(Problem& p, bool metricOnly)
{
    if (p.type == "drag") return drawDrag(p);
    if (p.type == "click") return drawClick(p);
    if (p.type == "keypad") return drawKeypad(p);
    if (p.type == "multiple_choice") return drawMultipleChoice(p, metricOnly);
    if (p.type == "form") {
        draw(p.answer);
    } else if (p.type == "basic_arithmetics" && p.subType == "repeated_addition") {
        p.extra = generateNumber(p.question);
        p.question = join(Words(size_t(std::max(0, toNumber(p.answer))), p.extra), "+") + "=" + p.extra + "x?";
    } else if (p.type == "basic_arithmetics" || p.type == "double_digit") {
        return drawFormula(p);
    }
    return true;
}

} // namespace MonsterQuiz
