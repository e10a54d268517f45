#pragma once

#include "engine/engine.h"
#include "games/arithmetic/eggs_for_sale/egg_problems.h"

class SelectedByDrag;

namespace HalvoGameCommon::RedoRozOred
{

// A tray full of eggs. Those that are chosen are lifted out into its parent, whose points are meant throughout.
class EggTray : public Node
{
public:
    static EggTray* create(Block size) { return make<EggTray>(size); }
    using Node::init;
    bool init(Block size);

    void putDown(float x, bool slidesIn);
    void slideOut(); // and goes

    Vec2 getEggPosition(int row, int column) const;
    Block getBlock() const { return block_; } // that is lifted
    void checkEggInRect(const SelectedByDrag& rectangle);
    void resetEggs();

    void gatherEggs(Vec2 middle);
    void handOverEggs(Vec2 customer);

private:
    struct Layout;
    struct Egg {
        Node* node = nullptr;
        int row = 0, column = 0;
        Vec2 home; // in the tray
        bool isLifted = false;
    };

    void addCarton();
    void addEgg(int row, int column);
    void addNumber(int number, Vec2 position, Vec2 point);
    void setLifted(Egg& egg, bool lifted);

    const Layout* layout_ = nullptr;
    Block grid_, block_;
    std::vector<Egg> eggs_;
    int firstRow_ = 0, firstColumn_ = 0; // of the block
    int selectSoundCount_ = 0;
};

} // namespace HalvoGameCommon::RedoRozOred
