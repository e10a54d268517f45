#pragma once

#include <set>
#include <string>

#include <litehtml/litehtml.h>

#include "engine/html/html_style.h"

// The layout library has another interface from Debian 14 on. What differs for us stands here, once for each.
#if __has_include(<litehtml/context.h>) // Debian 12 and 13

namespace engine
{

inline litehtml::document::ptr createDocument(const std::string& html, litehtml::document_container* container)
{
    static struct Style : litehtml::context {
        Style() { load_master_stylesheet(kHtmlStyle); }
    } style;
    return litehtml::document::createFromString(html.c_str(), container, &style);
}

inline void drawDocument(litehtml::document& document)
{
    document.draw(0, 0, 0, nullptr);
}

inline litehtml::element::ptr findElement(litehtml::document& document, int x, int y)
{
    return document.root()->get_element_by_point(x, y, x, y);
}

inline litehtml::style_display getDisplay(const litehtml::element& element)
{
    return element.get_display();
}

// Tags that hold no others, or whose elements only the library can make
inline const std::set<std::string> kLibrarysTags{"br", "img", "li", "script", "style", "title"};

// Where each word has to be put into a cell, all are looked through for it.
inline bool isTooLong(litehtml::html_tag& tag)
{
    litehtml::style_display display = tag.get_display();
    bool holdsRows = display == litehtml::display_inline_table || display == litehtml::display_table ||
                     display > litehtml::display_table_cell;
    return holdsRows && tag.children().size() > 20000;
}

template <class Kind>
class PageElement : public Kind
{
    using Kind::Kind;

    virtual void onQuestion() const = 0; // again and again while it is laid out
    virtual void onStyled() = 0;         // and so are all within it; tables are made afterwards

    litehtml::style_display get_display() const final
    {
        onQuestion();
        return Kind::get_display();
    }
    int place_element(const litehtml::element::ptr& child, int width) final
    {
        onQuestion();
        return Kind::place_element(child, width);
    }
    void parse_styles(bool again) final
    {
        Kind::parse_styles(again);
        onStyled();
    }
};

} // namespace engine

#else

#include <litehtml/render_item.h>

#include "engine/html/layout_steps.h"

namespace engine
{

inline litehtml::document::ptr createDocument(const std::string& html, litehtml::document_container* container)
{
    // The second of two <br> would break no line.
    static const std::string kStyle =
        std::string(kHtmlStyle) + "br { display: inline } br::before { content: '\n'; white-space: pre }";
    return litehtml::document::createFromString(html.c_str(), container, kStyle.c_str());
}

inline void drawDocument(litehtml::document& document)
{
    litehtml::position all(0, 0, document.width(), document.height());
    document.draw(0, 0, 0, &all);
}

inline litehtml::element::ptr findElement(litehtml::document& document, int x, int y)
{
    struct Root : litehtml::element { // the document's own search changes the page by its styles for "a:hover"
        static auto getBox(litehtml::element& root) { return (root.*&Root::m_renders).front().lock(); }
    };
    return Root::getBox(*document.root())->get_element_by_point(x, y, x, y);
}

inline litehtml::style_display getDisplay(const litehtml::element& element)
{
    return element.css().get_display();
}

inline const std::set<std::string> kLibrarysTags{"br", "script", "style", "title"};

inline bool isTooLong(litehtml::html_tag& tag)
{
    constexpr double kMost = 6e7; // a second or two
    return !tag.parent() && LayoutSteps().count(tag) > kMost;
}

template <class Kind>
class PageElement : public Kind
{
    using Kind::Kind;

    virtual void onQuestion() const = 0;
    virtual void onStyled() = 0;

    bool is_replaced() const final
    {
        onQuestion();
        return Kind::is_replaced();
    }
    void compute_styles(bool all) final
    {
        Kind::compute_styles(all);
        if (getDisplay(*this) > litehtml::display_inline_text) // "flex", which Debian 13 doesn't know either
            this->css_w().set_display(litehtml::display_inline);
        onStyled();
    }
};

} // namespace engine

#endif
