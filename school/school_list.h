#pragma once

#include <string>
#include <vector>

#include "profiles/profile_chooser.h"

class VeskPushButton;

// What the lists of classes, students and teachers have in common: a title, wide buttons in two columns, and a bar
// below them that leads home.
class SchoolList : public ProfileChooser
{
public:
    void onExit() override;

protected:
    using ProfileChooser::init;
    bool init(const std::string& titleKey);

    static void goHome();
    float getMargin() const { return margin_; } // at the sides
    float getButtonHeight() const;

    Node* createHeading(const std::string& text) const;
    VeskPushButton* createButton(const std::string& name, bool current, std::function<void()> tapped,
                                 const std::string& childId = "") const;
    void addCheckMark(Node* button) const;
    // Hangs from the top, below the heading if there is one.
    void addGrid(Node* heading, const std::vector<Node*>& buttons);
    // In the bar, the first one at the left.
    void addBarButton(const std::string& name, const std::string& titleKey, std::function<void()> tapped);

private:
    struct Measures;
    const Measures& getMeasures() const;
    VeskShiftButtonCC* placeBarButton(const std::string& name, const std::string& titleKey, float x, Vec2 point);

    bool wide_ = false;
    float margin_ = 0, columnWidth_ = 0, nextInBar_ = 0;
};
