#pragma once

#include <map>

#include "app/vesk_game_scene.h"
#include "games/everyday/days_and_weeks/days_and_weeks_card.h"

namespace DaysAndWeeks
{

// Days and Months: the cards of a week, a year or a month fly out of their frame, and the child puts them back, with
// several fingers if it likes. There is no miss. In English a song follows.
class DaysAndWeeksScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleQuit() override;
    void handleAnswerEntered(std::string&) override { responder()->onGameComplete(); }

    const std::vector<DaysAndWeeksCard*>& getCards() const { return cards_; }

private:
    struct Grip {
        DaysAndWeeksCard* card = nullptr;
        bool released = false; // the card lies beside the board until the next touch
    };

    void setProblem();
    void addFrame();
    void createDayOfMonthUI();

    bool onTouchBegan(int finger, Vec2 point);
    void onTouchMoved(int finger, Vec2 point);
    void onTouchEnded(int finger);
    void setGameClear();

    BoardPlan board_;
    Sprite* frame_ = nullptr;
    std::vector<DaysAndWeeksCard*> cards_;
    std::map<int, Grip> grips_; // by finger
    bool isPlaying_ = false;
};

} // namespace DaysAndWeeks
