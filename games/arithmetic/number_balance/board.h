#pragma once

#include <map>
#include <optional>
#include <vector>

#include "engine/engine.h"
#include "games/arithmetic/number_balance/equations.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

class Box;
class Scale;
class Slot;

// The slots and boxes of one problem, on the plates and in the tray. Its coordinates are the window's.
class Board : public Node
{
public:
    static Board* create(const ProblemStruct& problem, const Scale* scale) { return make<Board>(problem, scale); }
    using Node::init;
    bool init(const ProblemStruct& problem, const Scale* scale); // they fly in
    void settle() { isSettled_ = true; }
    void flyOut();

    // Slots ride on the plates, and boxes on their slots.
    void follow(const Box* dragged);

    const std::vector<Slot*>& getPlateSlots() const { return plateSlots_; }
    const std::vector<Box*>& getBoxes() const { return boxes_; }
    Box* findLooseBox(Vec2 point) const;
    Slot* findPlateSlotUnder(const Box* box) const; // of its kind, free or with another loose box
    Slot* findFreeTraySlot() const;
    std::optional<Tokens> readPlates() const; // when they are full
    bool isStill() const;

    void showAnswer(bool on);
    bool isShowingAnswer() const { return showsAnswer_; }

private:
    void layPlates(const ProblemStruct& problem);
    void layTray(const ProblemStruct& problem);
    Box* addBox(const std::string& text, Slot* slot);
    void fly(Slot* slot, size_t turn, Vec2 goal);
    void chooseHintSlots(const Tokens& answer);

    const Scale* balance_ = nullptr;
    std::vector<Slot*> plateSlots_, traySlots_;
    std::vector<Box*> boxes_;
    std::vector<size_t> colorOrder_;
    std::map<std::string, size_t> colors_; // equal numbers look alike
    bool isSettled_ = false, showsAnswer_ = false;
};

} // namespace HalvoGameCommon::RazozaridIvuvevuve
