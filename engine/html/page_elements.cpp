#include "engine/html/page_elements.h"

#include <map>
#include <set>

#include <litehtml/el_anchor.h>
#include <litehtml/el_base.h>
#include <litehtml/el_body.h>
#include <litehtml/el_div.h>
#include <litehtml/el_font.h>
#include <litehtml/el_link.h>
#include <litehtml/el_para.h>
#include <litehtml/el_table.h>
#include <litehtml/el_td.h>
#include <litehtml/el_tr.h>

namespace engine
{

namespace
{

constexpr const char* kSpan = "colspan";

// Or cells, or columns.
bool holdsRows(litehtml::style_display display)
{
    return display == litehtml::display_inline_table || display == litehtml::display_table ||
           display > litehtml::display_table_cell;
}

// What the library does before one can look at the time again.
struct Untimed {
    void add(const litehtml::element& element, double times)
    {
        litehtml::style_display display = element.get_display();
        elements += times;
        // The tables that it puts around lonely rows and cells never look. Each lays out thrice what it holds.
        if (display == litehtml::display_table || display == litehtml::display_inline_table)
            times = *element.get_tagName() ? 1 : 3 * times;
        double width = 0;
        for (int i = 0; i < int(element.get_children_count()); ++i) {
            const litehtml::element& child = *element.get_child(i);
            width += std::max(1, std::atoi(child.get_attr(kSpan, "1")));
            add(child, times);
        }
        rows += display == litehtml::display_table_row;
        if (display == litehtml::display_table_row) columns = std::max(columns, width);
    }
    double count() const { return elements + rows * columns; } // all rows get as many cells as the longest

    double elements = 0, rows = 0, columns = 0;
};

template <class Kind>
class Timed : public Kind
{
public:
    Timed(const litehtml::document::ptr& document, PageTime& time) : Kind(document), time_(time) {}

    litehtml::style_display get_display() const override
    {
        time_.check();
        return Kind::get_display();
    }
    int select(const litehtml::css_element_selector& selector, bool pseudo) override
    {
        time_.check();
        return Kind::select(selector, pseudo);
    }
    using Kind::select;
    void parse_styles(bool again) override
    {
        Kind::parse_styles(again);
        // Where each word has to be put into a cell, all are looked through for it.
        if (holdsRows(this->m_display) && this->m_children.size() > 20000) throw PageTime::Over();
    }
    void init() override // makes the tables' cells
    {
        constexpr double kMost = 1e6;
        Untimed work;
        if (!this->parent()) work.add(*this, 1);
        if (work.count() > kMost) throw PageTime::Over();
        Kind::init();
    }
    int place_element(const litehtml::element::ptr& child, int width) override
    {
        time_.check();
        return Kind::place_element(child, width);
    }
    const char* get_attr(const char* name, const char* otherwise) const override
    {
        const char* value = Kind::get_attr(name, otherwise);
        bool isTooWide = std::string_view(name) == kSpan && value && std::atoi(value) > 100;
        return isTooWide ? "100" : value; // no real table is wider
    }

private:
    PageTime& time_;
};

template <class Kind>
litehtml::element::ptr create(const litehtml::document::ptr& document, PageTime& time)
{
    return std::make_shared<Timed<Kind>>(document, time);
}

} // namespace

litehtml::element::ptr createPageElement(const std::string& tag, const litehtml::document::ptr& document,
                                         PageTime& time)
{
    // These hold no other elements, or only together with ones that look at the time.
    static const std::set<std::string> kLibrarys{"br", "img", "li", "script", "style", "title"};
    static const std::map<std::string, decltype(&create<litehtml::html_tag>)> kSpecial{
        {"a", create<litehtml::el_anchor>}, {"base", create<litehtml::el_base>},   {"body", create<litehtml::el_body>},
        {"div", create<litehtml::el_div>},  {"font", create<litehtml::el_font>},   {"link", create<litehtml::el_link>},
        {"p", create<litehtml::el_para>},   {"table", create<litehtml::el_table>}, {"td", create<litehtml::el_td>},
        {"th", create<litehtml::el_td>},    {"tr", create<litehtml::el_tr>},
    };
    if (kLibrarys.contains(tag)) return nullptr;
    auto special = kSpecial.find(tag);
    return special == kSpecial.end() ? create<litehtml::html_tag>(document, time) : special->second(document, time);
}

} // namespace engine
