/*
 * Lays out draggable tiles and the slots they belong in, and turns what lies in the slots into the
 * user's answer. Slots are added first, as each tile is handed the board's list of them. Each drop
 * then runs readSlots, which rewrites the answer and tells the board whether it is complete.
 */
#include "games/quiz/monster_quiz/layouts/tiles.h"

namespace MonsterQuiz
{

const Tiles::Look Tiles::large = {"MQD_mainblock",   "MQD_mainblockblank",     "MQD_mainblockblank_guide",
                                  "MQD_optionblock", "MQD_optionblock_shadow", 316};
const Tiles::Look Tiles::small = {
    "MQD_mainblock_small",   "MQD_mainblockblank_small",     "MQD_mainblockblank_guide_small",
    "MQD_optionblock_small", "MQD_optionblock_shadow_small", 290};
const Tiles::Look Tiles::digits = {"MQD_optionblock2", "MQD_mainblockblank2",     "MQD_mainblockblank2",
                                   "MQD_optionblock2", "MQD_optionblock2_shadow", 200};

static constexpr float kDeckX = 680, kDeckY = 200, kDigitDeckY = 141;
static constexpr Vec2 kAboveLip{0, 8};

Node* Tiles::showNumber(const std::string& value)
{
    return createText(value, 140, colorCharcoal, {276, 285});
}

Node* Tiles::addBlock(const std::string& value, Vec2 position) const
{
    Node* block = board_.add(createPicture(look_.block), position);
    place(block, show_(value), getMiddle(block) + kAboveLip);
    return block;
}

void Tiles::addSlot(const std::string& answer, Vec2 position) const
{
    auto* slot = board_.add(make<Slot>(), position);
    Node* blank = createPicture(look_.blank);
    slot->setContentSize(blank->getContentSize());
    place(slot, blank, getMiddle(slot));
    slot->overImage = place(slot, createPicture(look_.over), getMiddle(slot));
    slot->setOver(false);
    slot->answer = answer;
    // Named before it joins the list, so the first is "slot0".
    slot->setName("slot" + std::to_string(board_.slotList.size()));
    board_.slotList.push_back(slot);
    // The right block waits hidden over the slot, ready to be revealed.
    board_.revealNodes.push_back(addBlock(answer, position));
    board_.revealNodes.back()->setVisible(false);
}

DragButton* Tiles::addTile(const std::string& value, Vec2 home, bool duplicates) const
{
    auto* tile = board_.add(make<DragButton>(look_.tile, look_.shadow, board_.slotList), home);
    tile->value = value;
    tile->setName("tile-" + value);
    tile->homePos = home;
    place(tile->body, show_(value), getMiddle(tile) + kAboveLip);
    // Keeps a copy of this object, so the Tiles may go away while its tiles live on. What is
    // changed in it later doesn't reach tiles already made.
    tile->onDrop = [tiles = *this] { tiles.readSlots(); };
    // The copy left behind leaves copies too, so a value can be used any number of times.
    if (duplicates) tile->leaveCopy = [tiles = *this, value, home] { tiles.addTile(value, home, true)->fadeIn(); };
    return tile;
}

void Tiles::readSlots() const
{
    // Collected in the order of the slots, not of the drops. Empty slots are skipped, so a partial
    // answer is stored but isn't ready.
    Words values;
    for (Slot* slot : board_.slotList)
        if (slot->button) values.push_back(slot->button->value);
    bool isFull = values.size() == board_.slotList.size();
    board_.userAnswer = join(values);
    board_.enterReady(isFull);
    if (isFull && onFull) onFull();
}

void Tiles::addRow(const Words& values, float wait) const
{
    board_.createEnter();
    int index = 0;
    for (const auto& value : values) {
        float x = (board_.isLeftHanded ? kWidth - kDeckX : kDeckX) + spread(index++, int(values.size()), look_.step);
        board_.slideIn(addTile(value, {x, kDeckY}, false), wait, board_.isLeftHanded);
    }
}

void Tiles::addDigitRow(bool duplicates) const
{
    for (int i = 0; i < 10; ++i)
        board_.slideIn(
            addTile(std::to_string((i + 1) % 10), {kMiddle + spread(i, 10, look_.step), kDigitDeckY}, duplicates));
}

} // namespace MonsterQuiz
