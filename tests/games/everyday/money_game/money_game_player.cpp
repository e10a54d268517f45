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

    static bool isInReach(const TouchableMoney* coin)
    {
        return !coin->locked && Rect(20, 20, 2008, 1400).contains(coin->getPosition());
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
        for (auto* coin : scene->getCoins())
            for (auto* pouch : scene->getPouches())
                if (isInReach(coin) && (pouch->getValue() == coin->getValue()) == rightly) {
                    carry(coin, pouch->getPosition() - Vec2(0, 200));
                    return true;
                }
        return false;
    }

    Vec2 findRoom(float y) const
    {
        auto room = [&](float x) {
            float nearest = 2048;
            for (auto* coin : scene->getCoins()) nearest = std::min(nearest, coin->getPosition().distance({x, y}));
            return nearest;
        };
        return {std::ranges::max({600.f, 760.f, 920.f, 1080.f, 1240.f}, {}, room), y};
    }

    // Of the ways to pay, the one with the fewest moves.
    void pay()
    {
        Coins coins = scene->getCoins();
        std::erase_if(coins, [](auto* coin) { return !isInReach(coin); });
        unsigned onPlate = 0;
        for (size_t i = 0; i < coins.size(); ++i) onPlate |= unsigned(scene->getPlate()->holds(coins[i])) << i;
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
        carry(coins[size_t(next)], findRoom(onPlate >> next & 1 ? 350 : std::popcount(onPlate) < 3 ? 1150.f : 900.f));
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
