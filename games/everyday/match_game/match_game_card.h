#pragma once

#include "ui/buttons/vesk_control.h"

namespace MatchGame
{

// Shows what its description tells (match_game_problem_bank.h). A new one lies face up.
class MatchGameCard : public VeskControl
{
public:
    static MatchGameCard* create(const std::string& description) { return make<MatchGameCard>(description); }
    using VeskControl::init;
    bool init(const std::string& description);

    int getValue() const { return value_; }
    bool isFaceUp() const { return faceUp_; }
    void flip(bool faceUp);

private:
    void initWithDescription(const std::string& description);
    Sprite* addPicture(const std::string& name, Vec2 position);
    void addDots(const std::string& image, int count);
    void addTenFrame(int count);
    void addText(const std::string& text, float fontSize);

    Node *face_ = nullptr, *back_ = nullptr;
    int value_ = 0;
    bool faceUp_ = true;
};

} // namespace MatchGame
