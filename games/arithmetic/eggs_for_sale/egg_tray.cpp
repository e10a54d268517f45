/*
 * Builds a carton with a grid of eggs and lets a dragged rectangle lift eggs out of it into the
 * tray's parent. checkEggInRect() compares the rectangle with the eggs and records the block they
 * form; gatherEggs() and handOverEggs() then work from that block and its first row and column. An
 * egg's home in the tray stays fixed, so its place can be found while its node is elsewhere.
 * handOverEggs() empties the list of eggs, so it ends the choosing on this tray.
 */
#include "games/arithmetic/eggs_for_sale/egg_tray.h"

#include "gamekit/figures/places.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/common/selected_by_drag.h"
#include "games/arithmetic/eggs_for_sale/shop_depths.h"
#include "ui/place.h"

namespace HalvoGameCommon::RedoRozOred
{

struct EggTray::Layout {
    const char* kind; // in its pictures' names
    float restingY, eggScale;
    Vec2 firstEgg; // its top left corner, from that of the tray
    float gapX, rowStep;
    float backLine, innerLine; // from the top
    float frontLine;           // from the bottom
};

static constexpr float kSlide = 0.5f, kCollisionScale = 0.8f;
static constexpr Color kNumberColor{142, 114, 154};

// Each row of eggs lies between two lines of the carton.
static int getEggDepth(int row)
{
    // Row 0 lies at 1 and row 1 at 3, which leaves 2 for the carton's line between them.
    return 2 * row + 1;
}

// --- Building it

bool EggTray::init(Block size)
{
    static constexpr Layout kSmall{"", -90, 1, {76, 9}, 34, 219, 44, 161, 110};
    static constexpr Layout kBig{"10", -7, 0.8f, {57, 8}, 26, 177, 35, 129, 88};
    grid_ = size;
    // The tray keeps a pointer to its layout, which is why both layouts are static.
    layout_ = size == kSmallTray ? &kSmall : &kBig;
    // The eggs are measured from the top of the tray, so the carton has to set the content size
    // first.
    addCarton();
    for (int row = 0; row < size.rows; ++row)
        for (int column = 0; column < size.columns; ++column) addEgg(row, column);
    return true;
}

void EggTray::addCarton()
{
    std::string kind = layout_->kind, half = getImagePath("img_tray" + kind + "_bg_half.png");
    Size size = Sprite::create(half)->getContentSize();
    // One picture, used plain and mirrored, makes both halves.
    setContentSize({2 * size.width, size.height});
    auto add = [&](const std::string& image, float y, Vec2 point, int z) {
        place(this, Sprite::create(getImagePath(image)), {size.width, y}, point, z);
    };
    if (grid_ == kSmallTray) add("img_tray_shadow.png", -37, anchor::bottom, 0);
    place(this, Sprite::create(half), getMiddle(this), anchor::right);
    place(this, Sprite::create(half), getMiddle(this), anchor::left)->setFlippedX(true);

    std::string line = "img_eggline" + kind;
    add(line + "_lastback.png", size.height - layout_->backLine, anchor::top, 0);
    for (int row = 0; row + 1 < grid_.rows; ++row) {
        float y = size.height - layout_->innerLine - layout_->rowStep * float(row);
        add(line + "_front.png", y, anchor::top, getEggDepth(row) + 1);
        add(line + "_back.png", y - 1, anchor::top, getEggDepth(row) + 1);
    }
    add(line + "_front.png", layout_->frontLine, anchor::bottom, getEggDepth(grid_.rows));
}

void EggTray::addEgg(int row, int column)
{
    auto* egg = Sprite::create(getImagePath("img_egg" + std::to_string(randomInt(1, 3)) + ".png"));
    auto* stroke = place(egg, Sprite::create(getImagePath("img_egg_stroke.png")), getMiddle(egg), anchor::middle, -1);
    stroke->setName("stroke");
    stroke->setVisible(false);
    egg->setScale(layout_->eggScale);
    // Taken after scaling, so that the gaps are added to the egg's size as drawn.
    Size size = egg->getBoundingBox().size;
    Vec2 home = layout_->firstEgg + Vec2(size.width / 2 + (size.width + layout_->gapX) * float(column),
                                         getContentSize().height - size.height / 2 - layout_->rowStep * float(row));
    // getEggPosition() looks an egg up at row * columns + column, so the order of the loops in
    // init() matters.
    eggs_.push_back({place(this, egg, home, anchor::middle, getEggDepth(row)), row, column, home});

    if (grid_ != kSmallTray) return;
    if (row == 0) addNumber(column + 1, home + Vec2(0, size.height / 2 + 19), anchor::bottom);
    if (column == 0) addNumber(row + 1, home - Vec2(size.width / 2 + 108, 0), anchor::topRight);
}

void EggTray::addNumber(int number, Vec2 position, Vec2 point)
{
    const std::string& font = ParamManager::getInstance()->fontPath;
    place(this, HalvoGameLabel::create(std::to_string(number), 56, font, kNumberColor), position, point);
}

void EggTray::putDown(float x, bool slidesIn)
{
    float way = slidesIn ? getContentSize().height : 0;
    setAnchorPoint(anchor::bottom);
    // A tray that slides in starts its own height below its resting place and then rises by that
    // amount.
    setPosition(x, layout_->restingY - way);
    if (!slidesIn) return;
    if (grid_ == kSmallTray) playEffect("se_egg_appear_01.mp3");
    runAction(act::sequence({act::delay(0.2f), act::moveBy(kSlide, {0, way})}));
}

void EggTray::slideOut()
{
    runAction(act::sequence({act::moveBy(kSlide, {0, -getContentSize().height}), act::removeSelf()}));
}

// --- Choosing

Vec2 EggTray::getEggPosition(int row, int column) const
{
    // Works from the home, not from the node, so it gives the same point for a lifted egg. The row
    // and column must be on the grid, and the eggs not yet handed over.
    return getNodeToParentTransform() * eggs_[size_t(row * grid_.columns + column)].home;
}

void EggTray::checkEggInRect(const SelectedByDrag& rectangle)
{
    constexpr int kSounds = 5;
    block_ = {};
    for (Egg& egg : eggs_) {
        // This is the picture's size before the layout's scale: 0.8 of the egg as drawn on the
        // small tray, but the whole drawn egg on the big one.
        Size size = egg.node->getContentSize() * kCollisionScale;
        bool isCovered = rectangle.chcekCollisionSelectedRect(getEggPosition(egg.row, egg.column), size);
        if (isCovered && !egg.isLifted) {
            // Runs from 1 to 5 and starts over, as 5 % 5 + 1 = 1.
            selectSoundCount_ = selectSoundCount_ % kSounds + 1;
            playEffect("se_selected_0" + std::to_string(selectSoundCount_) + ".mp3");
        }
        setLifted(egg, isCovered);
        if (!isCovered) continue;
        // Eggs are visited row by row, so the first covered one is the block's top left and the
        // last its bottom right. From row 1, column 1 to row 2, column 3 makes 3 columns and 2
        // rows.
        if (block_.count() == 0) firstRow_ = egg.row, firstColumn_ = egg.column;
        block_ = {egg.column - firstColumn_ + 1, egg.row - firstRow_ + 1};
    }
}

void EggTray::resetEggs()
{
    for (Egg& egg : eggs_) setLifted(egg, false);
    block_ = {};
    selectSoundCount_ = 0;
}

void EggTray::setLifted(Egg& egg, bool lifted)
{
    // The rectangle is checked at every move; without this return an egg that stays covered would
    // be lifted and jump again each time.
    if (std::exchange(egg.isLifted, lifted) == lifted) return;
    // Holds on to the node while it has no parent, or it could be freed between the two places.
    Ref<Node> node = egg.node;
    node->removeFromParent();
    node->getChildByName("stroke")->setVisible(lifted);
    if (lifted) {
        place(getParent(), egg.node, getEggPosition(egg.row, egg.column), anchor::middle, kLiftedEggs + egg.row);
        node->runAction(act::jumpBy(0.2f, {}, 30, 1));
    } else {
        place(this, egg.node, egg.home, anchor::middle, getEggDepth(egg.row));
    }
}

// --- Selling

void EggTray::gatherEggs(Vec2 middle)
{
    for (const Egg& egg : eggs_) {
        if (!egg.isLifted) continue;
        float step = egg.node->getBoundingBox().size.width + layout_->gapX;
        // The division is in whole numbers: three rows land 1, 0 and -1 row steps from the middle,
        // two rows 1 and 0.
        Vec2 offset(spread(egg.column - firstColumn_, block_.columns, step),
                    layout_->rowStep * float(block_.rows / 2 - (egg.row - firstRow_)));
        egg.node->stopAllActions();
        egg.node->runAction(act::moveTo(0.4f, middle + offset));
    }
}

void EggTray::handOverEggs(Vec2 customer)
{
    for (const Egg& egg : eggs_) {
        if (!egg.isLifted) continue;
        // Lets the eggs leave one after another: the one in the block's second row and third
        // column waits 0.05 + 0.04 = 0.09 seconds.
        float wait = 0.05f * float(egg.row - firstRow_) + 0.02f * float(egg.column - firstColumn_);
        egg.node->stopAllActions();
        egg.node->runAction(act::sequence({act::delay(wait), act::moveTo(0.2f, customer), act::removeSelf()}));
    }
    // The lifted nodes remove themselves after their flight, so the list must not keep pointers to
    // them.
    eggs_.clear();
}

} // namespace HalvoGameCommon::RedoRozOred
