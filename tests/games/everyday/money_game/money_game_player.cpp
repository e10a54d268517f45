#include "games/everyday/money_game/money_game_scene.h"
#include "tools/play/player.h"

namespace MoneyGame
{

struct MoneyGamePlayer : PlayerOf<MoneyGameScene> {
    using Coins = std::vector<TouchableMoney*>;

    bool isReady() const override
    {
        return Player::isReady() && scene->isOpen() && !scene->isAnyCoinStillMoving() &&
               std::ranges::all_of(scene->getCoins(), [](Node* coin) { return !coin->getNumberOfRunningActions(); });
    }

    // The upper ones first, which push no others along
    Coins getCoinsInReach() const
    {
        Coins coins = scene->getCoins();
        std::erase_if(
            coins, [](auto* coin) { return coin->locked || !Rect(20, 20, 2008, 1400).contains(coin->getPosition()); });
        std::ranges::sort(coins, std::greater(), [](auto* coin) { return coin->getPosition().y; });
        return coins;
    }

    void carry(TouchableMoney* coin, Vec2 to)
    {
        press(getMiddle(coin));
        moveTo(scene->convertToWorldSpace(to));
        release();
        wait(0.2f);
    }

    bool sort(bool rightly)
    {
        for (auto* coin : getCoinsInReach())
            for (auto* pouch : scene->getPouches())
                if ((pouch->getValue() == coin->getValue()) == rightly) {
                    carry(coin, pouch->getPosition() - Vec2(0, 200));
                    return true;
                }
        return false;
    }

    // Where it pushes none of the others along, and none on its way. A coin is up to 236 wide.
    Vec2 findRoom(const TouchableMoney* coin, bool onPlate) const
    {
        auto room = [&](Vec2 place) {
            float nearest = 2048;
            for (auto* other : scene->getCoins())
                for (float way : {0.5f, 0.75f, 1.f})
                    if (other != coin)
                        nearest =
                            std::min(nearest, other->getPosition().distance(coin->getPosition().lerp(place, way)));
            return nearest;
        };
        if (!onPlate) return std::ranges::max({Vec2(400, 350), {700, 350}, {1000, 350}, {1300, 350}}, {}, room);
        return std::ranges::max(
            {Vec2(360, 1120), {600, 1120}, {840, 1120}, {1080, 1120}, {600, 880}, {840, 880}, {1080, 880}, {1320, 880}},
            {}, room);
    }

    // Of the ways to pay, the one with the fewest moves.
    void pay()
    {
        Coins coins = getCoinsInReach();
        unsigned onPlate = 0;
        for (size_t i = 0; i < coins.size(); ++i) onPlate |= unsigned(coins[i]->ground == Ground::plate) << i;
        unsigned moves = ~0u;
        for (unsigned way = 0; way < 1u << coins.size(); ++way) {
            int sum = 0;
            for (size_t i = 0; i < coins.size(); ++i) sum += way >> i & 1 ? coins[i]->getValue() : 0;
            if (sum == scene->getQuestion().target && std::popcount(way ^ onPlate) < std::popcount(moves))
                moves = way ^ onPlate;
        }
        if (moves == 0 || moves == ~0u) { // any release has the table looked at
            tap(getMiddle(coins.at(0)));
            wait(0.3f);
            if (Node* button = findNamed(scene, "check"); button && moves == 0) tap(button);
            return;
        }
        int next = std::countr_zero(moves);
        TouchableMoney* coin = coins[size_t(next)];
        carry(coin, findRoom(coin, !(onPlate >> next & 1)));
    }

    void move() override
    {
        if (scene->getPlate())
            pay();
        else
            sort(true);
    }
    bool moveWrong() override
    {
        if (!sort(false)) return false;
        awaitVerdict();
        return true;
    }
};

static const Plays<MoneyGamePlayer> moneyGame;

} // namespace MoneyGame
