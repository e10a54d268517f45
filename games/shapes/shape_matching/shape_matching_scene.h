#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/shapes/shape_matching/card_sets.h"

namespace HalvoGameCommon::ShapeMatching
{

class ShapeMatchingCard;

// Match the Shapes: the child drags each card onto the one that shows the same shape. Nothing is ever wrong.
class ShapeMatchingScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    const std::vector<ShapeMatchingCard*>& getCards() const { return cards_; }
    bool isPlayingMatch() const { return dim_; }

private:
    void initCardList();
    ShapeMatchingCard* createMatchingCard(const CardInfo& info, Vec2 slot);
    void bringToFront(Node* node);

    bool pickUp(ShapeMatchingCard* card);
    void follow(ShapeMatchingCard* card);
    void drop(ShapeMatchingCard* card);
    void unlink(ShapeMatchingCard* card);

    void playMatch(ShapeMatchingCard* card);
    void showOff(ShapeMatchingCard* card);
    void sayName(const std::string& shape);
    void addStarParticle(const Node* card);
    void endMatch();
    void onSolve();

    std::vector<ProblemStruct> problems_;
    size_t problem_ = 0;
    std::vector<ShapeMatchingCard*> cards_;
    int z_ = 30;
    Node *board_ = nullptr, *dim_ = nullptr;
    SpeakerButton* speaker_ = nullptr;
};

} // namespace HalvoGameCommon::ShapeMatching
