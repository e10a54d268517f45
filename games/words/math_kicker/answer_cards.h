#pragma once

#include "engine/engine.h"

namespace WordKicker
{

// Four answers in two rows, or in one if they are short and the screen is small, around the node's origin.
class AnswerCards : public Node
{
public:
    static AnswerCards* create(float sceneWidth) { return make<AnswerCards>(sceneWidth); }
    using Node::init;
    bool init(float sceneWidth);

    std::function<bool()> isEnabled;
    std::function<void(NineSlice* card)> onSelected;

    void setChoices(const std::vector<std::string>& choices, const std::string& answer);
    const std::vector<NineSlice*>& getCards() const { return cards_; }
    const Node* getCorrectCard() const { return correct_; }
    float getBalloonWidth() const { return balloonWidth_; } // as two columns have it, even where all stand in one row

    void reset();
    void dimAll();
    void dimWrongOnes();
    void showAnswer();

private:
    void listenTo(NineSlice* card);
    void setPicture(NineSlice* card, const char* name);

    float sceneWidth_ = 0, balloonWidth_ = 0, cardWidth_ = 0;
    std::vector<NineSlice*> cards_;
    NineSlice* correct_ = nullptr;
    Node* labels_ = nullptr;
};

} // namespace WordKicker
