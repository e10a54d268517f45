#include "levelfinder/leveltest/drag_board.h"

#include "audio/play_sound.h"
#include "gamekit/dragging/draggable.h"
#include "gamekit/figures/places.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "levelfinder/leveltest/question_area.h"
#include "ui/palette.h"
#include "ui/place.h"

namespace LevelTest
{

using HalvoGameCommon::spread;

static constexpr float kGap = 30;

struct DragBoard::Card : HalvoGameCommon::Draggable {
    leveltest_object_info info;
    Vec2 base;
    Node* shadow = nullptr;
};

static Node* createBlock(const leveltest_object_info& object)
{
    std::string text = object.displayTarget == "image"        ? object.name
                       : object.displayTarget == "mathSymbol" ? object.mathSymbol
                                                              : std::to_string(object.numberValue);
    Node* block = Sprite::create(getArt("option_block"));
    auto [width, height] = block->getContentSize();
    place(block, createText(text, 160, {0.9f * width, 0.9f * height}, palette::blue), getMiddle(block));
    return block;
}

// --- Set-up

void DragBoard::showMainView()
{
    Size size = getArtSize("drag_slot");
    float y = (getContentSize().height - area->band + size.height) / 2;
    for (int i = 0, count = int(problem.mains.size()); i < count; ++i) {
        const leveltest_object_info& object = problem.mains[size_t(i)];
        Vec2 spot(getMiddle(this).x + spread(i, count, size.width + kGap), y);
        if (!object.isCorrect) {
            place(this, createBlock(object), spot);
            continue;
        }
        Node* guide = place(this, Sprite::create(getArt("drag_guideslot")), spot);
        Node* face = place(this, Sprite::create(getArt("drag_slot")), spot);
        face->setName("slot" + std::to_string(i));
        slots_.push_back({object, face, guide});
    }
    showGuide(nullptr);
    setConfirmButton(kOptionBand, [this] {
        return std::ranges::all_of(slots_, [this](const Slot& slot) { return isRight(slot); });
    });
}

void DragBoard::showOptionView()
{
    constexpr float kForConfirm = 232;
    Size size = getArtSize("option_block");
    for (int i = 0, count = int(problem.options.size()); i < count; ++i) {
        auto* card = make<Card>();
        card->info = problem.options[size_t(i)];
        card->base = {getMiddle(this).x - kForConfirm / 2 + spread(i, count, size.width + kGap), kOptionBand / 2};
        card->setName("card" + std::to_string(i));
        card->setContentSize(size);
        card->shadow = place(card, Sprite::create(getArt("option_block_shadow")), getMiddle(card));
        place(card, createBlock(card->info), getMiddle(card));
        card->onPicking = [this, card] { return pickUp(card); };
        card->onMoved = [this, card] { showGuide(findSlot(card->getPosition())); };
        card->onDropped = [this, card] { letGo(card, findSlot(card->getPosition())); };
        card->onCancelled = [this, card] { letGo(card, nullptr); };
        slideIn(card, card->base, 0.2f, 0.4f);
    }
}

// --- Dragging

bool DragBoard::pickUp(Card* card)
{
    if (isAnswered() || std::exchange(optionSelected_, true)) return false;
    playCommonSound("Train_Slotin");
    card->stopAllActions();
    card->shadow->setVisible(false);
    card->setLocalZOrder(2);
    for (Slot& slot : slots_)
        if (slot.card == card) slot.card = nullptr;
    showGuide(findSlot(card->getPosition()));
    return true;
}

DragBoard::Slot* DragBoard::findSlot(Vec2 point)
{
    for (Slot& slot : slots_)
        if (slot.face->getBoundingBox().contains(point)) return &slot;
    return nullptr;
}

void DragBoard::showGuide(const Slot* near)
{
    for (const Slot& slot : slots_) {
        slot.guide->setVisible(&slot == near);
        slot.face->setVisible(&slot != near && !slot.card);
    }
}

void DragBoard::letGo(Card* card, Slot* slot)
{
    if (slot && slot->card) letGo(std::exchange(slot->card, nullptr), nullptr); // it makes room
    optionSelected_ = false;
    card->setLocalZOrder(1);
    card->shadow->setVisible(!slot);
    card->runAction(act::moveTo(0.15f, slot ? slot->face->getPosition() : card->base));
    if (slot) {
        slot->card = card;
        playCommonSound("slideopen");
    }
    showGuide(nullptr);
    setConfirmEnabled(std::ranges::all_of(slots_, [](const Slot& each) { return each.card != nullptr; }));
}

// The first of the row says what counts: the number, the name, or both.
bool DragBoard::isRight(const Slot& slot) const
{
    if (!slot.card) return false;
    const std::string& compared = problem.mains[0].displayTarget;
    return (compared == "image" || slot.card->info.numberValue == slot.wanted.numberValue) &&
           (compared == "number" || slot.card->info.name == slot.wanted.name);
}

} // namespace LevelTest
