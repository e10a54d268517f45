#pragma once

#include <functional>

#include "gamekit/figures/editor_figure.h"

namespace HalvoGameCommon::ZoduzUdodu
{

// The one who hides. Without paint on it, it can't be seen.
class Tally : public EditorFigure
{
public:
    static Tally* create(Color paint) { return make<Tally>(paint); }
    using EditorFigure::init;
    bool init(Color paint);

    // Both end in a leap out of the window, which begins after so many seconds.
    static constexpr float kTeasing = 3.35f, kFretting = 2;
    void comeOutAndTease();
    void fret();

    void peek(std::function<void()> hidden);
    void reveal(Color paint);

private:
    void setPaint(Color paint);
    void say(const std::string& text);
    void leapOff(float height, float scale, const std::string& sound);
};

} // namespace HalvoGameCommon::ZoduzUdodu
