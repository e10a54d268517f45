#include "games/grocery/word_grocery/dezo_rurozir_problems.h"

#include "foundation/app_kvs_manager.h"
#include "foundation/vesk_util.h"
#include "games/grocery/common/resources.h"

namespace DezoRurozir2
{

static constexpr size_t kProblemsPerGame = 5;

std::vector<DezoRurozirProblemStruct> readProblems(int level, const std::string& language)
{
    std::vector<DezoRurozirProblemStruct> problems;
    for (const auto& row :
         VeskUtil::readTSV(Files::getInstance()->getString(Grocery::kStageFolder + language + ".tsv"))) {
        if (row.size() < 3 || VeskUtil::stoi(row[0]) != level) continue;
        if (auto stock = stockShelves(level, row[1]))
            problems.push_back({row[1], row[2], *stock});
        else
            reportMissing("problem", "the grocery can't serve " + row[1]);
    }
    return problems;
}

std::vector<DezoRurozirProblemStruct> generateProblem(int level, const std::string& language)
{
    auto problems = readProblems(level, language);
    if (AppKVSManager::isAutomatedTestingEnabled()) return problems;
    shuffle(problems);
    problems.resize(std::min(problems.size(), kProblemsPerGame));
    return problems;
}

} // namespace DezoRurozir2
