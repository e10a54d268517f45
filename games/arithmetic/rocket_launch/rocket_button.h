#pragma once

#include <functional>

#include "gamekit/figures/editor_figure.h"

namespace HalvoGameCommon::VavuveVavere
{

// Acts as soon as it is touched.
class RocketButton : public EditorFigure
{
public:
    static RocketButton* createForFuel(size_t place);
    static RocketButton* createForFire();

    void comeIn(Vec2 offset, float wait, float seconds);
    void setClosed(bool closed); // a fuel button turns grey

    std::function<bool()> canBePressed;
    std::function<void()> onPressed;

private:
    static RocketButton* create(const std::string& file, const std::string& face, const std::string& name);

    bool isClosed_ = false;
};

} // namespace HalvoGameCommon::VavuveVavere
