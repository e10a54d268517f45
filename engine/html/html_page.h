#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/html/page_drawing.h"

namespace engine
{

// A document set in paragraphs, headings, lists, tables, links and pictures. Its
// unit is the style sheets' pixel; y runs down.
class HtmlPage
{
public:
    // Pictures and style sheets are looked for in `folder`: "" or ending in "/".
    HtmlPage(const std::string& html, const std::string& folder);
    ~HtmlPage();

    void layOut(Size window);
    Size getSize() const; // wider than the window when something doesn't fit
    void draw(Renderer& renderer, const Affine& toWorld, float top, float bottom) const;

    std::string findLink(Vec2 point) const;                         // "" when there is none
    std::optional<float> findAnchor(const std::string& name) const; // how far down it begins

private:
    class Setter;
    std::unique_ptr<Setter> setter_;
};

} // namespace engine
