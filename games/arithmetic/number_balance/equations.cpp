#include "games/arithmetic/number_balance/equations.h"

#include <algorithm>
#include <optional>

#include "engine/services/random.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

bool isSign(const std::string& token)
{
    return token == "+" || token == "-";
}

static Formula getFormula(const Tokens& tokens, Plate plate)
{
    auto first = tokens.begin() + (plate == Plate::left ? 0 : kPlacesAPlate);
    return *first == kNoPlace ? Formula{{first[1]}} : Formula{{first, first + kPlacesAPlate}};
}

int weigh(const Tokens& tokens, Plate plate)
{
    return executeFormula(getFormula(tokens, plate), "", Division::truncated).value_or(0);
}

std::string spell(const Tokens& tokens, Plate plate)
{
    Formula formula = getFormula(tokens, plate);
    return formula.sign() ? formula.text() + "=" + std::to_string(weigh(tokens, plate)) : formula.text();
}

namespace
{

constexpr size_t kQuestionCells = 9, kAnswerCells = 11, kTrayCell = 13;

// Of a level: the last row that fills a cell has the say.
struct Settings {
    explicit Settings(const std::vector<SheetRow>& rows)
    {
        auto read = [&](size_t cell) {
            auto last = std::find_if(rows.rbegin(), rows.rend(), [&](auto& row) { return !row[cell].empty(); });
            return last == rows.rend() ? "0" : (*last)[cell];
        };
        auto count = [&](size_t cell) { return size_t(std::max(0, SimpleUtil::stoi(read(cell)))); };
        problemCount = count(1), removedBoxCount = count(3);
        removeUnknowns = SimpleUtil::iCompare(read(4), "TRUE");
        traySlotCount = count(5), emptyTraySlotCount = std::min(count(6), traySlotCount);
        swapsSides = count(7) != count(8);
    }
    size_t problemCount, removedBoxCount, traySlotCount, emptyTraySlotCount;
    bool removeUnknowns, swapsSides;
};

std::optional<Tokens> parsePlates(const SheetRow& row, size_t firstCell, bool swapped)
{
    Tokens plates;
    for (size_t side : {0, 1}) {
        auto tokens = splitFormula(row[firstCell + (side != swapped)]).tokens;
        if (tokens.size() == 1) tokens = {kNoPlace, tokens[0], kNoPlace};
        if (tokens.size() != kPlacesAPlate || std::ranges::count(tokens, "") > 0) return {};
        std::ranges::copy(tokens, plates.begin() + side * kPlacesAPlate);
    }
    return plates;
}

void takeOff(ProblemStruct& problem, const Tokens& question, const Settings& settings)
{
    for (size_t i = 0; i < kPlaces; ++i) {
        bool isTaken =
            settings.removeUnknowns ? question[i] == "?" : settings.removedBoxCount == 2 && isSign(problem.plates[i]);
        if (isTaken) problem.tray.push_back(std::exchange(problem.plates[i], ""));
    }
}

void addSpareBoxes(ProblemStruct& problem, const SheetRow& row, const Settings& settings)
{
    size_t filled = settings.traySlotCount - settings.emptyTraySlotCount;
    std::vector<std::string> words = {"+", "+", "-", "-"};
    if (settings.removeUnknowns && filled > 0) words = SimpleUtil::splitWithTrim(row[kTrayCell], ',');
    std::erase(words, "");
    for (const std::string& taken : problem.tray)
        if (auto same = std::ranges::find(words, taken); same != words.end()) words.erase(same);
    shuffle(words);
    words.resize(std::min(words.size(), filled - std::min(filled, settings.removedBoxCount)));
    problem.tray.insert(problem.tray.end(), words.begin(), words.end());
    shuffle(problem.tray);
}

std::optional<ProblemStruct> deal(const SheetRow& row, const Settings& settings)
{
    bool swapped = settings.swapsSides && randomInt(0, 1) == 0;
    auto question = parsePlates(row, kQuestionCells, swapped), answer = parsePlates(row, kAnswerCells, swapped);
    if (!question || !answer) return {};

    ProblemStruct problem;
    problem.rearranges = settings.removedBoxCount == 0;
    problem.answer = *answer;
    problem.plates = problem.rearranges ? *question : *answer;
    if (!problem.rearranges) takeOff(problem, *question, settings);
    if (!problem.rearranges && problem.tray.empty()) return {}; // nothing to do, and so no end
    addSpareBoxes(problem, row, settings);
    problem.trayPlaces = std::max(settings.traySlotCount, problem.tray.size());
    return problem;
}

} // namespace

std::vector<ProblemStruct> loadProblems(int level)
{
    auto rows = readLevelRows(level);
    Settings settings(rows);
    shuffle(rows);
    std::vector<ProblemStruct> problems;
    for (const SheetRow& row : rows) {
        if (problems.size() == settings.problemCount) break;
        if (auto problem = deal(row, settings)) problems.push_back(*problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::RazozaridIvuvevuve
