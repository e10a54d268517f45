#pragma once

#include <functional>

#include "daily/map_art.h"

namespace Daily
{

// A unit on the level map: a block, with the monster and a trophy on it once that is caught.
class Tile : public Node
{
public:
    enum TileState { Plain, ActiveLoop, Activate, Miss, MissLoop, Capture, Trophy };

    static Tile* create() { return make<Tile>(); }
    void drawWithUnit(const Unit& shown, bool ownLevel, std::function<void()> tapped); // a locked one takes no taps
    void setState(TileState state);

    const Unit& getUnit() const { return unit_; }

private:
    std::string getTilePath() const;
    void showImage(const std::string& path);
    void showRestingImage();
    void addTouchArea(std::function<void()> tapped);
    void addMonsterAndTrophy();
    void celebrateFirstCapture();
    void setMonsterIdle();

    Unit unit_;
    bool isOwnLevel_ = false; // open blocks of other levels don't beckon
    Sprite* blockImage_ = nullptr;
    Node* caption_ = nullptr;
    Skeleton *block_ = nullptr, *monster_ = nullptr, *trophy_ = nullptr;
};

} // namespace Daily
