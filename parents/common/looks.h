#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"
#include "foundation/localization_manager.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"

// What the parents' pages are made of.
namespace parents
{

using Callback = std::function<void()>;

inline constexpr Color kBarBlue{70, 159, 234}, kHeadingBlue{64, 157, 237}, kSlate{46, 56, 71}, kFaint{136, 136, 136};
inline constexpr float kTitleBarHeight = 164;

enum Weight { regular, semiBold, bold, extraBold };

struct Pen {
    std::string getFont() const;

    Weight weight;
    float size;
    Color color = palette::ink;
};

// It shrinks to its box, if it has one; getBoundingBox() tells its size then.
Label* createLine(const std::string& text, const Pen& pen, Size box = {});
Label* createParagraph(const std::string& text, const Pen& pen, float width, Align align = Align::left);

float getPageScale(); // above 1 on phones, where a tablet's page would be too small to read

std::string shortenName(const std::string& name); // to 14 letters, or 8 wide ones

Node* createBox(Size size); // holds others
NineSlice* createStretched(const std::string& picture, Size size);
Node* addRectangle(Node* parent, Color color, const Rect& area);
// Without `track` only the filled part shows.
Node* createGauge(Size size, const std::string& track, const std::string& filling, int percent);

// --- Buttons. Those of the first two kinds let a list scroll under the finger.
VeskButtonCC* createLink(const std::string& text, const Pen& pen, Callback tapped);
VeskButtonCC* createImageButton(const std::string& name, const std::string& picture, Callback tapped);

struct ButtonLook {
    float borderWidth, depth;
    Color face, side, border;
    Pen pen;
};
VeskShiftButtonCC* createButton(const std::string& title, Size size, const ButtonLook& look, Callback tapped);

// The bar across the top of the scene with the way back and the title. It takes all touches on it.
Node* addTitleBar(Node* scene, Color color, const std::string& title, Callback back);

// Calls what the member holds by then, if anything.
inline Callback relayTo(const Callback& member)
{
    return [&member] {
        if (member) member();
    };
}

// A page's own button asks for a new page: the old one must outlive the touch.
inline void rebuildSoon(Node* scene, Callback rebuild)
{
    scene->scheduleOnce([rebuild = std::move(rebuild)](float) { rebuild(); }, 0, "rebuild");
}

} // namespace parents
