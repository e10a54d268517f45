#include "levelfinder/leveltest/leveltest_view.h"

#include <numeric>
#include <regex>

#include "engine/widgets/button.h"
#include "levelfinder/level_test_manager.h"
#include "levelfinder/leveltest/board.h"
#include "levelfinder/leveltest/leveltest_problembank.h"
#include "tests/gamekit/played_game.h"

using enum LevelTestFormat;
using Problem = leveltest_problemunit_info;

class LevelTestScene : public PlayedGame
{
protected:
    LevelTestScene() { launch({.language = "en", .consented = true}); }

    void startWith(const std::string& problem)
    {
        replace("LevelTest/DataFiles/practice_leveltest_A.json", R"({"problemList": [)" + problem + "]}");
        driver->startGame("leveltest", 1);
        driver->wait(1.5f);
    }
    void tap(const std::string& what)
    {
        driver->tap(what);
        driver->wait(0.3f);
    }
    static leveltestView* view() { return static_cast<leveltestView*>(root()); }
    static bool canConfirm() { return static_cast<Button*>(named("confirm"))->isEnabled(); }
    std::string marks()
    {
        driver->wait(1);
        return view()->getMarks();
    }
};

TEST_F(LevelTestScene, OnlyTheFirstCardCounts)
{
    startWith(R"({"problemFormat": "multiple", "optionobjects": [{"numberValue": 1}, {"isCorrect": true}]})");
    driver->tap("#card0");
    driver->tap("#card1");
    EXPECT_EQ(marks(), "0");
}

TEST_F(LevelTestScene, ANumberCanBeConfirmedWhileAnyBlockShows)
{
    startWith(R"({"problemFormat": "click-button", "correctAnswer": "2",
        "mainobjects": [{"name": "dot", "numberValue": 10}, {"name": "dot"}],
        "optionobjects": [{"name": "dot", "displayTarget": "dot_10"}, {"name": "dot", "displayTarget": "dot_1"}]})");
    EXPECT_FALSE(canConfirm());
    for (const char* button : {"#remove ones", "#add ones", "#add ones", "#remove tens", "#remove tens"}) tap(button);
    ASSERT_TRUE(canConfirm());
    driver->tap("#confirm");
    EXPECT_EQ(marks(), "1");
}

TEST_F(LevelTestScene, ACardLandsWhereItIsLetGo)
{
    startWith(
        R"({"problemFormat": "drag", "mainobjects": [{"displayTarget": "number", "numberValue": 4, "isCorrect": true}],
        "optionobjects": [{"numberValue": 3}, {"numberValue": 4}]})");
    Vec2 slot = at(named("slot0")), three = at(named("card0")), four = at(named("card1"));
    interruptDrag(four, slot);
    EXPECT_FALSE(canConfirm());

    driver->drag(three, slot);
    driver->wait(0.3f);
    EXPECT_TRUE(canConfirm());
    tap("#card1");
    EXPECT_EQ(at(named("card1")), four);
    driver->drag(four, slot);
    driver->wait(0.3f);
    EXPECT_EQ(at(named("card0")), three) << "it makes room";
    EXPECT_TRUE(canConfirm());

    driver->drag(slot, slot + Vec2(600, 0));
    driver->wait(0.3f);
    EXPECT_FALSE(canConfirm());
    driver->drag(four, slot);
    driver->tap("#confirm");
    EXPECT_EQ(marks(), "1");
}

TEST_F(LevelTestScene, AWrittenSumKeepsItsZero)
{
    startWith(R"({"problemFormat": "keypad-rightimage", "mainobjects": [{"numberValue": 20}, {"numberValue": 1}]})");
    std::string written;
    for (Label* label : all<Label>())
        if (label->getParent()->getParent() == view()->getBoard() && label->getPositionY() > 0 &&
            label->getPositionX() < 0)
            written += label->getString();
    EXPECT_EQ(written, "20");
}

TEST_F(LevelTestScene, LevelEAsksEachProblemOnceInAnOrderOfItsOwn)
{
    std::string problems, asked, inFile = "12345678";
    for (char answer : inFile) problems += R"({"levelName": "E", "correctAnswer": ")" + std::string{answer} + R"("},)";
    startWith(problems.substr(0, problems.size() - 1));
    for (size_t i = 0; i < inFile.size(); ++i) {
        while (!view()->getBoard() || view()->getBoard()->isAnswered()) driver->wait(0.5f);
        asked += view()->getBoard()->getProblem().correctAnswer;
        driver->getSolver().step();
    }
    EXPECT_NE(asked, inFile);
    EXPECT_TRUE(std::ranges::is_permutation(asked, inFile)) << asked;
}

TEST_F(LevelTestScene, AFileWithoutProblemsGivesNoResult)
{
    replace("LevelTest/DataFiles/practice_leveltest_A.json", "[1, 2");
    AppController::getInstance()->handleSlideInScene(Scene::create());
    driver->wait(1);
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::levelTest);
    AppController::getInstance()->startLevelTest(1);
    driver->wait(6);
    EXPECT_FALSE(AppController::getInstance()->getIsInGame());
    EXPECT_FALSE(LevelTestManager::getInstance()->hasResult());
}

TEST_F(LevelTestScene, TheLastLevelLeadsToNoOther)
{
    int last = AppController::getInstance()->getUserMaxLevel();
    LevelTestManager::getInstance()->startTest(last);
    LevelTestManager::getInstance()->setResult(LevelTestResultEnum::passed);
    EXPECT_EQ(LevelTestManager::getInstance()->getResultLevel(), last);
    LevelTestManager::getInstance()->stopTest();
}

// --- The packaged problems

static bool isTrue(const std::string& equation)
{
    std::smatch parts;
    if (!std::regex_match(equation, parts, std::regex(R"((\d+) ?(\+|−|×) ?(\d+) ?= ?(\d+))"))) return false;
    int a = std::stoi(parts[1]), b = std::stoi(parts[3]);
    return (parts[2] == "+" ? a + b : parts[2] == "−" ? a - b : a * b) == std::stoi(parts[4]);
}

// As far as the problem's own numbers tell; stories and riddles have none.
static bool agreesWithWhatIsShown(const Problem& problem)
{
    std::vector<int> numbers;
    std::string written;
    for (const leveltest_object_info& object : problem.mains) {
        numbers.push_back(object.numberValue);
        written += object.mathSymbol + (object.displayTarget == "mathSymbol" ? "" : std::to_string(object.numberValue));
    }
    const std::string& asked = problem.problemQuestion;
    int answer = std::atoi(problem.correctAnswer.c_str());
    if (problem.format == keypadFillIn)
        return isTrue(std::regex_replace(problem.problemDescription, std::regex(R"(\( +\))"), problem.correctAnswer));
    if (problem.format == keypadPlaceValue) return problem.problemDescription == problem.correctAnswer;
    if (problem.format == multipleSentence)
        return std::ranges::all_of(problem.options, [](auto& each) { return isTrue(each.name) == each.isCorrect; });
    if (problem.format == keypadRightImage || problem.format == keypadVerticalOp)
        return isTrue(written + "=" + problem.correctAnswer);
    if (written.find('=') != std::string::npos)
        return isTrue(written) && (problem.format == drag || numbers.back() == answer);
    if (numbers.empty()) return true;
    if (asked == "fewer" || asked == "smallest") return answer == std::ranges::min(numbers);
    if (asked == "more" || asked.starts_with("large") || asked == "hexagon") return answer == std::ranges::max(numbers);
    if (asked == "gaps" || asked == "missing") {
        for (size_t i = 0; i < numbers.size(); ++i)
            if (numbers[i] != numbers[0] + int(i) * (numbers[1] - numbers[0]) ||
                (problem.mains[i].name == "blank" && numbers[i] != answer))
                return false;
        return true;
    }
    int all = std::accumulate(numbers.begin(), numbers.end(), 0);
    return problem.format == clickButton ? all != answer : all == answer;
}

TEST_F(LevelTestScene, ThePackagedProblemsAreTrueAndUseEveryFormat)
{
    std::set<LevelTestFormat> formats;
    std::set<std::string> keys;
    for (char level = 'A'; level <= 'H'; ++level) {
        auto problems = readLevelTestProblems(
            leveltest_problembank().generateParametersWithFileName(std::string("practice_leveltest_") + level));
        EXPECT_EQ(problems.size(), 10u);
        for (const Problem& problem : problems) {
            SCOPED_TRACE(level + (": " + problem.correctAnswer));
            formats.insert(problem.format);
            keys.insert(problem.problemQuestion);
            if (problem.format == keypadWordProblem || problem.format == multipleList)
                keys.insert(problem.problemDescription);
            EXPECT_TRUE(agreesWithWhatIsShown(problem));
            if (problem.usesKeypad() || problem.format == drag || problem.format == clickButton) continue;
            const auto& cards = problem.format == clickWithoutButton ? problem.mains : problem.options;
            for (const leveltest_object_info& card : cards)
                EXPECT_EQ(card.isCorrect, card.name == problem.correctAnswer ||
                                              std::to_string(card.numberValue) == problem.correctAnswer);
        }
    }
    EXPECT_EQ(formats.size(), size_t(multipleList) + 1);

    keys.erase("");
    for (std::string language : {"en", "zh-Hans", "ko", "ja", "fr", "de", "es", "pt"}) {
        SentenceTable sentences;
        sentences.load("LevelTest/DataFiles/leveltest_sentences_" + language + ".json");
        for (const std::string& key : keys) EXPECT_TRUE(sentences.contains(key)) << language << " " << key;
    }
}
