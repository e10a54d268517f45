#include "games/everyday/money_game/money_level.h"

#include <numeric>

#include "engine/engine.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"

namespace MoneyGame
{

using HalvoGameCommon::drawBounded;
using Moneys = std::vector<MoneyObject>;

std::string MoneyLevel::format(int amount) const
{
    if (gameName == "Korea" || gameName == "Japan") return std::to_string(amount / 100) + unit;
    return unit + formatText("%.*f", gameName == "Chinese" ? 1 : 2, amount / 100.);
}

static Task getTask(const std::string& kind)
{
    if (kind == "PlateWithButton") return Task::checkButton;
    return kind == "Plate" || kind == "plate" ? Task::amountCard : Task::pouches;
}

static int addUp(const Moneys& coins)
{
    return std::accumulate(coins.begin(), coins.end(), 0, [](int sum, const auto& coin) { return sum + coin.value; });
}

// "front", "back", or either.
static Coin turnUp(const MoneyObject& money, const std::string& side)
{
    bool isFront = side.empty() ? randomInt(0, 1) == 1 : side == "front";
    return {money, money.realImageName + (isFront ? "_image.png" : "_value.png")};
}

// --- The stage sheet

enum Column { kCountry, kLevel, kKind, kNames, kCount, kRefill, kFace, kTargets, kColumns };

static size_t countFewestCoins(Moneys kinds, int amount)
{
    std::ranges::sort(kinds, std::greater(), &MoneyObject::value);
    size_t count = 0;
    for (const MoneyObject& kind : kinds) {
        if (kind.value <= 0) continue;
        count += size_t(amount / kind.value);
        amount %= kind.value;
    }
    return count;
}

// At most one coin more than the fewest.
static Moneys drawAnswer(const Moneys& kinds, int target)
{
    const size_t bound = countFewestCoins(kinds, target) + 1;
    auto draw = [&] {
        Moneys answer;
        while (answer.size() < bound) {
            Moneys fitting = kinds;
            std::erase_if(fitting, [&](const MoneyObject& kind) { return addUp(answer) + kind.value > target; });
            if (fitting.empty()) break;
            answer.push_back(pick(fitting));
        }
        return answer;
    };
    return drawBounded("MoneyGame", draw, [&](const Moneys& answer) { return addUp(answer) != target; });
}

static void readSheet(MoneyLevel& level, int number, const std::string& country)
{
    const MoneyObjectDatabase database(level.gameName);
    std::vector<int> usedTargets;
    for (auto row : HalvoGameCommon::readLevelRows(kFolder + "stage/moneygame_stages.tsv", number, kLevel)) {
        row.resize(kColumns);
        if (row[kCountry] != country && VeskUtil::vectorIn({"KR", "JP", "CN"}, row[kCountry])) continue;
        const Moneys kinds = database.getMoneyObjects(VeskUtil::splitWithTrim(row[kNames], ','));
        const int count = VeskUtil::stoi(row[kCount]);
        if (kinds.empty() || count <= 0) continue;
        if (level.questions.empty()) level.task = getTask(row[kKind]);
        level.pouchMoneyVisible |= row[kKind] == "pouch_money";

        Question question;
        question.shown = size_t(count);
        Moneys coins;
        if (level.task == Task::pouches) {
            coins = question.pouches = kinds;
            while (coins.size() < question.shown) coins.push_back(pick(kinds));
            shuffle(coins);
            coins.resize(question.shown);
        } else {
            std::vector<int> targets;
            for (const std::string& cell : VeskUtil::splitWithTrim(row[kTargets], ','))
                if (int target = toHundredths(VeskUtil::stod(cell)); target > 0) targets.push_back(target);
            std::erase_if(targets, [&](int target) { return VeskUtil::vectorIn(usedTargets, target); });
            if (targets.empty()) continue;
            usedTargets.push_back(pick(targets));
            coins = drawAnswer(kinds, usedTargets.back());
            question.target = addUp(coins);
            question.shown = std::max(question.shown, coins.size());
            while (coins.size() < 3 * size_t(count)) coins.push_back(pick(kinds));
            if (row[kRefill] == "true") question.offerSize = question.shown;
        }
        for (const MoneyObject& coin : coins) question.coins.push_back(turnUp(coin, row[kFace]));
        level.questions.push_back(question);
    }
}

// --- The level list

namespace
{

struct Offer {
    Moneys coins;
    int target = 0;
};

constexpr size_t kMostShown = 8;

// Two of three neighbouring kinds; at least one coin of each is left over.
Offer drawTwoKinds(const Moneys& coinList, int count, int firstKind)
{
    Moneys kinds(coinList.begin() + firstKind, coinList.begin() + firstKind + 3);
    shuffle(kinds);
    int first = randomInt(1, count - 1);
    Offer offer{Moneys(size_t(first), kinds[0]),
                randomInt(0, first - 1) * kinds[0].value + randomInt(0, count - first - 1) * kinds[1].value};
    offer.coins.resize(size_t(count), kinds[1]);
    return offer;
}

Offer drawAllKinds(const Moneys& coinList, int count)
{
    Moneys coins;
    for (int i = 0; i < count; ++i) coins.push_back(coinList[size_t(randomInt(0, 3))]);
    Moneys paid = coins;
    shuffle(paid);
    paid.resize(std::min(paid.size(), size_t(randomInt(1, kMostShown))));
    return {coins, addUp(paid)};
}

} // namespace

static Question drawPlateQuestion(const MoneyLevel& level, int number, const Json::Value& info, const Moneys& coinList)
{
    const int count = std::max(2, info["numOfOption"].asInt());
    const bool hasOneKind = number >= 4 && number <= 7, hasLimitedTray = number == 10 || number == 13;
    Offer offer;
    if (hasOneKind) {
        const MoneyObject& kind = coinList[size_t(number - 4)];
        offer = {Moneys(size_t(count), kind), kind.value * int(level.questions.size() + 1)};
    } else {
        offer = drawBounded(
            "MoneyGame",
            [&] { return hasLimitedTray ? drawAllKinds(coinList, count) : drawTwoKinds(coinList, count, number != 8); },
            [&](const Offer& drawn) {
                bool isOutside = drawn.target < toHundredths(info["minLimitAmount"].asDouble()) ||
                                 drawn.target > toHundredths(info["maxLimitAmount"].asDouble());
                return 2 * isOutside + int(std::ranges::count(level.questions, drawn.target, &Question::target));
            });
    }
    Question question{
        {}, {}, offer.target, hasLimitedTray ? kMostShown : size_t(count), hasLimitedTray ? size_t(count) : 0};
    for (const MoneyObject& money : offer.coins)
        question.coins.push_back(hasOneKind                       ? turnUp(money, "front")
                                 : level.task == Task::amountCard ? Coin{money, money.picImageName + "_image.png"}
                                                                  : turnUp(money, ""));
    return question;
}

static std::vector<std::string> toNames(const Json::Value& list)
{
    std::vector<std::string> names;
    for (const Json::Value& name : list) names.push_back(name.asString());
    return names;
}

static void readLevelList(MoneyLevel& level, int number, const Json::Value& parameters)
{
    if (number < 1) return;
    const MoneyObjectDatabase database(level.gameName);
    const Json::Value &info = parameters["infos"][number - 1], &pouchList = parameters["pouch_list"][number - 1];
    const Moneys coinList = database.getMoneyObjects(toNames(parameters["coin_list"]));
    const Moneys pouches = database.getMoneyObjects(toNames(pouchList));
    level.task = getTask(pouchList[0].asString());
    level.pouchMoneyVisible = info["pouchMoneyVisible"].asBool();
    if (level.task == Task::pouches ? pouches.size() < 2 : coinList.size() < 4) return;

    size_t pouch = pouches.size() - 1;
    for (const Json::Value& count : parameters["numOfTargetListPerQuestion"][number - 1]) {
        if (level.task != Task::pouches) {
            level.questions.push_back(drawPlateQuestion(level, number, info, coinList));
            continue;
        }
        Question question{pouches, {}, 0, size_t(std::max(1, count.asInt()))};
        for (size_t i = 0; i < question.shown; ++i) {
            size_t another = pouch + size_t(randomInt(1, int(pouches.size()) - 1));
            pouch = (info["randomlyChosen"].asBool() ? another : i) % pouches.size();
            question.coins.push_back(turnUp(pouches[pouch], "front"));
        }
        level.questions.push_back(question);
    }
}

MoneyLevel drawLevel(const Json::Value& parameters)
{
    static const std::map<std::string, std::pair<std::string, std::string>> onTheSheet{
        {"Korea", {"KR", "원"}}, {"Japan", {"JP", "円"}}, {"Chinese", {"CN", "¥"}}};
    MoneyLevel level;
    level.gameName = parameters["game_name"].asString();
    if (auto currency = onTheSheet.find(level.gameName); currency != onTheSheet.end()) {
        level.unit = currency->second.second;
        readSheet(level, parameters["level"].asInt(), currency->second.first);
    } else {
        level.unit = parameters["valueUnit"].asString();
        readLevelList(level, parameters["level"].asInt(), parameters);
    }
    return level;
}

} // namespace MoneyGame
