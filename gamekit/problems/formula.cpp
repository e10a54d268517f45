#include "gamekit/problems/formula.h"

#include <algorithm>
#include <span>
#include <utility>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

int Formula::left() const
{
    return tokens.empty() ? 0 : SimpleUtil::stoi(tokens[0]);
}

char Formula::sign() const
{
    return tokens.size() < 2 ? '\0' : tokens[1][0];
}

int Formula::right() const
{
    return tokens.size() < 3 ? 0 : SimpleUtil::stoi(tokens[2]);
}

std::string Formula::text() const
{
    return SimpleUtil::getJoinString(tokens, "");
}

// --- Reading cells

SheetOptions getOptionMap(const std::string& cell, char between, char assign)
{
    SheetOptions options;
    for (const std::string& item : SimpleUtil::splitWithTrim(cell, between)) {
        auto parts = SimpleUtil::splitWithTrim(item, assign);
        if (!parts.empty()) options[parts[0]] = parts.size() > 1 ? parts[1] : "";
    }
    return options;
}

Formula splitFormula(const std::string& text)
{
    std::string plain = SimpleUtil::removeSpaces(text);
    for (auto [written, sign] : {std::pair("*", "x"), {"×", "x"}, {"÷", "/"}})
        SimpleUtil::replaceAll(plain, written, sign);

    Formula formula{{""}};
    for (char c : plain) {
        if (std::string_view("+-x/=").find(c) == std::string_view::npos)
            formula.tokens.back() += c;
        else
            formula.tokens.insert(formula.tokens.end(), {std::string(1, c), ""});
    }
    return formula;
}

static Formula drawTerms(Formula formula, SheetOptions options)
{
    for (size_t i = 0; i < formula.tokens.size(); i += 2) {
        std::string term = formula.tokens[i];
        const std::string& exclusion = options[i + 1 < formula.tokens.size() ? "left_no" : "right_no"];
        formula.tokens[i] = drawBounded(
            term + " but not " + exclusion, [&] { return generateNumber(term); },
            [&](const std::string& drawn) { return int(isExcluded(SimpleUtil::stoi(drawn), exclusion)); });
    }
    return formula;
}

Formula parseFormula(const std::string& cell, const SheetOptions& options)
{
    Formula formula = splitFormula(cell);
    formula.tokens.resize(std::min<size_t>(formula.tokens.size(), 3));
    return drawTerms(std::move(formula), options);
}

Formula parseWholeFormula(const std::string& cell, const SheetOptions& options)
{
    return drawTerms(splitFormula(cell), options);
}

// --- Values

static std::optional<int> combine(int64_t a, char sign, int64_t b, Division division)
{
    if (sign == '/') {
        bool leavesRest = b != 0 && a % b != 0 && division != Division::truncated;
        if (b == 0 || leavesRest || (a == 0 && division == Division::exactAndNotZero)) return {};
    }
    int64_t value = sign == '+' ? a + b : sign == '-' ? a - b : sign == 'x' ? a * b : a / b;
    if (!std::in_range<int>(value)) return {};
    return int(value);
}

static std::optional<int> executeSide(std::span<const std::string> tokens, int unknown, Division division)
{
    if (tokens.size() % 2 == 0) return {};
    std::optional<int> value = 0;
    for (size_t i = 0; value && i < tokens.size(); i += 2) {
        char sign = i == 0 ? '+' : tokens[i - 1][0];
        if (tokens[i].empty() || std::string_view("+-x/").find(sign) == std::string_view::npos) return {};
        value = combine(*value, sign, tokens[i] == "?" ? unknown : SimpleUtil::stoi(tokens[i]), division);
    }
    return value;
}

std::optional<int> executeFormula(const Formula& formula, const std::string& unknown, Division division)
{
    const auto& tokens = formula.tokens;
    bool asks = SimpleUtil::vectorIn(tokens, "?");
    int guess = asks && !unknown.empty() ? drawNumber(unknown) : 0;
    auto equals = std::ranges::find(tokens, "=");
    auto value = executeSide({tokens.begin(), equals}, guess, division);
    if (!value || equals == tokens.end()) return value;
    if (value != executeSide({equals + 1, tokens.end()}, guess, division)) return {};
    return asks ? guess : *value;
}

// --- Conditions

bool validateAnswer(int value, const std::string& condition)
{
    auto accepts = [value](const std::string& item) {
        if (item.find('~') == std::string::npos) return value == SimpleUtil::stoi(item);
        auto ends = SimpleUtil::splitWithTrim(item, '~');
        return ends.size() > 1 && SimpleUtil::stoi(ends[0]) <= value && value <= SimpleUtil::stoi(ends[1]);
    };
    return condition.empty() || std::ranges::any_of(SimpleUtil::splitWithTrim(condition, ','), accepts);
}

bool isExcluded(int value, const std::string& exclusion)
{
    return !exclusion.empty() && validateAnswer(value, exclusion);
}

bool regroups(const Formula& formula, int column)
{
    int64_t next = 10;
    while (column-- > 0) next *= 10;
    int64_t a = formula.left() % next, b = formula.right() % next;
    return formula.sign() == '+' ? a + b >= next : formula.sign() == '-' && a < b;
}

int countRegroupings(const Formula& formula)
{
    int count = 0, column = kOnes;
    for (int rest = std::max(formula.left(), formula.right()); rest > 0; rest /= 10)
        count += regroups(formula, column++);
    return count;
}

} // namespace HalvoGameCommon
