#pragma once

#include "engine/engine.h"
#include "games/shapes/study_game/study_data.h"

namespace engine
{
class Button;
}

namespace HalvoGameCommon
{
class Onlooker;
}

namespace HalvoGameCommon::MathStudyGame
{

// One problem, as large as the window. It takes answers from problemStart() until one is right.
class ProblemViewBase : public Node
{
public:
    std::function<void()> onCorrect, onComplete; // 0.5 and 1.5 seconds after the right answer

    virtual void problemStart() { isProblemStarted_ = true; }
    virtual void onProblemCorrect();
    bool isProblemStarted() const { return isProblemStarted_; }

protected:
    void onProblemMiss(); // draws the eye to the concept card

    float getMargin() const;
    void addPaper();
    void addOnlooker(); // in the lower right corner
    void addDirection(const std::string& text, float width);
    // The left half with its direction, for a shape; gives the place for that. The right half is for answering.
    Vec2 addHalves(const std::string& direction);
    void createConceptCardButton(const ConceptCardData* card); // none without a card

    static constexpr float kDirectionHeight = 315, kDirectionDrop = 225; // from the top

private:
    void openConceptCard(const ConceptCardData& card);

    bool isProblemStarted_ = false;
    Onlooker* onlooker_ = nullptr;
    Button* conceptCardButton_ = nullptr;
    Node* conceptCardIcon_ = nullptr;
};

} // namespace HalvoGameCommon::MathStudyGame
