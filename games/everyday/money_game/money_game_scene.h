#pragma once

#include "app/vesk_game_scene.h"
#include "games/everyday/money_game/money_plate.h"
#include "games/everyday/money_game/money_pouch.h"

namespace MoneyGame
{

// Keep the Change: coins come up onto a tray. The child sorts them into money boxes, or pays an amount onto the red
// plate.
class MoneyGameScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void update(float seconds) override;

    bool isOpen() const { return isOpen_; }
    const Question& getQuestion() const { return level_.questions[question_]; }
    const std::vector<TouchableMoney*>& getCoins() const { return coins_; }
    const std::vector<MoneyPouch*>& getPouches() const { return pouches_; }
    const MoneyPlate* getPlate() const { return plate_; }
    bool isAnyCoinStillMoving() const;

private:
    void startQuestion();
    void showStart();
    void createMoneyPouches();
    void addCoinsToScene();
    void addCoin(const Coin& coin, std::vector<Vec2>& taken);

    Ground getGroundBelow(const Node* coin) const;
    void takeHome();                                // what was dropped beside tray and plate
    MoneyPouch* checkPouches(TouchableMoney* coin); // the one that it lies in
    void updateCoinsInPlace();
    void updateCoinLocation();
    void keepTray();
    int getCurrentAmount() const;
    void pressedBtnCheck();

    void onSolved();
    void showComplete();
    void clearTable();

    MoneyLevel level_;
    size_t question_ = 0;
    bool isOpen_ = false; // coins may be taken

    Sprite* tray_ = nullptr;
    MoneyPlate* plate_ = nullptr; // null on the levels with pouches
    std::vector<MoneyPouch*> pouches_;
    std::vector<TouchableMoney*> coins_;
    Ref<TouchableMoney> lastReleased_;
};

} // namespace MoneyGame
