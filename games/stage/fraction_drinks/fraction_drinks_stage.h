/*
 * Plays a single problem: init builds everything with its buttons disabled, start_game opens play
 * and show_stage_ending closes the shutter before it calls back. The private steps take a CupSet
 * by reference because their delayed calls use it later, so it has to be an element of sets_ and
 * not a temporary.
 */
#pragma once

#include "games/stage/common/problem_stage.h"
#include "games/stage/common/stage_button.h"
#include "games/stage/fraction_drinks/fraction_drinks_cup.h"
#include "games/stage/fraction_drinks/fraction_drinks_guest.h"

namespace HalvoGameCommon::FractionDrinks
{

// The juice machine with its cups, and the guests who wait for them.
class FractionDrinks_stage : public ProblemStage
{
public:
    struct CupSet {
        FractionDrinks_cup* cup;
        StageButton *dispenser, *reset, *check;
        // Where the cup returns after a wrong answer.
        Vec2 home;
        FractionDrinks_guest* guest; // a decoy goes to the only one
    };

    bool init(const Problem& problem, const FillSettings* settings, Size size, bool continuing);
    void start_game() override;
    void show_stage_ending(std::function<void()> then) override;

    // Guests' cups come first, then decoys; the order says nothing of their places on screen,
    // which are shuffled.
    const std::vector<CupSet>& getCupSets() const { return sets_; }

private:
    void createGuests(const Problem& problem, const std::vector<std::string>& colors);
    CupSet createCupSet(const std::string& color, int parts, float x, const FillSettings* settings);
    void wire(const CupSet& set);
    void start_game_step2();
    Action* moveShutter(bool closed) const;

    void serve(const CupSet& set);
    // The verdict is passed along as it was when the cup was served.
    void moveCupToGuest(const CupSet& set, bool correct);
    void processCorrect(const CupSet& set);
    void processWrong(const CupSet& set);
    void returnCup(const CupSet& set);

    eStageType stageType_ = eStageType::single;
    bool continuing_ = false, finished_ = false;
    Sprite* shutter_ = nullptr;
    std::vector<CupSet> sets_;
    std::vector<FractionDrinks_guest*> guests_;
};

} // namespace HalvoGameCommon::FractionDrinks
