#pragma once

#include <string>

#include "ui/vesk_layer.h"

class VeskShiftButtonCC;

// What the lists of children and classes have: the blue ground and the buttons of the bottom bar.
class ProfileChooser : public VeskLayer
{
public:
    bool init() override;

protected:
    static constexpr Color kRule{154, 227, 250};

    struct BarButton {
        Size size;
        float depth, fontSize;
    };

    void addScenery(float foot, float room); // above the bottom bar, with as much room below the list
    static bool offersParentsArea();         // not in a school, nor to a student at home
    static VeskShiftButtonCC* createBarButton(const std::string& titleKey, const BarButton& style);
    VeskShiftButtonCC* createParentsButton(const BarButton& style);
    static VeskShiftButtonCC* createCloseButton(const BarButton& style);

private:
    void moveToParents();
};
