#pragma once

#include <array>

#include "engine/engine.h"
#include "games/arithmetic/bakery_math/bakery_problems.h"

namespace HalvoGameCommon::DaduviRiri
{

// What lies on the baking tray, around its origin: numbered rows and columns of dough, and later bread.
class DoughTray : public Node
{
public:
    static DoughTray* create() { return make<DoughTray>(); }
    bool init() override;

    void chooseBreads(); // no two neighbours alike
    // Without rows, or with nothing in a row, there are only the marks of the other number.
    void drawBreadDough(int inRow, int rows);
    void bake();

private:
    struct Piece {
        int dough = 0, bread = 0;
    };
    void addPiece(const Piece& piece, Vec2 position);
    void addNumber(int number, Vec2 position);

    std::array<std::array<Piece, kMostOnWheel>, kMostOnWheel> pieces_;
    std::vector<Ref<Texture>> doughs_, breads_; // at hand while a wheel turns
};

} // namespace HalvoGameCommon::DaduviRiri
