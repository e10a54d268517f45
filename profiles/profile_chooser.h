#pragma once

#include <string>

#include "ui/vesk_layer.h"

class VeskShiftButtonCC;

// What both lists of the children have: the blue ground and the buttons of the bottom bar.
class ProfileChooser : public VeskLayer
{
public:
    bool init() override;

protected:
    struct BarButton {
        Size size;
        float depth, fontSize;
    };

    static bool offersParentsArea(); // not in a school, nor to a student at home
    VeskShiftButtonCC* createParentsButton(const BarButton& style);
    static VeskShiftButtonCC* createCloseButton(const BarButton& style);

private:
    static VeskShiftButtonCC* createBarButton(const std::string& titleKey, const BarButton& style);
    void moveToParents();
};
