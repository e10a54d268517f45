#include "games/arithmetic/number_balance/board.h"

#include <algorithm>
#include <numeric>

#include "games/arithmetic/number_balance/box.h"
#include "games/arithmetic/number_balance/scale.h"
#include "games/arithmetic/number_balance/slot.h"
#include "ui/place.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

constexpr float kOffScreen = 300, kTrayPitch = 292;

template <class T, class Test>
static T* findFirst(const std::vector<T*>& nodes, Test test)
{
    auto found = std::ranges::find_if(nodes, test);
    return found == nodes.end() ? nullptr : *found;
}

// --- Coming and going

bool Board::init(const ProblemStruct& problem, const Scale* scale)
{
    balance_ = scale;
    setContentSize(Director::getInstance()->getWinSize());
    colorOrder_.resize(Box::kColorSets);
    std::iota(colorOrder_.begin(), colorOrder_.end(), 0);
    shuffle(colorOrder_);
    layPlates(problem);
    layTray(problem);
    chooseHintSlots(problem.answer);
    return true;
}

void Board::layPlates(const ProblemStruct& problem)
{
    for (size_t i = 0; i < kPlaces; ++i) {
        const std::string& text = problem.plates[i];
        if (text == kNoPlace) continue;
        Vec2 goal = balance_->getPlace(i);
        Slot* slot = place(this, Slot::create(), {goal.x, getContentSize().height + kOffScreen});
        slot->setName("plate" + std::to_string(i));
        slot->place = i;
        slot->takesSign = isSign(problem.answer[i]);
        plateSlots_.push_back(slot);
        if (!text.empty()) {
            Box* box = addBox(text, slot);
            box->isLocked = !problem.rearranges || isSign(text);
            if (!box->isLocked) box->wiggle();
        }
        fly(slot, i, goal);
    }
}

void Board::layTray(const ProblemStruct& problem)
{
    float left = (getContentSize().width - kTrayPitch * (float(problem.trayPlaces) - 1)) / 2;
    for (size_t i = 0; i < problem.trayPlaces; ++i) {
        Slot* slot = Slot::create();
        float y = balance_->getShelfHeight() + slot->getArea().size.height / 2;
        place(this, slot, {-kOffScreen, y});
        slot->isInTray = true;
        slot->showWaiting(false);
        traySlots_.push_back(slot);
        if (i < problem.tray.size()) addBox(problem.tray[i], slot);
        fly(slot, i, {left + kTrayPitch * float(i), y});
    }
}

Box* Board::addBox(const std::string& text, Slot* slot)
{
    size_t color = 0;
    if (!isSign(text)) color = colors_.try_emplace(text, colorOrder_[colors_.size() % Box::kColorSets]).first->second;
    Box* box = place(this, Box::create(text, color), slot->getPosition(), anchor::middle, 1);
    slot->hold(box);
    boxes_.push_back(box);
    return box;
}

void Board::fly(Slot* slot, size_t turn, Vec2 goal)
{
    slot->runAction(act::sequence({act::delay(0.05f * float(turn)), act::moveTo(0.1f, goal)}));
}

void Board::flyOut()
{
    isSettled_ = false;
    Size window = getContentSize();
    for (Slot* slot : plateSlots_) fly(slot, slot->place, {slot->getPositionX(), window.height + kOffScreen});
    for (size_t i = 0; i < traySlots_.size(); ++i)
        fly(traySlots_[i], i, {window.width + kOffScreen, traySlots_[i]->getPositionY()});
}

void Board::follow(const Box* dragged)
{
    if (isSettled_)
        for (Slot* slot : plateSlots_) slot->setPosition(balance_->getPlace(slot->place));
    for (Box* box : boxes_)
        if (box != dragged && !box->isGliding())
            box->setPosition((showsAnswer_ && box->hintSlot ? box->hintSlot : box->slot)->getPosition());
}

// --- What lies where

Box* Board::findLooseBox(Vec2 point) const
{
    return findFirst(boxes_, [&](Box* box) { return !box->isLocked && !box->isGliding() && box->contains(point); });
}

Slot* Board::findPlateSlotUnder(const Box* box) const
{
    return findFirst(plateSlots_, [&](Slot* slot) {
        const Box* other = slot->getBox();
        return slot->takesSign == isSign(box->getText()) && slot->getArea().contains(box->getPosition()) &&
               !(other && (other == box || other->isLocked));
    });
}

Slot* Board::findFreeTraySlot() const
{
    return findFirst(traySlots_, [](Slot* slot) { return !slot->getBox(); });
}

std::optional<Tokens> Board::readPlates() const
{
    Tokens tokens;
    tokens.fill(kNoPlace);
    for (Slot* slot : plateSlots_) {
        if (!slot->getBox()) return {};
        tokens[slot->place] = slot->getBox()->getText();
    }
    return tokens;
}

bool Board::isStill() const
{
    return std::ranges::none_of(boxes_, &Box::isGliding);
}

// --- The hint

void Board::chooseHintSlots(const Tokens& answer)
{
    for (Box* box : boxes_)
        if (box->isLocked) box->hintSlot = box->slot;
    for (Slot* slot : plateSlots_) {
        if (slot->getBox() && slot->getBox()->isLocked) continue;
        Box* right =
            findFirst(boxes_, [&](Box* box) { return !box->hintSlot && box->getText() == answer[slot->place]; });
        if (right) right->hintSlot = slot;
    }
    for (Slot* slot : traySlots_)
        if (Box* spare = findFirst(boxes_, [](Box* box) { return !box->hintSlot; })) spare->hintSlot = slot;
}

void Board::showAnswer(bool on)
{
    constexpr int kPale = 180;
    showsAnswer_ = on;
    for (Slot* slot : plateSlots_) slot->showWaiting(!on);
    for (Box* box : boxes_) {
        box->setOpacity(on ? kPale : 255);
        if (on || box->isLocked || box->slot->isInTray)
            box->rest();
        else
            box->wiggle();
    }
}

} // namespace HalvoGameCommon::RazozaridIvuvevuve
