#include "engine/html/page_drawing.h"

#include <array>

namespace engine
{

void PageDrawing::addText(PageFont& font, const std::string& text, Vec2 baseline, Color color)
{
    words_[&font].push_back({&font.shape(text), {baseline.x, -baseline.y}, color});
}

void PageDrawing::draw(Renderer& renderer, const Affine& toWorld, float top, float bottom) const
{
    for (const Box& box : boxes_) {
        if (box.rect.maxY() < top || box.rect.minY() > bottom) continue;
        float left = box.rect.minX(), right = box.rect.maxX(), high = -box.rect.minY(), low = -box.rect.maxY();
        std::array corners{Vertex::at(left, low, 0, 1, box.color), Vertex::at(right, low, 1, 1, box.color),
                           Vertex::at(right, high, 1, 0, box.color), Vertex::at(left, high, 0, 0, box.color)};
        renderer.quads(corners, toWorld, box.texture);
    }
    std::vector<PageFont::Placed> shown;
    for (auto& [font, words] : words_) {
        shown.clear();
        for (const auto& word : words)
            if (-word.pen.y + font->getSize() > top && -word.pen.y - font->getSize() * 2 < bottom)
                shown.push_back(word);
        font->draw(renderer, toWorld, shown);
    }
}

} // namespace engine
