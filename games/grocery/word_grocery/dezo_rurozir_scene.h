#pragma once

#include "app/vesk_game_scene.h"
#include "games/grocery/common/cart.h"
#include "games/grocery/common/customer.h"
#include "games/grocery/common/shop_wall.h"
#include "games/grocery/word_grocery/dezo_rurozir_problems.h"
#include "games/grocery/word_grocery/play_log.h"

namespace DezoRurozir2
{

class SpeechBubble;

// Word Grocery: a customer asks for goods by name, number, colour, size or place, and the child fills the cart.
class DezoRurozirScene : public VeskGameScene
{
public:
    using Goods = Grocery::Goods;

    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleQuit() override;
    bool showHint() override;
    void hideHint() override;

    bool isPlaying() const { return bubble_; }
    const std::vector<Goods*>& getGoods() const { return goods_; } // in the order of the stock
    bool isStillWanted(size_t index) const;

private:
    const Stock& getStock() const { return problems_[index_].stock; }
    void setProblem();
    void addShelves();
    void addGoods(size_t index, Vec2 spot);
    void moveOn(const std::vector<Node*>& leaving);
    void askForGoods();

    void takeIntoCart(size_t index);
    void sendBack(Goods* goods);
    void onSolved();
    void showComplete();

    std::vector<DezoRurozirProblemStruct> problems_;
    size_t index_ = 0;
    std::string language_;
    PlayLog log_;

    Grocery::ShopWall* wall_ = nullptr;
    Grocery::Customer* customer_ = nullptr;
    Grocery::Cart cart_;
    SpeechBubble* bubble_ = nullptr;
    Node* shelves_ = nullptr;
    std::vector<Goods*> goods_;
};

} // namespace DezoRurozir2
