/*
 * Holds two constant tables that say which games exist, which group each belongs to and what sets
 * it apart. A row gives name, key, kit game, pictures and traits in the order of GameRow's fields,
 * and whatever is left out at its end takes the defaults written there. Each table is built on the
 * first call of its function and handed out by const reference, so callers share one copy.
 * GameManagerCC has one map by name and one by key, with a single entry per string, so a new row
 * needs a name and a key of its own.
 */
#include "app/game_table.h"

// The strings of a row are independent, and none can be worked out from another: NumberLine has
// the key light_it_up and the kit game LightItUp, while Tallies runs the kit game Sticky. Fields
// go by position, so a row that sets traits but has no pictures must still write nullptr in fourth
// place, as EquationMaker does; without it the traits would land on the pictures field and the row
// wouldn't compile.
const std::vector<GameGroup<GameChoiceGroupEnum>>& getChoiceGames()
{
    // Each constant names just the trait that differs: a noHint row keeps failEffectOnMiss and
    // successEffectOnSolve at true, and a noFailEffect row keeps hintAfterMiss. A row takes a
    // single Traits, so two constants can't be combined; WordToEquation and MoneyGame depart from
    // the defaults in several ways and spell out their own set, with the fields in the order of
    // their declaration.
    constexpr GameRow::Traits noHint{.hintAfterMiss = false}, noFailEffect{.failEffectOnMiss = false};
    // Fits two of the three readiness games. LearningReadinessUnderWater sets isLearningReadiness
    // by itself, because its successEffectOnSolve stays true; giving it this constant would switch
    // that effect off.
    constexpr GameRow::Traits readiness{.successEffectOnSolve = false, .isLearningReadiness = true};
    // The texts are string literals and the vectors are const, so a pointer to a row stays good
    // until the program ends. There are two ways to keep a game from free choice:
    // StackedSubtraction1 remains a row of advancedOperation and carries isHidden, while the
    // readiness games stand in the group notOffered.
    static const std::vector<GameGroup<GameChoiceGroupEnum>> groups = {
        {GameChoiceGroupEnum::counting,
         {
             {"Tracing", "number_tracing", "NumberTracing"},
             {"NumberPuzzle", "number_puzzle", "NumberPuzzle"},
             {"CountingMC", "basic_counting", "BasicCounting"},
             {"Counting", "counting", "Counting"},
             {"Tallies", "tallies", "Sticky"},
             {"TalliesLab", "tallies_lab", "TalliesLab"},
             {"FindNMake", "domino_math", "ZoduzoVizi"},
             {"HundredsBoard", "100_board_quiz", "HundredsBoard"},
             {"ZoduzUdodu", "tally_catch", "ZoduzUdodu"},
             {"DizedaVezod", "feeding_time", "DizedaVezod"},
             {"VavuveVavere", "rocket_launch", "VavuveVavere"},
             {"HungryCaterpillar", "hungry_caterpillar", "HungryCaterpillar", "HungryCaterpillar"},
             {"CircusTrain", "number_train", "NumberTrain"},
             {"MissingNumber", "missing_number", nullptr},
             {"NumberLineUp", "number_maker", "NumberLineUp", "NumberMaker", noHint},
             {"NumberBlocks", "digit_value_blocks", "NumberBlocks", "DigitValueBlocks"},
             {"FractionPizza", "fractionpizza", "FractionPizza", "FractionPizza", noHint},
             {"FractionDrinks", "fractiondrinks", "FractionDrinks", "FractionDrinks", noHint},
         }},
        {GameChoiceGroupEnum::basicOperation,
         {
             {"Cookies", "cookies", "Cookies"},
             {"FallingBlocks", "falling_blocks", "FallingBlocks"},
             {"EquationMaker", "equation_maker", "EquationMaker", nullptr, noFailEffect},
             {"WordWindows", "word_windows", nullptr, nullptr, {.isInFewLanguages = true}},
             {"QuickAdd", "quick_adding", "QuickAdd"},
             {"QuickSub", "quick_subtracting", "QuickSub"},
             {"QuickFacts", "quick_facts", "QuickFacts"},
             {"NumberLine", "light_it_up", "LightItUp"},
             {"FishTank", "fish_tank", nullptr},
             {"VavarEdov", "fruit_stand", nullptr},
         }},
        {GameChoiceGroupEnum::advancedOperation,
         {
             {"WordToEquation",
              "word_to_equation",
              nullptr,
              nullptr,
              {.failEffectOnMiss = false, .isInFewLanguages = true}},
             {"DazuvoRazed", "multi-digit_grid", nullptr},
             {"RazozaridIvuvevuve", "number_balance", "RazozaridIvuvevuve"},
             {"VazoZirizu", "math_kicker", nullptr},
             {"BeadsPlay", "multiplication_beads", "BeadsPlay", nullptr, {.needsPhysics = true}},
             {"QuickMul", "quick_multiplying", "QuickMul"},
             {"DizaviDez", "froggy_hop", "DizaviDez", "DizaviDez", noHint},
             {"RedoRozOred", "eggs_for_sale", "RedoRozOred"},
             {"MultiplicationTable", "multiplication_table", nullptr, nullptr, noHint},
             {"DaduviRiri", "bakery_math", "DaduviRiri", "DaduviRiri", noHint},
             {"StackedAddition1", "stacked_addition", "StackedAddition1", "StackedAddition"},
             {"StackedAddition2", "vertical_adding", "StackedAddition2", "VerticalAdding"},
             {"StackedSubtraction2", "vertical_subtracting", "StackedSubtraction2", "VerticalSubtracting"},
             {"StackedSubtraction1",
              "stacked_subtraction",
              "StackedSubtraction1",
              "StackedSubtraction",
              {.isHidden = true}},
             {"QuickDiv", "quick_division", "QuickDiv"},
             {"TallyDivision", "tallydivision", "TallyDivision", "tallydivision", noHint},
             {"BlockDivision", "blockdivision", "BlockDivision", "blockdivision", noHint},
         }},
        {GameChoiceGroupEnum::reasoning,
         {
             {"LittleFarm", "little_farm", "LittleFarm", nullptr, noFailEffect},
             {"MatchGame", "same_or_different", nullptr},
             {"Matrix", "matrix", "Matrix"},
             {"Patterns", "patterns", "Patterns"},
             {"DezoRurozir", "word_grocery", nullptr},
             {"ZivevuzAvidir", "hundred_puzzle", nullptr},
             {"LineMatching", "match_it_up", nullptr},
         }},
        {GameChoiceGroupEnum::time,
         {
             {"MoneyGame",
              "keep_the_change",
              nullptr,
              nullptr,
              {.hintAfterMiss = false, .needsPhysics = true, .isInFewLanguages = true}},
             {"DaysAndWeeks", "days_and_weeks", nullptr},
             {"TrainTime", "train_time", "TrainTime"},
             {"FerrisWheel", "ferris_wheel", "FerrisWheel"},
         }},
        {GameChoiceGroupEnum::geometry,
         {
             {"ShapeTracing", "shape_tracing", "ShapeTracing"},
             {"FallingShapes", "falling_shapes", "FallingShapes"},
             {"ShapeMatching", "match_the_shapes", "ShapeMatching"},
         }},
        {GameChoiceGroupEnum::measurement,
         {
             {"RulerCount", "ruler1", "RulerCount"},
             {"RulerMeasure", "ruler2", "RulerMeasure"},
             {"DataSort", "pictograph1", "DataSort"},
             {"DataMark", "pictograph2", "DataMark"},
         }},
        {GameChoiceGroupEnum::concepts,
         {
             {"StudyGameAddSub", "studygame_addsub", "StudyGameAddSub", "studygameaddsub"},
             {"StudyGameDivision", "studygame_division", "StudyGameDivision", "studygamedivision"},
             {"StudyGameShapes", "studygame_shapes", "StudyGameShapes", "studygameshapes"},
         }},
        {GameChoiceGroupEnum::notOffered,
         {
             {"LearningReadinessFlowers", "learning_readiness_flowers", nullptr, "LearningReadinessFlowers", readiness},
             {"LearningReadinessIceCream", "learning_readiness_ice_cream", nullptr, "LearningReadinessIceCream",
              readiness},
             {"LearningReadinessUnderWater",
              "learning_readiness_under_water",
              nullptr,
              "LearningReadinessUnderWater",
              {.isLearningReadiness = true}},
         }},
    };
    return groups;
}

// Every row here ends after the kit game, so all of them have the default traits and no name for
// pictures. Flowers and UnderWater are entries apart from LearningReadinessFlowers and
// LearningReadinessUnderWater in the other table, with their own names and keys.
const std::vector<GameGroup<GameThinkingGroupEnum>>& getThinkingGames()
{
    static const std::vector<GameGroup<GameThinkingGroupEnum>> groups = {
        {GameThinkingGroupEnum::shapes,
         {
             {"CubeCount", "cubecount", "CubeCount"},
             {"Decalcomanie", "decalcomanie", "Decalcomanie"},
             {"Tangram", "tangram", "Tangram"},
         }},
        {GameThinkingGroupEnum::logic,
         {
             {"IceCream", "ice_cream", "IceCream"},
             {"Origami", "origami", "Origami"},
             {"Sudoku", "sudoku", "Sudoku"},
         }},
        {GameThinkingGroupEnum::memory,
         {
             {"Cuckoo", "cuckoo", "Cuckoo"},
             {"Flowers", "flowers", "Flowers"},
             {"UnderWater", "under_water", "UnderWater"},
         }},
    };
    return groups;
}
