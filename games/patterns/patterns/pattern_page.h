#pragma once

#include <functional>
#include <vector>

#include "games/patterns/patterns/pattern_object.h"
#include "games/patterns/patterns/patterns_problems.h"
#include "games/patterns/patterns/patterns_themes.h"

namespace HalvoGameCommon::Patterns
{

// One problem in its room: the row with its blanks, and the choices below. At rest its coordinates are
// the game's; the room reaches beyond them on both sides.
class PatternPage : public Node
{
public:
    static PatternPage* create(const Problem& problem, const Theme::Pictures& pictures);
    using Node::init;
    bool init(const Problem& problem, const Theme::Pictures& pictures);

    float getRoomWidth() const { return roomWidth_; }
    VeskSlot* getLastFreeSlot() const; // null when the pattern is complete
    const std::vector<PatternObject*>& getChoices() const { return choices_; }
    PatternObject* getChoiceFor(const VeskSlot* slot) const;

    void setHintShown(bool shown);
    void showClearAnimation(std::function<void()> solved, std::function<void()> done);

    std::function<void()> onPlaced, onMissed;

private:
    void addRoom();
    void addRow();
    Node* addBlank(PatternObject* answer);
    void addChoices();
    PatternObject::Look getLook(size_t element) const;
    PatternObject::Look getLook(const std::string& choice) const;

    void fadeAway(const std::vector<PatternObject*>& objects, float seconds);
    void driveAway(const std::vector<PatternObject*>& cars, float start);

    Problem problem_;
    Theme::Pictures pictures_;
    float roomWidth_ = 0;
    std::vector<VeskSlot*> slots_;
    std::vector<PatternObject*> given_, choices_, hints_;
    PatternObject* engine_ = nullptr;
};

} // namespace HalvoGameCommon::Patterns
