#pragma once

#include <functional>
#include <optional>

#include "aipractice/menu/card_footer.h"
#include "aipractice/menu/card_rewards.h"

class LevelMark;
class VeskLabelV2;
class VeskPushButton;

// One kind of practice with one operation, in either menu: its level, its rings and its start. After a game it is
// built as it stood before, and the menu lets it catch up.
class AIPracticeCardBase : public Node
{
public:
    using Handler = std::function<void(AIPracticeType, AIOperationType)>;
    Handler onStartPressed, onMenuInfoPressed;

    AIPracticeType practiceType = AIPracticeType::basic;
    AIOperationType operationType = AIOperationType::addSub;
    CardRewards rewards;
    CardFooter* footer = nullptr; // null while it is locked

    void setActive(bool active) { isActive_ = active; }
    void ringUpdate(std::function<void()> done); // counts the new rings, then shows a new level
    void unlock(std::function<void()> done);
    void restartAnimation();
    void createPreparingCard(); // in place of all it shows: "More to come"

protected:
    struct Look {
        const char* background;
        float height, titleY, markY, ringsY, footerY;
        bool gaugeEndsRound;
        float secondsToOpen; // from when the lock gives way
        const char *lockedText = nullptr, *unlockSound = nullptr;
        std::optional<Color> countingColor{};
    };
    // `isLastGame`: the last game, if it was completed, counts as this card's.
    void build(const Look& look, const std::string& titleKey, bool isLastGame, bool isLocked);
    bool isTimed() const { return practiceType == AIPracticeType::timed; }

private:
    void createBackground();
    void createContent();
    void createRingCount();
    VeskPushButton* createButton(const std::string& titleKey, Color color, const std::string& picture,
                                 const std::string& pressedPicture, Handler* handler);
    void createInfoArea();
    void createTimedLock();
    void open(std::function<void()> done);
    void addRing();

    Look look_{};
    std::string titleKey_;
    bool isActive_ = true;
    int shownRings_ = 0;
    Node* content_ = nullptr; // all but the level mark
    LevelMark* levelMark_ = nullptr;
    Skeleton *ring_ = nullptr, *lock_ = nullptr;
    VeskLabelV2* ringLabel_ = nullptr;
};
