/*
 * Builds runs of animals, some to be tapped and some to be let pass, from the sheet rows of a
 * level. A row either spells out its sequence, which readOrder() parses, or names a ratio, from
 * which drawBlocks() puts together shuffled blocks. Either way an empty sequence means an unusable
 * row, and generateRuns() leaves it out.
 */
#include "games/memory/under_water/animal_run.h"

#include "foundation/vesk_util.h"
#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::UnderWater
{

std::vector<AnswerType> readOrder(const std::string& cell, int count)
{
    auto pieces = VeskUtil::splitWithTrim(VeskUtil::removeSpaces(cell), ',');
    std::vector<AnswerType> sequence;
    // The count guards against mistyped rows: G,N,G with a count of 3 is read, with a count of 4
    // it gives nothing.
    if (int(pieces.size()) != count) return sequence;
    for (const std::string& piece : pieces)
        if (piece == "G" || piece == "N") sequence.push_back(piece == "G" ? AnswerType::go : AnswerType::noGo);
    return sequence;
}

static std::vector<AnswerType> drawBlocks(const std::string& kind, int count)
{
    struct Block {
        size_t go, noGo;
        int countsFor;
    };
    // The first brings half as many animals as its count says; sheets rely on that.
    static const std::map<std::string, Block> blocks = {{"random-8:2", {4, 1, 10}},
                                                        {"random-7:3", {7, 3, 10}},
                                                        {"random-4:6", {4, 6, 10}},
                                                        {"random-11:4", {11, 4, 15}}};
    std::vector<AnswerType> sequence;
    auto found = blocks.find(kind);
    if (found == blocks.end()) return sequence;
    std::vector block(found->second.go, AnswerType::go);
    block.insert(block.end(), found->second.noGo, AnswerType::noGo);
    // Only whole blocks are added: random-7:3 with a count of 25 gives three blocks, 30 animals,
    // while random-8:2 with a count of 20 gives two blocks of 5.
    for (int start = 0; start < count; start += found->second.countsFor) {
        // Shuffling block by block keeps the ratio within each block and not just over the whole
        // run.
        shuffle(block);
        sequence.insert(sequence.end(), block.begin(), block.end());
    }
    return sequence;
}

static void readAnimal(const std::string& cell, ObjectType& animal)
{
    // The place in this list is cast to ObjectType, so the order must follow that enum.
    static const std::vector<std::string> names = {"turtle", "dolphin", "octopus", "shark",
                                                   "fish1",  "fish2",   "starfish"};
    auto found = std::find(names.begin(), names.end(), cell);
    // An unknown name leaves the animal as it was, which in generateRuns() is the one from the row
    // before.
    if (found != names.end()) animal = ObjectType(found - names.begin());
}

std::vector<AnimalRun> generateRuns(int level)
{
    enum Column { go = 2, noGo, count, kind, order };
    std::vector<AnimalRun> runs;
    AnimalRun run;
    for (const SheetProblem& problem : readProblems(level)) {
        const SheetRow& row = pick(problem.rows);
        readAnimal(row[go], run.goAnimal);
        readAnimal(row[noGo], run.noGoAnimal);
        int animals = VeskUtil::stoi(row[count]);
        run.sequence = row[kind] == "order" ? readOrder(row[order], animals) : drawBlocks(row[kind], animals);
        if (!run.sequence.empty()) runs.push_back(run);
    }
    return runs;
}

} // namespace HalvoGameCommon::UnderWater
