/*
 * Draws one shape at random for each problem of the level's sheet, together with its strokes, and
 * puts shape names in capitals.
 */
#include "games/measuring/shape_tracing/shape_problems.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"
#include "games/measuring/shape_tracing/tracing_guideline.h"

namespace HalvoGameCommon::Tracing
{

std::vector<ShapeProblem> drawShapesToTrace(int level)
{
    std::vector<ShapeProblem> shapes;
    for (SheetProblem& problem : readProblems(level)) {
        shuffle(problem.rows);
        for (const SheetRow& row : problem.rows) {
            ShapeProblem shape{
                row[2], SimpleUtil::readJson(getSetting("dataPath") + "stroke.shapetracing." + row[2] + ".json")};
            // This guideline only tells whether the strokes hold a group to trace, so scale and
            // offset don't matter.
            TracingGuideline trial;
            trial.setPoints(shape.strokes, {1, 1}, {});
            if (trial.countGroups() == 0) continue;
            shapes.push_back(std::move(shape));
            break;
        }
    }
    return shapes;
}

std::string toCapitals(const std::string& name)
{
    std::string text = SimpleUtil::stringToUpper(name);
    SimpleUtil::replaceAll(text, "œ", "Œ");
    // In UTF-8 these letters are the byte c3 and a second one, 0x20 above that of the capital: "é"
    // is c3 a9, "É" c3 89. The two exceptions are "÷" and "ÿ", which have no capital there.
    for (size_t i = 1; i < text.size(); ++i) // from "à" to "þ"
        if (text[i - 1] == '\xc3' && text[i] >= '\xa0' && text[i] != '\xb7' && text[i] != '\xbf')
            text[i] = char(text[i] - 0x20);
    return text;
}

} // namespace HalvoGameCommon::Tracing
