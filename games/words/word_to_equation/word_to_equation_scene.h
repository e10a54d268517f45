#pragma once

#include "app/vesk_game_scene.h"
#include "audio/sentences/fixed_sentence_localizer.h"
#include "games/words/word_to_equation/equation.h"
#include "games/words/word_to_equation/word_to_equation_object.h"

namespace HalvoGameCommon
{
class SpeakerButton;
}

namespace engine
{
class OneFingerListener;
}

namespace WordToEquation
{

// Story to Equation: a short story is turned into its equation, panel by panel.
class WordToEquationScene : public VeskGameScene
{
public:
    using Panel = WordToEquationObject;

    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleQuit() override;
    void handleAnswerEntered(std::string&) override { responder()->onGameComplete(); }
    bool showHint() override;
    void hideHint() override;

    bool isPlaying() const { return isPlaying_; }
    const Equation& getEquation() const { return equation_; }
    const std::vector<Sprite*>& getSlots() const { return slots_; }
    const std::vector<Panel*>& getPanels() const { return panels_; }

private:
    void setProblem();
    void showStory(const Json::Value& problem);
    void showSlots();
    void dealPanels(const std::vector<int>& values);
    Panel* layPanel(Node* parent, size_t slot);
    Vec2 getRestingPlace(size_t slot) const;
    void setGameStart();

    bool pickUp(Touch* touch);
    void carry(Touch* touch);
    bool fitsPassedSlot() const;
    void snap();
    void drop();
    void sendHome();

    void onSolved();
    void goToNext();

    Json::Value problems_;
    int level_ = 0;
    unsigned index_ = 0;
    FixedSentenceLocalizer sentences_;
    Equation equation_;
    bool isSmall_ = false;   // slots and panels, where there are many
    bool isPlaying_ = false; // not while panels are dealt or one settles

    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
    Node *stage_ = nullptr, *hints_ = nullptr; // all that belongs to one problem
    std::vector<Sprite*> slots_;
    std::vector<Panel*> panels_;
    Panel* held_ = nullptr;
    std::optional<size_t> passedSlot_; // the last open one that the held panel was over
    bool hasFitted_ = false;           // into any that it was over
    engine::OneFingerListener* listener_ = nullptr;
};

} // namespace WordToEquation
