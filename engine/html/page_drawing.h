#pragma once

#include <list>
#include <map>
#include <vector>

#include "engine/drawing/texture.h"
#include "engine/html/page_font.h"

namespace engine
{

// What a laid-out page consists of. The page's units; y runs down from its top.
class PageDrawing
{
public:
    void addBox(const Rect& box, Color color) { boxes_.push_back({box, color, nullptr}); }
    void addPicture(const Rect& box, Texture* texture) { boxes_.push_back({box, Color::white, texture}); }
    void addText(PageFont& font, const std::string& text, Vec2 baseline, Color color);

    // Of the page's height only the part from `top` to `bottom`. `toWorld` takes
    // points whose y runs up, from the page's top left corner.
    void draw(Renderer& renderer, const Affine& toWorld, float top, float bottom) const;

private:
    struct Box {
        Rect rect;
        Color color;
        Ref<Texture> texture;
    };
    std::vector<Box> boxes_;
    std::map<PageFont*, std::vector<PageFont::Placed>> words_;
};

} // namespace engine
