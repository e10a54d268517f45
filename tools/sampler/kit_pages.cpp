/*
 * Builds a page with two drag games on one stage: coloured cards that go onto plates, and a sum
 * whose gap is filled from one of three number tiles. Positions are fixed coordinates, and the
 * nodes become children of the stage. The progress indicator is made first because the tiles of
 * the sum keep a pointer to it in their callbacks.
 */
#include "engine/engine.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/dragging/item_drag_control.h"
#include "gamekit/dragging/vesk_drag_button.h"
#include "gamekit/dragging/vesk_slot.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/progress_indicator.h"
#include "gamekit/speech/speaker_button.h"
#include "tools/sampler/pages.h"
#include "ui/palette.h"
#include "ui/rounded_rect.h"

using namespace HalvoGameCommon;

static constexpr Color kYellow{255, 217, 47}, kPale{230, 244, 250};
static constexpr Size kTile{200, 200};

// The anchor is centred first, so place means the middle of the node in its parent's coordinates.
// The node comes back with its own type, so one expression can create, place and keep it.
template <class T>
static T* put(Node* stage, T* node, Vec2 place)
{
    node->setAnchorPoint({0.5f, 0.5f});
    node->setPosition(place);
    stage->addChild(node);
    return node;
}

static void addText(Node* stage, const std::string& text, Vec2 place)
{
    auto* label = Label::createWithFile(text, VeskFontManager::getInstance()->getVeskFontName(), 120);
    label->setTextColor(palette::ink);
    put(stage, label, place);
}

// "3 + ? = 7", and a hand that shows which tile belongs there.
static void addSum(Node* stage, ProgressIndicator* progress)
{
    constexpr float kRow = 950;
    auto* speaker = SpeakerButton::create("Common/speaker_normal.png", "Common/speaker_play.png");
    speaker->setTTSInfo("3 + ? = 7");
    put(stage, speaker, {250, kRow});
    addText(stage, "3 +", {500, kRow});
    addText(stage, "= 7", {1040, kRow});
    put(stage, RoundedRect::create(kTile, 40, kPale), {770, kRow});
    auto* slot = VeskSlot::create(kTile, "4");
    put(stage, slot, {770, kRow});

    // Made before the tiles because their callbacks capture it. The order of 100 keeps it above
    // the tiles, which are added later with the default order.
    auto* mask = TutorialMaskCC::create(stage, false);
    stage->addChild(mask, 100);
    VeskDragButton* right = nullptr;
    for (int i = 0; i < 3; ++i) {
        Vec2 home(1300 + 240 * float(i), kRow);
        auto* tile = VeskDragButton::create();
        VeskDragButton::Property look;
        look.fontName = VeskFontManager::getInstance()->getVeskFontName();
        look.fontSize = 120;
        look.fontColor = Color::white;
        // A new rectangle for every tile, so no two tiles share one background node.
        look.background = RoundedRect::create(kTile, 40, palette::blue);
        tile->drawWithProperty(
            std::to_string(5 - i), look, [mask] { mask->setTarget(nullptr); }, {}, {},
            [progress] { progress->setCurrent(1, true); });
        tile->setOriginPos(home);
        tile->registerSlot({slot});
        put(stage, tile, home);
        // The titles run 5, 4, 3, so i == 1 is the tile "4". It matches the slot's "4" and solves
        // 3 + 4 = 7.
        if (i == 1) right = tile;
    }
    mask->setTarget(right);
    mask->fingerDragTo(slot->getPosition());
}

// Yellow belongs to the left, blue to the right.
static void addSorting(Node* stage)
{
    auto* drag = ItemDragControl::create();
    stage->addChild(drag);
    drag->use_wrong_shake(true);
    drag->use_canDragAlreadyPlacedItem(true);
    const Color colors[] = {kYellow, palette::blue};
    Node* plates[2];
    for (int i = 0; i < 2; ++i) {
        // A side of 300 with a radius of 150 makes a circle. The two stand at x = 500 and x =
        // 1548.
        plates[i] = put(stage, RoundedRect::create({300, 300}, 150, kPale), {500 + 1048 * float(i), 250});
        put(plates[i], RoundedRect::create({40, 40}, 20, colors[i]), {150, 40});
        drag->addSlot(plates[i]);
    }
    // Card i is tied to plate i, so the plates must exist and be registered as slots before this
    // loop.
    for (int i = 0; i < 2; ++i) {
        auto* card = put(stage, RoundedRect::create(kTile, 60, colors[i]), {900 + 240 * float(i), 550});
        drag->addItem(card);
        drag->setItem_targetSlotNode(card, plates[i], true);
    }
}

void showKitGame(Node* stage)
{
    auto* progress = make<ProgressIndicator>();
    put(stage, progress, {stage->getContentSize().width / 2, stage->getContentSize().height - 60});
    progress->setMax(5);
    progress->setCurrent(1, false);
    addSorting(stage);
    addSum(stage, progress);
}
