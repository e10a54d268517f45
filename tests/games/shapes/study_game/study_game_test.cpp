#include "engine/animation/skeleton.h"
#include "gamekit/input/halvo_answer_box.h"
#include "games/shapes/study_game/keypad_problem_view.h"
#include "games/shapes/study_game/math_study_game_scene.h"
#include "games/shapes/study_game/study_look.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::MathStudyGame
{

using testing::ElementsAre;

class StudyGameTest : public PlayedGame
{
protected:
    StudyData loadTables()
    {
        start("StudyGameShapes", 1, 1);
        StudyData data;
        data.loadTables(getSetting("dataPath"));
        return data;
    }
    static size_t countPopups() { return Finger::findAll<ConceptCardPopup>(root()->getScene()).size(); }
    void tap(const std::string& name)
    {
        Node* node = Finger::findNamed(root()->getScene(), name);
        ASSERT_TRUE(node) << name;
        driver->tap(at(node));
    }
    void startAt(const std::string& problem)
    {
        launch();
        replace("games/studygameaddsub/levels.tsv", "1\t1\t" + problem + "\t\tcc_op_add\n");
        driver->startGame("StudyGameAddSub", 1);
        driver->wait(3);
    }
    void type(const std::string& box, const std::string& digits)
    {
        tap(box);
        driver->wait(0.3f);
        for (char digit : digits) tap(std::string("key") + digit);
        tap("confirm");
        driver->wait(0.4f);
    }

    // Of a picture, for the word that a problem's title key ends in
    static int count(const std::string& picture, const std::string& key)
    {
        static const std::map<std::string, std::array<int, 3>> known = {{"triangle", {1, 3, 3}},
                                                                        {"square", {1, 4, 4}},
                                                                        {"trapezoid", {1, 4, 4}},
                                                                        {"pentagon", {1, 5, 5}},
                                                                        {"hexagon", {1, 6, 6}},
                                                                        {"octagon", {1, 8, 8}},
                                                                        {"cube", {6, 12, 8}},
                                                                        {"horizontalrectangularprism", {6, 12, 8}},
                                                                        {"triangularprism", {5, 9, 6}},
                                                                        {"verticalrectangularprism", {6, 12, 8}},
                                                                        {"triangularpyramid", {4, 6, 4}},
                                                                        {"longpyramid", {5, 8, 5}},
                                                                        {"shortpyramid", {5, 8, 5}}};
        auto says = [&](const char* word) { return key.find(word) != std::string::npos; };
        return known.at(picture.substr(0, picture.find('.')))[says("]face")                    ? 0
                                                              : says("]edge") || says("]side") ? 1
                                                                                               : 2];
    }
};

TEST_F(StudyGameTest, AllFormsOccurAndAreTrue)
{
    StudyData data = loadTables();
    std::set<int> forms;
    for (const auto& problem : data.keypadProblems) {
        SCOPED_TRACE(problem.problemId);
        forms.insert(int(problem.problemType));
        if (problem.showsShape()) {
            EXPECT_EQ(std::stoi(problem.answer), count(problem.question, problem.direction));
            continue;
        }
        Formula formula = splitFormula(problem.question);
        EXPECT_GE(executeFormula(formula).value_or(-1), 0) << "and without a remainder";
        EXPECT_TRUE(problem.problemType != KeypadProblemType::columns || regroups(formula, kOnes));
    }
    for (const auto& problem : data.multipleChoiceProblems) {
        SCOPED_TRACE(problem.problemId);
        forms.insert(100 + int(problem.problemType));
        EXPECT_THAT(problem.choices, testing::Contains(problem.correctChoice));
        for (const std::string& choice : problem.choices) {
            bool fits = problem.picture.empty()
                            ? count(choice, problem.attributeKey) == std::stoi(problem.attributeValue)
                            : count(problem.picture, problem.question) == std::stoi(choice);
            EXPECT_EQ(fits, choice == problem.correctChoice) << choice;
        }
    }
    EXPECT_EQ(forms.size(), 14u);
}

TEST_F(StudyGameTest, EveryCardHasItsAnimationAndCountsRight)
{
    for (const auto& card : loadTables().conceptCards) {
        SCOPED_TRACE(card.cardId);
        auto* skeleton = SkeletonData::load(getImagePath_ui(card.skeletonFile), getImagePath_ui(card.atlasFile));
        ASSERT_TRUE(skeleton);
        EXPECT_TRUE(skeleton->hasAnimation(card.animationNames.at(0)));
        EXPECT_THAT(translate(card.description), testing::ContainsRegex("\\{.+\\}"));
        EXPECT_TRUE(card.text3.empty() || std::stoi(card.text3) == count(card.skeletonFile.substr(3), card.text2));
    }
}

TEST_F(StudyGameTest, TheTablesHaveAllThatTheLevelsName)
{
    for (const char* game : {"StudyGameAddSub", "StudyGameDivision", "StudyGameShapes"}) {
        start(game, 1, 0);
        StudyData data;
        data.loadTables(getSetting("dataPath"));
        for (int level = 1; level <= 5; ++level)
            for (const SheetRow& row : readLevelRows(level)) {
                EXPECT_TRUE(data.findKeypadProblemData(row[2]) || data.findMultipleChoiceProblemData(row[2])) << row[2];
                EXPECT_TRUE(data.findConceptCardData(row[4])) << row[4];
            }
    }
}

TEST_F(StudyGameTest, BoxesExpectTheStepsOfTheirForm)
{
    using enum KeypadProblemType;
    loadTables();
    auto values = [](KeypadProblemType type, const std::string& formula) {
        std::vector<int> expected;
        for (const auto& blank : KeypadForm::create({2048, 1221}, {"", type, formula, "", "", ""})->getBlanks())
            expected.push_back(blank.value);
        return expected;
    };
    EXPECT_THAT(values(steps, "12+5-9"), ElementsAre(17, 8, 8));
    EXPECT_THAT(values(columnSteps, "8+5-6"), ElementsAre(13, 13, 7));
    EXPECT_THAT(values(columns, "456+278"), ElementsAre(4, 3, 7));
    EXPECT_THAT(values(longDivision, "84/4"), ElementsAre(21));
    EXPECT_THAT(values(steps, "9/0"), ElementsAre(0)) << "too short for its form";
}

TEST_F(StudyGameTest, StepsOpenInTurnAndAWrongNumberIsNoMiss)
{
    startAt("step_2+3+1");
    auto* view = all<KeypadProblemView>().at(0);
    tap("box2");
    EXPECT_FALSE(view->getTypedBlank());
    type("box1", "4");
    EXPECT_EQ(view->findNextBlank()->box->getName(), "box1");
    EXPECT_EQ(view->findNextBlank()->box->getAnswerString(), "");
    EXPECT_EQ(misses(), 0);
    type("box1", "57"); // the box holds one digit
    type("box2", "6");
    EXPECT_TRUE(view->isProblemStarted());
    type("box3", "6");
    EXPECT_FALSE(view->isProblemStarted());
}

TEST_F(StudyGameTest, NotesCanBeDrawnAndDeleted)
{
    startAt("row_8+2+6");
    EXPECT_FALSE(named("deleteNotes"));
    driver->press({400, 400});
    driver->moveTo({600, 300});
    driver->release();
    tap("deleteNotes");
    EXPECT_FALSE(named("deleteNotes"));
    type("box1", "16");
    driver->drag({400, 400}, {600, 300});
    EXPECT_FALSE(named("deleteNotes")) << "the problem is over";
}

TEST_F(StudyGameTest, MainCardsCloseByThemselves)
{
    start("StudyGameDivision", 2, 12);
    EXPECT_EQ(countPopups(), 1u);
    EXPECT_FALSE(all<ProblemViewBase>().at(0)->isProblemStarted());
    driver->wait(9);
    EXPECT_EQ(countPopups(), 0u);
    EXPECT_TRUE(all<ProblemViewBase>().at(0)->isProblemStarted());
}

TEST_F(StudyGameTest, AProblemsCardStaysUntilItIsClosedWhichMayBeAtOnce)
{
    startAt("row_8+2+6");
    tap("conceptCard");
    driver->wait(0.25f); // its animation is still to start
    tap("closeCard");
    driver->wait(1);
    EXPECT_EQ(countPopups(), 0u);
    tap("conceptCard");
    driver->wait(12);
    EXPECT_EQ(countPopups(), 1u);
}

} // namespace HalvoGameCommon::MathStudyGame
