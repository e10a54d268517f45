/*
 * Draws the wheels' numbers as a grid of dough and bakes it. chooseBreads settles the looks of the
 * whole 9 by 9 field, and drawBreadDough shows as much of its corner as the wheels ask for. Every
 * piece gets its dough and a hidden bread at once, so bake only changes what is visible. init has
 * to load the textures first.
 */
#include "games/arithmetic/bakery_math/dough_tray.h"

#include "engine/drawing/texture.h"
#include "gamekit/figures/places.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon::DaduviRiri
{

static constexpr int kDoughs = 3, kBreads = 14;
static constexpr float kStep = 218, kRoom = 1000, kToNumber = 146;
static constexpr float kFontSize = 60;
static constexpr Color kNumberColor{194, 223, 239};

static std::vector<Ref<Texture>> loadSeries(const std::string& name, int count)
{
    std::vector<Ref<Texture>> textures;
    // The image files are numbered from 1. The Refs hold the textures once the sprites that loaded
    // them are gone.
    for (int n = 1; n <= count; ++n)
        textures.push_back(Sprite::create(getImagePath(name + std::to_string(n) + ".png"))->getTexture());
    return textures;
}

bool DoughTray::init()
{
    doughs_ = loadSeries("bakery-item-dough-", kDoughs);
    breads_ = loadSeries("bakery-item-bake-", kBreads);
    return true;
}

void DoughTray::chooseBreads()
{
    // -1 is no bread, so a place outside the field rules nothing out.
    auto breadAt = [this](int row, int column) { return row < 0 || column < 0 ? -1 : pieces_[row][column].bread; };
    for (int row = 0; row < kMostOnWheel; ++row) {
        for (int column = 0; column < kMostOnWheel; ++column) {
            std::vector<int> others;
            // At most three neighbours are ruled out, which leaves 11 or more of the 14 breads to
            // pick from.
            for (int bread = 0; bread < kBreads; ++bread)
                if (bread != breadAt(row, column - 1) && bread != breadAt(row - 1, column) &&
                    bread != breadAt(row - 1, column - 1))
                    others.push_back(bread);
            pieces_[row][column] = {randomInt(0, kDoughs - 1), pick(others)};
        }
    }
}

void DoughTray::drawBreadDough(int inRow, int rows)
{
    removeAllChildren();
    if (inRow == 0 && rows == 0) return;
    // A single 0 counts as 1 here: 4 in a row and 0 rows show one row of four outlines, numbered
    // along the top only.
    int across = std::max(inRow, 1), down = std::max(rows, 1);
    // Up to 4 pieces fit at full size, as 218 * 4.5 is 981. For 9 it is 2071, so the scale drops
    // to about 0.48.
    setScale(std::min(1.f, kRoom / (kStep * (float(std::max(across, down)) + 0.5f))));
    for (int row = 0; row < down; ++row) {
        for (int column = 0; column < across; ++column) {
            Vec2 position(spread(column, across, kStep), -spread(row, down, kStep));
            if (inRow > 0 && rows > 0)
                addPiece(pieces_[row][column], position);
            else
                place(this, Sprite::create(getImagePath("bakery-item-line.png")), position);
            if (row == 0 && inRow > 0) addNumber(column + 1, position + Vec2(0, kToNumber));
            if (column == 0 && rows > 0) addNumber(row + 1, position - Vec2(kToNumber, 0));
        }
    }
}

void DoughTray::addPiece(const Piece& piece, Vec2 position)
{
    auto* dough = place(this, Sprite::create(doughs_[piece.dough].get()), position);
    dough->setName("dough");
    dough->setScale(0.8f);
    dough->runAction(act::scaleTo(0.2f, 1));
    auto* bread = place(this, Sprite::create(breads_[piece.bread].get()), position);
    bread->setName("bread");
    // Lies hidden at the same place as the dough until bake.
    bread->setVisible(false);
}

void DoughTray::addNumber(int number, Vec2 position)
{
    // Undoes the tray's scale, so setScale must have run: at 0.48 the size is 124, which shows as
    // about 60.
    float size = std::round(kFontSize / getScale()); // as easy to read on a full tray
    auto* label =
        HalvoGameLabel::create(std::to_string(number), size, ParamManager::getInstance()->fontPath, kNumberColor);
    place(this, label, position)->setName("label");
}

void DoughTray::bake()
{
    // The numbers go too, since they are named "label".
    for (Node* child : getChildren()) child->setVisible(child->getName() == "bread");
}

} // namespace HalvoGameCommon::DaduviRiri
