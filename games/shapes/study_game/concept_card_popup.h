#pragma once

#include "engine/widgets/widget.h"
#include "games/shapes/study_game/study_data.h"

namespace engine
{
class Label;
class Skeleton;
} // namespace engine

namespace HalvoGameCommon::MathStudyGame
{

// Cards that explain, one after another. A level's main cards close by themselves; a problem's stays.
class ConceptCardPopup : public engine::Widget
{
public:
    static ConceptCardPopup* create(bool isMain, std::vector<ConceptCardData> cards); // at least one

    void show(std::function<void()> onClose); // over the game and its title bar
    void startAnimation();
    void dismiss();
    bool isShown() const { return isShown_; }

    void onExit() override;

private:
    const ConceptCardData& getCard() const { return cards_[currentCardIndex_]; }
    void addPanel();
    void setCurrentConceptCard();
    void pinTexts();
    void pin(const std::string& bone, Node* node, engine::Vec2 point);
    void nextConceptCard();
    void revealCard();

    std::vector<ConceptCardData> cards_;
    size_t currentCardIndex_ = 0;
    bool isMainPopup_ = false, isShown_ = false;
    std::function<void()> completionCallback_;

    Node *dim_ = nullptr, *panel_ = nullptr, *content_ = nullptr;
    engine::Label *title_ = nullptr, *description_ = nullptr;
    engine::Skeleton* cardAnimation_ = nullptr;
};

} // namespace HalvoGameCommon::MathStudyGame
