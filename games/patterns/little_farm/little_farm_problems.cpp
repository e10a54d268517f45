/*
 * Turns the rows of a level's sheet into problems. Each group of rows gives one row, drawn by
 * chance, and its sequence of letters is played out into timed moves and the animals that remain
 * in the barn. The cards are dealt after that, because they are made from both results. One cast
 * of animals is drawn for each problem and serves the sequence and the choices alike, so a letter
 * means the same animal in both.
 */
#include "games/patterns/little_farm/little_farm_problems.h"

#include <map>

#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::LittleFarm
{

// Column indices of a SheetRow. Only the first has a number, so a name put in between shifts all
// that follow: answerCell is 7.
enum Cell { cardsCell = 2, lowestCell, highestCell, sequencesCell, choicesCell, answerCell, shuffleCell };

std::string getImageName(Animal animal)
{
    // In the order of the enum Animal, whose value is the index.
    static constexpr const char* kNames[] = {"wolf", "sheep", "pig", "lion", "chicken", "bull", "dog"};
    return kNames[int(animal)];
}

std::string getSoundName(Animal animal)
{
    return animal == Animal::bull ? "cow" : getImageName(animal);
}

// --- Who plays which letter of the sheet. Any other letter is a wolf.

using Cast = std::map<char, Animal>;

static Cast drawCast()
{
    using enum Animal;
    Cast cast;
    // Hands out letters that follow one another: four animals from 'h' on take h, i, j and k.
    auto give = [&](char letter, Animals animals) {
        shuffle(animals);
        for (Animal animal : animals) cast[letter++] = animal;
    };
    // The groups are shuffled one by one, so no two letters from a to g share an animal, but an
    // 'a' and an 'h' can be the same.
    give('a', {wolf, sheep, pig, lion, chicken, bull, dog});
    give('h', {sheep, pig, chicken, bull});
    give('l', {wolf, lion, dog});
    // Drawn as a pair, so that w and s always differ.
    std::tie(cast['w'], cast['s']) =
        pick<std::pair<Animal, Animal>>({{wolf, lion}, {sheep, wolf}, {pig, wolf}, {chicken, dog}, {bull, lion}});
    return cast;
}

static Animal getActor(const Cast& cast, char letter)
{
    return cast.contains(letter) ? cast.at(letter) : Animal::wolf;
}

// "ab-a+c": a and b go in, a comes out, c goes in.
static void playSequence(Problem& problem, const std::string& sequence, const Cast& cast)
{
    bool enters = true;
    int note = 0;
    float time = 0;
    for (char letter : sequence) {
        if (letter == '!') continue;
        if (letter == '+' || letter == '-') {
            // The next group waits for the last one to finish its way. In "ab-a+c", a and b start
            // at 0 and 1, a leaves at 2 + 4 = 6, and c enters at 7 + 2.19 = 9.19.
            time += enters ? kEntering : kLeaving;
            enters = letter == '+';
            note = 0;
            continue;
        }
        Animal animal = getActor(cast, letter);
        problem.moves.push_back({animal, enters, note++, time++});
        if (enters)
            problem.inBarn.push_back(animal);
        else if (auto found = std::ranges::find(problem.inBarn, animal); found != problem.inBarn.end())
            problem.inBarn.erase(found);
    }
}

// --- Cards

// They differ in how many they show.
static void dealByNumber(Problem& problem, const SheetRow& row)
{
    int answer = int(problem.inBarn.size());
    std::vector<int> numbers;
    for (int n = std::max(0, SimpleUtil::stoi(row[lowestCell])); n <= SimpleUtil::stoi(row[highestCell]); ++n)
        if (n != answer) numbers.push_back(n);
    shuffle(numbers);
    // The count of cards includes the right one, which is already there. With 2 in the barn, a
    // range of 1 to 4 and 3 cards, two of the numbers 1, 3 and 4 are kept. The clamp copes with a
    // count that is too small or too large.
    numbers.resize(size_t(std::clamp(SimpleUtil::stoi(row[cardsCell]), 1, int(numbers.size()) + 1) - 1));
    for (int number : numbers) {
        Animals animals;
        while (std::ssize(animals) < number) animals.push_back(pick(problem.moves).animal);
        problem.cards.push_back({animals, false});
    }
}

static void dealChoices(Problem& problem, const SheetRow& row, const Cast& cast)
{
    std::string answer = SimpleUtil::removeSpaces(row[answerCell]);
    for (const std::string& choice : SimpleUtil::split(SimpleUtil::removeSpaces(row[choicesCell]), ',')) {
        Animals animals;
        if (choice != "0")
            for (char letter : choice) animals.push_back(getActor(cast, letter));
        problem.cards.push_back({choice == answer ? problem.inBarn : animals, choice == answer});
    }
}

static Problem drawProblem(const SheetRow& row)
{
    Problem problem;
    Cast cast = drawCast();
    playSequence(problem, drawWord(SimpleUtil::removeSpaces(row[sequencesCell])), cast);
    // Without moves there is nothing to draw animals from for the cards; loadProblems drops such a
    // problem.
    if (problem.moves.empty()) return problem;

    problem.cards.push_back({problem.inBarn, true});
    SimpleUtil::trim(row[choicesCell]).empty() ? dealByNumber(problem, row) : dealChoices(problem, row, cast);
    if (SimpleUtil::iCompare(row[shuffleCell], "TRUE"))
        shuffle(problem.cards);
    else
        std::ranges::stable_sort(problem.cards, {}, [](const Problem::Card& card) { return card.animals.size(); });
    return problem;
}

std::vector<Problem> loadProblems(int level)
{
    std::vector<Problem> problems;
    std::map<Cell, std::string> above;
    for (auto& [number, rows] : readProblems(level)) {
        // An empty cell takes the value from above, even from an earlier group. All rows are
        // filled in before one is picked, so a row that isn't picked still hands its values down.
        for (SheetRow& row : rows)
            for (Cell cell : {cardsCell, lowestCell, highestCell})
                row[cell] = above[cell] = row[cell].empty() ? above[cell] : row[cell];
        if (Problem problem = drawProblem(pick(rows)); !problem.moves.empty()) problems.push_back(problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::LittleFarm
