#pragma once

#include <optional>
#include <string>
#include <vector>

// Notes how a child handles the problems of one game. The game's end takes the notes.
class GameLogGenerator
{
public:
    static GameLogGenerator* getInstance();

    void init(); // opens a session
    bool haveSession() const { return !sessionId.empty(); }

    // --- The current problem. The delay, in seconds, counts for a session's first one only.
    void startProblem(const std::string& problemId, const std::string& correctAnswer, double startDelay);
    void setOptionNumber(int options) { problem_.optionNumber = options; }
    void setDummy(bool dummy) { problem_.dummy = dummy; }
    void setExtraInfo(const std::string& info) { problem_.extraInfo = info; }
    void haveSoundButton(bool has) { problem_.soundPlayCount = has ? 0 : -1; }
    void soundPlay();
    void pause();
    void resume();
    double getProblemTimeLapse() const; // without the pauses
    void checkAnswer(const std::string& answer) { checkAnswerForTimeLimit(answer, false); }
    void checkAnswerForTimeLimit(const std::string& answer, bool timeOver); // too late is never right
    void record();

    std::string getJsonString(); // and closes the session; "" without a problem

    std::string sessionId;

private:
    struct Response {
        std::string answer;
        double time = 0;
        bool correct = false;
    };
    struct Problem {
        std::string id, correctAnswer, extraInfo;
        bool dummy = false, finalCorrect = false;
        int optionNumber = 0, soundPlayCount = -1, responseCount = 0;
        Response first, second;
        double duration = 0;
    };

    GameLogGenerator() = default;

    Problem problem_;
    std::vector<Problem> problems_;
    double startTime_ = 0, paused_ = 0;
    std::optional<double> pauseTime_;
};
