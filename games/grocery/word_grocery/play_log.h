#pragma once

#include <string>

#include "engine/base/value.h"
#include "engine/engine.h"
#include "ui/play_timer_cc.h"

namespace DezoRurozir2
{

// When the request was read and what was put into the cart, in milliseconds since the problem stood. It is sent
// once a game, as "1&P500^S2300-2&P500" and "1&Give_me_the_apple&F4100^S6000-2&...".
class PlayLog
{
public:
    void beginGame(int level, const std::string& language);
    void beginProblem(size_t number, const std::string& goodsSpec);

    void addReading() { add(readings_, 'P'); }
    void addEndOfReading(); // only a problem's first
    void addAnswer(bool isRight) { add(answers_, isRight ? 'S' : 'F'); }

    void endProblem(); // nothing while none is in play
    void send(bool isComplete);

private:
    void add(std::string& events, char kind);

    Ref<PlayTimerCC> timer_ = PlayTimerCC::create();
    ValueMap game_;
    std::string number_, goodsSpec_, readings_, answers_; // of the problem in play
    std::string ttsRecord_, record_;
    bool isSent_ = false;
};

} // namespace DezoRurozir2
