/*
 * Runs one problem at the juice bar: it builds the machine, guests and cup sets, opens the shutter
 * and then enables the dispensers. The check button hands a cup over through serve and
 * moveCupToGuest, which ends in processCorrect or in processWrong, and the latter sends the cup
 * back to be emptied. Button handlers and delayed calls hold references to elements of sets_, so
 * the vector must not change after wiring. Once all guests are served, finished_ keeps the buttons
 * from being enabled again.
 */
#include "games/stage/fraction_drinks/fraction_drinks_stage.h"

#include <algorithm>

#include "gamekit/right_answer.h"

namespace HalvoGameCommon::FractionDrinks
{

// Across, places go from the middle of the stage.
static constexpr float kCupY = 206, kButtonY = 98, kButtonReach = 130, kOutletY = 917, kDispenserY = 1012;
static constexpr float kMachineTopY = 894, kMachineEnds[] = {368, 685, 929}; // by the number of cups
static constexpr float kGuestY = 1060, kSetStep = 632;
static constexpr Vec2 kOnTheCounter{-124, 0}, kOnTheMachine{-124, 60}; // a served cup, from its guest
static constexpr float kHalfFine = 2;                                  // the scale of the widest pictures
static constexpr float kJumpTime = 0.5f;
// A cup stands behind the outlets and the machine, but in flight it passes in front of the buttons
// too. The shutter covers everything.
enum { kGuestZ = 1, kCupZ, kOutletZ, kMachineZ, kButtonZ, kFlyingZ, kShutterZ = 100 };

// --- Building

bool FractionDrinks_stage::init(const Problem& problem, const FillSettings* settings, Size size, bool continuing)
{
    stageType_ = problem.stageType;
    continuing_ = continuing;
    setContentSize(size);
    float middle = size.width / 2;
    size_t cups = problem.cups.size();
    addPicture(this, "bg.png", getMiddle(this))->setScale(kHalfFine);
    addPicture(this, "machine_bottom.png", {middle, 0}, anchor::bottom);
    // The table has three ends, so there must be 1 to 3 cups.
    addPicture(this, "machine_top.png", {middle + kMachineEnds[cups - 1], kMachineTopY}, anchor::bottomRight,
               kMachineZ);

    std::vector<std::string> colors{"green", "yellow", "red"};
    shuffle(colors);
    // Guests and cups take colours by the same index, so a guest's balloon matches the juice of
    // its own cup.
    createGuests(problem, colors);
    std::vector<float> places;
    // Centres the row: 3 cups stand at -632, 0 and 632 from the middle, 2 at -316 and 316. The
    // casts come before the subtraction because the index is unsigned.
    for (size_t i = 0; i < cups; ++i) places.push_back(middle + kSetStep * (float(i) - float(cups - 1) / 2));
    shuffle(places);
    for (size_t i = 0; i < cups; ++i) {
        sets_.push_back(createCupSet(colors[i], problem.cups[i], places[i], settings));
        // Cups beyond the number of guests are decoys and share the first guest.
        sets_[i].guest = guests_[i < guests_.size() ? i : 0];
    }
    // A loop of its own, after the last push_back: growing the vector could move the sets and
    // leave the captured references dangling.
    for (const CupSet& set : sets_) wire(set);

    // A continuing stage begins behind a closed shutter; otherwise it waits just above the upper
    // edge.
    shutter_ = addPicture(this, "shutter.png", {middle, continuing ? 0 : size.height + 1}, anchor::bottom, kShutterZ);
    shutter_->setScale(kHalfFine);
    return true;
}

void FractionDrinks_stage::createGuests(const Problem& problem, const std::vector<std::string>& colors)
{
    // Places run leftward from here: three guests stand at 744, 112 and -520 from the middle, two
    // at 428 and -204.
    float rightmost = problem.cups.size() == 3 || stageType_ == eStageType::single ? 744 : 428;
    std::vector<float> places;
    for (size_t i = 0; i < problem.orders.size(); ++i)
        places.push_back(getMiddle(this).x + rightmost - kSetStep * float(i));
    shuffle(places);
    std::vector<char> characters{'a', 'b', 'c'};
    shuffle(characters);
    for (size_t i = 0; i < places.size(); ++i) {
        auto* guest = make<FractionDrinks_guest>(colors[i], problem.orders[i], characters[i]);
        guests_.push_back(place(this, guest, {places[i], kGuestY}, anchor::bottom, kGuestZ));
    }
}

FractionDrinks_stage::CupSet FractionDrinks_stage::createCupSet(const std::string& color, int parts, float x,
                                                                const FillSettings* settings)
{
    auto addButton = [this](const std::string& kind, bool greys, Vec2 position) {
        std::string stem = "btn_" + kind;
        auto* button =
            StageButton::create({stem + "_normal.png", stem + "_pressed.png", greys ? stem + "_disable.png" : ""});
        button->setName(kind);
        // Dispensers wait for start_game_step2, the other two for juice in an idle cup.
        button->setButtonEnabled(false);
        return place(this, button, position, anchor::middle, kButtonZ);
    };
    addPicture(this, "outlet.png", {x, kOutletY}, anchor::top, kOutletZ);
    return {.cup = place(this, make<FractionDrinks_cup>(color, parts, settings), {x, kCupY}, anchor::bottom, kCupZ),
            .dispenser = addButton("down_" + color, false, {x, kDispenserY}),
            .reset = addButton("reset", true, {x - kButtonReach, kButtonY}),
            .check = addButton("check", true, {x + kButtonReach, kButtonY}),
            .home = {x, kCupY},
            .guest = nullptr};
}

void FractionDrinks_stage::wire(const CupSet& set)
{
    set.cup->onStateChanged = [this, &set] {
        // Closes reset and check from the press until the cup settles, so neither can act on a
        // level that is still rising.
        bool holdsJuice = !finished_ && set.cup->isIdle() && set.cup->getFilledCount() > 0;
        set.reset->setButtonEnabled(holdsJuice);
        set.check->setButtonEnabled(holdsJuice);
    };
    set.dispenser->onDown = [&set] {
        set.cup->onUserButtonDown();
        playEffect("dispenser_button_click.mp3");
    };
    set.dispenser->onUp = [&set] { set.cup->onUserButtonUp(); };
    set.reset->onClick = [&set] {
        playEffect("button_reset_click.mp3");
        set.cup->doReset();
    };
    set.check->onClick = [this, &set] { serve(set); };
}

// --- Opening and closing

Action* FractionDrinks_stage::moveShutter(bool closed) const
{
    return ease::out(act::moveTo(0.5f, {shutter_->getPositionX(), closed ? 0 : getContentSize().height + 1}), 2);
}

void FractionDrinks_stage::start_game()
{
    Action* start = act::call([this] { start_game_step2(); });
    // Play starts after 1 second when the shutter has to open first, else after half a second.
    shutter_->runAction(continuing_ ? act::sequence({act::delay(0.5f), moveShutter(false), start})
                                    : act::sequence({act::delay(0.5f), start}));
}

void FractionDrinks_stage::start_game_step2()
{
    for (const CupSet& set : sets_) set.dispenser->setButtonEnabled(true);
    runAfter(this, 0.5f, [this] {
        for (FractionDrinks_guest* guest : guests_) guest->showBaloon();
    });
}

void FractionDrinks_stage::show_stage_ending(std::function<void()> then)
{
    // An opening still under way would pull against the closing and could start play afterwards.
    shutter_->stopAllActions();
    shutter_->runAction(act::sequence({moveShutter(true), act::call(std::move(then))}));
    playEffect("next_problem.mp3");
}

// --- Serving

static void lock(const FractionDrinks_stage::CupSet& set)
{
    for (StageButton* button : {set.dispenser, set.reset, set.check}) button->setButtonEnabled(false);
    // The cup is told of a release as well, so a running pour ends with its current part.
    set.cup->onUserButtonUp();
}

static void jump(FractionDrinks_cup* cup, Vec2 place, bool toGuest)
{
    cup->runAction(ease::inOut(act::jumpTo(kJumpTime, place, 300, 1), 2));
    // The return trip undoes both changes: full size and visible marks again.
    cup->runAction(ease::inOut(act::scaleTo(kJumpTime, toGuest ? 0.3f : 1), 2));
    cup->fadeLineNumber(kJumpTime, toGuest ? 0 : 255);
}

void FractionDrinks_stage::serve(const CupSet& set)
{
    playEffect("button_click.mp3");
    FractionDrinks_guest* guest = set.guest;
    // Several cups can share one guest, so a second one is refused while the first is there.
    if (guest->busy) return;
    guest->busy = true;
    // The number of parts must match too: for an order of 1/2, a cup filled to 2/4 is wrong.
    guest->served =
        guest->fraction.denominator == set.cup->getParts() && guest->fraction.numerator == set.cup->getFilledCount();
    lock(set);
    finished_ = std::ranges::all_of(guests_, &FractionDrinks_guest::served);
    if (finished_) {
        keepRightAnswer();
        // Locks the other sets as well, so no decoy goes on filling.
        std::ranges::for_each(sets_, lock);
        // The cup is judged after 1 second, which leaves 2 for the reaction.
        runAfter(this, 3, onNext);
    }
    moveCupToGuest(set, guest->served);
}

void FractionDrinks_stage::moveCupToGuest(const CupSet& set, bool correct)
{
    set.cup->setLocalZOrder(kFlyingZ);
    playEffect("cup_move.mp3");
    jump(set.cup, set.guest->getPosition() + (stageType_ == eStageType::single ? kOnTheCounter : kOnTheMachine), true);
    // Lowered just before the half-second jump ends, so the cup lands behind the machine's front.
    runAfter(this, 0.4f, [&set] { set.cup->setLocalZOrder(kCupZ); });
    runAfter(this, 1, [this, &set, correct] { correct ? processCorrect(set) : processWrong(set); });
}

void FractionDrinks_stage::processCorrect(const CupSet& set)
{
    set.guest->react(true);
    playEffect("correct.mp3");
    if (finished_) onSolve();
}

void FractionDrinks_stage::processWrong(const CupSet& set)
{
    set.guest->react(false);
    // The guest is free again when the cup sets off, so another cup can be served meanwhile. The
    // returning one keeps its buttons disabled until it has landed.
    runAfter(this, 2, [this, &set] {
        set.guest->busy = false;
        returnCup(set);
        runAfter(this, 0.5f, [&set] { set.guest->showBaloon(); });
    });
    playEffect("wrong.mp3");
    onMiss();
}

void FractionDrinks_stage::returnCup(const CupSet& set)
{
    playEffect("cup_return.mp3");
    jump(set.cup, set.home, false);
    // Raised shortly after take-off, so the cup leaves from behind the machine and then flies in
    // front of it.
    runAfter(this, 0.1f, [&set] { set.cup->setLocalZOrder(kFlyingZ); });
    runAfter(this, 1, [this, &set] {
        set.cup->setLocalZOrder(kCupZ);
        // Emptied at home; the state callback then finds no juice and keeps reset and check
        // disabled.
        set.cup->doReset();
        // Another cup may have solved the problem during the flight; this dispenser then stays
        // disabled.
        set.dispenser->setButtonEnabled(!finished_);
    });
}

} // namespace HalvoGameCommon::FractionDrinks
