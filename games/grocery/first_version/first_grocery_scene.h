#pragma once

#include "app/vesk_game_scene.h"
#include "games/grocery/common/cart.h"
#include "games/grocery/common/customer.h"
#include "games/grocery/common/shop_wall.h"
#include "games/grocery/first_version/request_writer.h"

namespace HalvoGameCommon
{
class SpeakerButton;
}

namespace DezoRurozir
{

// The first version of Word Grocery, which the catalogue doesn't offer. It makes up its requests, and judges a good
// when the finger lets go of it.
class DezoRurozirScene : public VeskGameScene
{
public:
    using Goods = Grocery::Goods;

    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handlePause() override;
    bool showHint() override
    {
        setUnwantedOpacity(120);
        return true;
    }
    void hideHint() override { setUnwantedOpacity(255); }
    void onCorrect() override;

    bool isPlaying() const { return isPlaying_; }
    const std::vector<Goods*>& getGoods() const { return goods_; } // cell by cell
    bool isStillWanted(size_t cell) const;

private:
    void addNextButton();
    void startNewStage();
    void showStart();
    void addShelves();
    void addGoods(size_t cell, Vec2 spot, float slide);
    void moveMainObjects(const std::vector<Node*>& leaving, float slide);
    void showWordBalloon();
    void setUnwantedOpacity(int opacity);

    void putDown(size_t cell);
    void keep(size_t cell);
    void sendBack(size_t cell);
    void say(const std::string& words);
    std::string getVoicePath(const std::string& words) const;
    void showFace(Grocery::Customer::Face face, float seconds);
    void showComplete();
    void showEnding();

    Level level_;
    int stageCount_ = 0, solvedCount_ = 0;
    std::string language_;
    DezoRurozirObjectDatabase database_;
    std::optional<RequestWriter> writer_;
    Stage stage_;
    std::array<int, 2> collected_{};
    Objects bought_;
    bool isPlaying_ = false;

    Grocery::ShopWall* wall_ = nullptr;
    Grocery::Customer* customer_ = nullptr;
    Grocery::Cart cart_;
    float cartShift_ = 0; // both come in from that far to the left
    Node *shelves_ = nullptr, *balloon_ = nullptr;
    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
    std::vector<Goods*> goods_;
};

} // namespace DezoRurozir
