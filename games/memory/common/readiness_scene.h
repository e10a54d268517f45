#pragma once

#include <optional>

#include "app/vesk_game_scene.h"
#include "engine/base/value.h"
#include "games/memory/common/attempt_flow.h"
#include "ui/play_timer_cc.h"

namespace Memory
{

// A task that measures attention or working memory. Each attempt at a problem is written down and sent as one event.
class ReadinessScene : public VeskGameScene
{
public:
    enum class Result { solved = 0, wrong = -1, quit = -2, timedOut = -3, paused = -99 };
    struct sPlayLog {
        ValueMap fields;
        std::string record; // what the child did, in the game's own notation
        bool sent = false;
    };

    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handlePause() override;
    void handleResume() override;
    void handleQuit() override;

protected:
    // The name is part of the event's and of the key under which the child's plays are counted.
    bool initReadiness(const std::string& name, const std::vector<std::string>& sheets);

    virtual std::vector<AttemptRules> loadProblems(int level) = 0;
    virtual void describeProblem(sPlayLog& log) const = 0;
    virtual void setProblem() = 0; // for each attempt

    size_t getProblemIndex() const { return flow_.getIndex(); }
    void beginAttempt(); // or ends the game, when none is left
    void endAttempt(Result result);

    void addToRecord(const std::string& entry); // after a "-"
    void extendRecord(const std::string& text);
    void restartPlayTimer();
    std::string getMilliseconds();

private:
    void logReset();
    void onGameLogEvent(Result result);

    std::string name_;
    int level_ = 0;
    ValueMap playFields_;
    AttemptFlow flow_;
    std::optional<sPlayLog> log_;
    Ref<PlayTimerCC> playTimer_;
    bool wasPaused_ = false; // what is measured after that is of no use
};

} // namespace Memory
