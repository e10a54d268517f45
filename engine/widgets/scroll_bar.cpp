#include "engine/widgets/scroll_bar.h"

#include <algorithm>

#include "engine/drawing/renderer.h"

namespace engine
{

static constexpr float kThickness = 16, kMargin = 8, kShortest = 40, kStaysSeconds = 0.4f, kFadesSeconds = 0.3f;
static constexpr Color kColor{52, 65, 87};
static constexpr int kOpacity = 150;

ScrollBar* ScrollBar::create()
{
    auto* bar = make<ScrollBar>();
    bar->setColor(kColor);
    bar->setOpacity(kOpacity);
    return bar;
}

void ScrollBar::show(Size view, bool vertical, float start, float part)
{
    float whole = (vertical ? view.height : view.width) - 2 * kMargin;
    float length = std::min(whole, std::max(kShortest, whole * part));
    float offset = std::clamp(whole * start, 0.f, whole - length);
    if (vertical) {
        setContentSize({kThickness, length});
        setPosition(view.width - kMargin - kThickness, view.height - kMargin - offset - length);
    } else {
        setContentSize({length, kThickness});
        setPosition(kMargin + offset, kMargin);
    }
    idle_ = 0;
    setOpacity(kOpacity);
}

void ScrollBar::pass(float seconds)
{
    if (!hides_) return;
    idle_ += seconds;
    float faded = std::clamp((idle_ - kStaysSeconds) / kFadesSeconds, 0.f, 1.f);
    setOpacity(int(kOpacity * (1 - faded)));
}

void ScrollBar::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    auto [w, h] = getContentSize();
    Color color = getShownColor();
    if (color.a == 0) return;
    Vertex corners[] = {Vertex::at(0, 0, 0, 0, color), Vertex::at(w, 0, 0, 0, color), Vertex::at(w, h, 0, 0, color),
                        Vertex::at(0, h, 0, 0, color)};
    renderer.quads(corners, nodeToWorld, nullptr);
}

} // namespace engine
