#pragma once

#include "engine/engine.h"
#include "engine/widgets/widget.h"

// A tab of the parents' area. Its page shows while it is chosen.
class ParentsTabButton : public Widget
{
public:
    static ParentsTabButton* create(const std::string& iconName, const std::string& title);
    void setChosen(bool chosen);

    std::function<void()> chosenCallback, unchosenCallback; // before the page shows or hides
    Node* contentView = nullptr;

private:
    void setup(const std::string& iconName, const std::string& title);

    std::string iconName_;
    Sprite *background_ = nullptr, *icon_ = nullptr;
    Label* titleLabel_ = nullptr;
};
