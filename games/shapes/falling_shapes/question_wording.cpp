/*
 * Gives a problem its question text, highlighted phrase, voice name and voice parameters. Each
 * word function turns the first entries of the problem's lists, or a count rule, into localized
 * words; askWith() orders a quality and a noun for the language, and ask() puts the finished
 * phrase into the question. The lists read here must not be empty, since their front is taken
 * unchecked. Enum values serve both as indexes into the word tables and as numbers for the voice,
 * so their order matters here.
 */
#include "games/shapes/falling_shapes/question_wording.h"

#include "app/halvo_game_controller.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"

namespace HalvoGameCommon::FallingShapes
{

// The game's settings name the keys of its texts.
static std::string getText(const std::string& name, const std::vector<std::string>& arguments = {})
{
    auto* app = HalvoGameController::getInstance();
    std::string key = getSetting("key_" + name);
    return arguments.empty() ? app->getStringForKey(key) : app->getStringWithFormat(key, arguments);
}

static bool speaks(const std::string& language)
{
    return ParamManager::getInstance()->options.language == language;
}

static std::string getShapeLocalizedString(const FallingShapesProblem& problem)
{
    // Follows the order of ShapeType. Both kinds of triangle share one word, and `none` has no
    // entry, so the type must be a real shape.
    static const std::string words[] = {"circles",   "triangles",      "hexagons",   "octagons",
                                        "ovals",     "parallelograms", "pentagons",  "rectangles",
                                        "rhombuses", "squares",        "trapezoids", "triangles"};
    return getText("shape_" + words[int(problem.types.front())]);
}

static std::string getColorLocalizedString(ShapeColor color)
{
    // Follows the order of ShapeColor up to yellow. `any` would index past the end, so the color
    // must be settled before.
    static const std::string words[] = {"white", "grey", "green", "blue", "red", "pink", "orange", "purple", "yellow"};
    return getText("color_" + words[int(color)]);
}

static void ask(FallingShapesProblem& problem, const std::string& phrase, const std::string& voice)
{
    // The highlighted phrase is the same string that goes into the question, so it can be found
    // there again.
    problem.highlightText = phrase;
    problem.questionText = getText("question_find", {phrase});
    problem.voiceName = "game_fallingshapes_question" + voice;
}

// "red circles": the quality is the question's `kind`, with that value for the voice.
static void askWith(FallingShapesProblem& problem, const std::string& kind, int value, std::vector<std::string> words)
{
    // Callers pass the quality first and the noun second, except Korean fills, which come already
    // turned round and are not swapped here.
    bool nounComesFirst = speaks("es") || speaks("pt") || (speaks("fr") && kind != "size"); // "petits cercles"
    if (nounComesFirst) std::swap(words[0], words[1]);
    ask(problem, getText("question_" + kind + "_shape", words), "_" + kind + "_shape");
    // Red squares, for example, send shape 9 and color 4.
    problem.voiceParams = {{"shape", float(problem.types.front())}, {kind, float(value)}};
}

void wordShape(FallingShapesProblem& problem)
{
    ask(problem, getShapeLocalizedString(problem), "");
    problem.voiceParams = {{"shape", float(problem.types.front())}};
}

void wordColor(FallingShapesProblem& problem)
{
    ShapeColor color = problem.colors.front();
    askWith(problem, "color", int(color), {getColorLocalizedString(color), getShapeLocalizedString(problem)});
}

void wordSize(FallingShapesProblem& problem)
{
    ShapeSize size = problem.sizes.front();
    // Any size other than 2x2 is called small.
    askWith(problem, "size", int(size),
            {getText(size == ShapeSize::size_2x2 ? "size_big" : "size_small"), getShapeLocalizedString(problem)});
}

void wordFill(FallingShapesProblem& problem)
{
    static const std::string names[] = {"fill_whole", "fill_half", "fill_quarter"};
    int fill = int(problem.fills.front());
    std::string shape = getShapeLocalizedString(problem);
    if (speaks("ko"))
        askWith(problem, "fill", fill, {shape, getText(names[fill] + "_ko")});
    else
        askWith(problem, "fill", fill, {getText(names[fill]), shape});
}

void wordFraction(FallingShapesProblem& problem)
{
    bool isHalf = problem.fills.front() == FillType::half;
    // Any fill other than half is worded as a quarter.
    std::string shape = getShapeLocalizedString(problem), share = isHalf ? "½" : "¼", parts = isHalf ? "2" : "4";
    if (speaks("de")) share = "zu " + share;
    if (speaks("ja")) share = parts + "ぶんの1 ぬった";
    // The written text keeps the sign "½", while the speech text spells the fraction out in words.
    if (speaks("ko")) {
        share += "만 칠한";
        problem.speechText =
            getText("question_find", {getText("question_fill_shape", {parts + "분의1만 칠한", shape})});
    }
    askWith(problem, "fill", int(problem.fills.front()), {share, shape});
}

void wordCount(FallingShapesProblem& problem, const CountRule& rule, bool ofSides)
{
    std::string thing = ofSides ? "side" : "angle";
    // Indexed by rule.kind, so the order must match that enum.
    const std::string forms[] = {thing + "s", thing + "_" + thing, "more_" + thing + "s", "less_" + thing + "s"};
    std::vector numbers = {std::to_string(rule.n)};
    problem.voiceParams = {{"num1", float(rule.n)}};
    if (rule.kind == CountRule::either) {
        numbers.push_back(std::to_string(rule.m));
        problem.voiceParams["num2"] = float(rule.m);
    }
    // Exactly 0 angles has a text of its own, but the voice keeps the ordinary form with num1 = 0.
    bool isRound = !ofSides && rule.kind == CountRule::exactly && rule.n == 0;
    ask(problem, getText("question_" + (isRound ? "no_angles" : forms[rule.kind]), numbers), "_" + forms[rule.kind]);
}

} // namespace HalvoGameCommon::FallingShapes
