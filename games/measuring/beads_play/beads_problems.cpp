#include "games/measuring/beads_play/beads_problems.h"

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::BeadsPlay
{

constexpr std::string_view kTimes = "×";

std::vector<Problem> drawProblems(int level)
{
    constexpr size_t kFirstCell = 3;
    std::vector<Problem> problems;
    for (const SheetProblem& choices : readProblems(level, 1, EmptyNumber::next)) {
        auto cells = pick(choices.rows).begin() + kFirstCell;
        Problem problem(cells, cells + kMostBeads);
        std::erase(problem, "");
        if (!problem.empty()) problems.push_back(problem);
    }
    return problems;
}

int calculateExpression(const std::string& cell)
{
    size_t sign = cell.rfind(kTimes);
    return std::atoi(cell.c_str()) * (sign == std::string::npos ? 1 : std::atoi(cell.c_str() + sign + kTimes.size()));
}

int getMultiplier(const Problem& problem)
{
    return std::atoi(problem.front().c_str());
}

std::string getOtherForm(const std::string& shown, int value, int multiplier)
{
    if (shown != std::to_string(value)) return std::to_string(value);
    if (multiplier == 0 || value % multiplier != 0 || value / multiplier > int(kMostThreaded)) return shown;
    return std::to_string(multiplier) + std::string(kTimes) + std::to_string(value / multiplier);
}

std::vector<Vec2> drawPlaces(Size field)
{
    constexpr int kInRing = 8;
    constexpr float kLowered = 0.9f;
    auto [width, height] = field;
    auto between = [](float low, float high) { return float(randomInt(int(low), int(high))); };
    std::vector<Vec2> places;
    for (int i = 0; i < kInRing; ++i) {
        float fromTheTop = radians(std::trunc(33.75f * float(i) - 60));
        places.emplace_back(width / 2 + std::sin(fromTheTop) * std::trunc(width / 2.5f),
                            height / 2 + std::cos(fromTheTop) * std::trunc(height / 3 - 70));
    }
    places.push_back({between(width / 2, width - 250), height - between(250, 300)});
    places.push_back({width / 2 - randomFloat(200, 250), between(250, 300)});
    places.push_back({width - between(170, 190), between(250, 300)});
    places.push_back({between(200, 250), between(250, 300)});
    for (Vec2& place : places) place.y *= kLowered;
    shuffle(places);
    return places;
}

} // namespace HalvoGameCommon::BeadsPlay
