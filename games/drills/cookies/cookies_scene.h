#pragma once

#include <array>

#include "gamekit/halvo_game_scene.h"
#include "games/drills/cookies/cookies_problems.h"

namespace HalvoGameCommon
{
class Onlooker;
}

namespace HalvoGameCommon::Cookies
{

class BiscuitTray;

// Cookies: a sum or a difference is read out term by term while paws lay it in biscuits. The child answers on the pad;
// after a wrong answer it is all told again.
class CookiesScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    bool showHint() override;
    void hideHint() override;

    const Problem& getProblem() const { return problems_[problem_]; }
    bool isOpen() const { return isOpen_; }

private:
    enum Place { kFirst, kSign, kSecond, kEquals, kAnswer, kPlaces };

    void addPanel(Node* area);

    void setProblem();
    void writeProblem();
    void tellFirstTerm();
    void tellSign();
    void tellSecondTerm();
    void pulse(Place place, std::function<void()> then);

    void checkAnswer(const std::string& answer);
    void goOn(float pause);

    std::vector<Problem> problems_;
    size_t problem_ = 0;
    bool isOpen_ = false; // the child can answer

    std::array<Label*, kPlaces> labels_{};
    Node* check_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    BiscuitTray* tray_ = nullptr;
    HalvoNumberPadBaseCC* pad_ = nullptr;
};

} // namespace HalvoGameCommon::Cookies
