#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>
#include <vector>

class UploadMark;
struct AIPracticeBasicRawEntryCC;
struct AIPracticeRawInfoCC;
struct AIPracticeTimedRawEntryCC;

enum class AIPracticeType { basic, timed };
// Only the getters of games and rings take `all`; the others throw std::invalid_argument.
enum class AIOperationType { addSub, multiplication, division, all };
enum class AIPracticeBadgeCategory {
    basicFinish,
    basicMulFinish,
    basicDivFinish,
    timedFinish,
    timedMulFinish,
    timedDivFinish,
    timedSpecial,
    timedMulSpecial,
    timedDivSpecial,
    inFirstTry
};

// The current child's adaptive practice: the running game, levels, rings, records and badges.
// A ring is a problem solved.
class AIPracticeManager
{
public:
    static constexpr int kGaugeFull = 15; // rings, which pay as many stars
    static constexpr int kTopLevel = 10;

    struct BadgeInfo {
        AIPracticeBadgeCategory category = AIPracticeBadgeCategory::basicFinish;
        std::string name; // also the key of its text, which takes the threshold
        std::string animationName;
        int threshold = 0;
    };
    using Badges = std::vector<const BadgeInfo*>;

    // The running or the last game.
    struct PlayInfo {
        std::string playLogId; // "": there is none
        AIPracticeType practiceType = AIPracticeType::basic;
        AIOperationType operationType = AIOperationType::addSub;
        int startLevel = 0, startGauge = 0, endLevel = 0;
        int ringCount = 0, starsEarned = 0;
        bool timedUnlocked = false, newBestRecord = false, completed = false;
        Badges newBadges;
    };

    static AIPracticeManager* getInstance();

    // --- A game
    void gameStart(AIPracticeType type, AIOperationType operation);
    void setTotalProblemNum(int count) { totalProblemNum = count; }
    void onProblemSolve();
    void onProblemMiss() { ++missedCount; }
    void problemComplete();
    int getCompletedProblemNum() const { return solvedCount + missedCount; }
    // Of a basic game; only the child's level is still the server's to tell.
    bool hasAllAnswers() const { return totalProblemNum > 0 && getCompletedProblemNum() == totalProblemNum; }
    void gameComplete();
    void gameAborted();
    bool haveSession() const { return !playInfo.playLogId.empty(); }
    void resetSessionInfo();
    void reset() { resetSessionInfo(); }
    static int getPracticeTypeNum(AIPracticeType type, AIOperationType operation);

    // --- Its problems (ai_practice_requests.cpp). No reply comes once the game is over, or without a child.
    using Reply = std::function<void(bool succeeded, const Json::Value& data)>;
    void requestBasicPracticeReady(Reply reply);
    void requestBasicNextProblem(const std::string& problemId, const std::string& answer, Reply reply);
    void requestBasicPracticeComplete(const std::string& problemId, const std::string& answer, Reply reply);
    void requestTimedPracticeReady(Reply reply);
    static std::string getModeString(AIOperationType operation);

    // --- Progress. Each change is saved.
    int getBasicPracticeLevel(AIOperationType operation) const;
    void setBasicPracticeLevel(AIOperationType operation, int level);
    int getBasicCurrentGauge(AIOperationType operation) const;
    void setBasicGauge(AIOperationType operation, int rings);
    int getBasicCompletedNum(AIOperationType operation) const;
    void addBasicCompleted(AIOperationType operation);
    int getBasicRingNum(AIOperationType operation) const;
    void addBasicRing(AIOperationType operation, int rings);

    int getTimedPracticeLevel(AIOperationType operation) const;
    void setTimedPracticeLevel(AIOperationType operation, int level);
    void initTimedPracticeLevel(AIOperationType operation); // from the basic one
    int getTimedCompletedNum(AIOperationType operation) const;
    void addTimedCompleted(AIOperationType operation);
    int getTimedRingNum(AIOperationType operation) const;
    void addTimedRing(AIOperationType operation, int rings);
    int getTimedRecordOfLevel(AIOperationType operation, int level) const;
    void setTimedRecord(AIOperationType operation, int level, int rings); // unless there is a better one
    int getTimedBestRecordOfAllLevels(AIOperationType operation) const;
    int getNumSolvedFirstTry() const; // all rings
    AIPracticeBasicRawEntryCC& getBasicRawEntryRef(AIOperationType operation) const;
    AIPracticeTimedRawEntryCC& getTimedRawEntryRef(AIOperationType operation) const;

    // --- Badges (ai_practice_badges.cpp)
    Badges getBadgeAll() const;
    Badges getBadgeV(AIPracticeBadgeCategory category) const;
    const BadgeInfo* getBadge(const std::string& name) const;     // null: there is none
    int getBadgeProgress(AIPracticeBadgeCategory category) const; // what its thresholds are held against
    bool isBadgeActivated(const std::string& name) const;         // earned
    void badgeActivated(const std::string& name);
    bool isBadgeConfirmed(const std::string& name) const; // and opened
    void badgeConfirmed(const std::string& name);
    bool checkNewBadge() const; // one hasn't been opened
    bool checkNewBadge(AIPracticeBadgeCategory category) const;
    std::string getBadgeTimestamp(const std::string& name) const;
    std::string getDateBadgeActivatedLocal(const std::string& name) const;
    Badges getBasicNewBadges(AIOperationType operation); // earns those that are due
    Badges getTimedNewBadges(AIOperationType operation);

    // --- What the screens remember for each child
    bool needToSurvey() const; // once a day for the game's kind and operation
    void surveyComplete();
    bool isUnlockAnimationEnabled(AIOperationType operation) const;
    void setUnlockAnimationEnabled(AIOperationType operation, bool enabled);
    int getTimedUnlockAnimationCount() const;
    bool isGuideHandEnabled() const;
    void setGuideHandEnabled(bool enabled);

    bool playing = false;
    int totalProblemNum = 0, solvedCount = 0, missedCount = 0;
    AIPracticeType currentPracticeType = AIPracticeType::basic;
    PlayInfo playInfo;

private:
    AIPracticeManager();
    static std::string getUserId();
    static AIPracticeRawInfoCC& getRecord();
    static void save(UploadMark& changed);
    void completeBasic();
    void completeTimed();
    void sendRequestBasicPractice(const std::string& problemId, const std::string& answer, bool checkAnswerOnly,
                                  Reply reply);
    Reply whileThisGameRuns(Reply reply) const;
    std::string getSurveyKey() const;
    void readBadges();
    Badges earnBadges(const std::vector<AIPracticeBadgeCategory>& categories);

    std::vector<BadgeInfo> badges_;
};
