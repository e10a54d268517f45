#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/html/page_drawing.h"

namespace engine
{

class WebFiles;

// A document set in paragraphs, headings, lists, tables, links and pictures; its text alone where these would take too
// long. Its unit is the style sheets' pixel; y runs down.
class HtmlPage
{
public:
    // Pictures and style sheets are looked for from `address` on. Without `files` none come from the network; a page
    // that lies there reaches no others.
    HtmlPage(const std::string& html, const std::string& address, std::shared_ptr<WebFiles> files = nullptr);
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
