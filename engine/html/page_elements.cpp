#include "engine/html/page_elements.h"

#include <map>

#include <litehtml/el_anchor.h>
#include <litehtml/el_base.h>
#include <litehtml/el_body.h>
#include <litehtml/el_div.h>
#include <litehtml/el_font.h>
#include <litehtml/el_image.h>
#include <litehtml/el_link.h>
#include <litehtml/el_para.h>
#include <litehtml/el_table.h>
#include <litehtml/el_td.h>
#include <litehtml/el_tr.h>

#include "engine/html/layout_library.h"
#include "engine/html/table_rank.h"

namespace engine
{

namespace
{

constexpr const char* kSpan = "colspan";

// What the library does before one can look at the time again.
struct Untimed {
    void add(litehtml::html_tag& tag, double times)
    {
        TableRank rank = getTableRank(getDisplay(tag));
        double width = 0;
        for (const litehtml::element::ptr& child : tag.children()) {
            elements += times;
            TableRank its = getTableRank(getDisplay(*child));
            if (its == TableRank::cell) width += std::max(1, std::atoi(child->get_attr(kSpan, "1")));
            // The tables that it puts around lonely rows and cells never look. Each lays out thrice what it holds.
            bool isLonely = its != TableRank::none && rank <= its;
            if (auto* inner = dynamic_cast<litehtml::html_tag*>(child.get()))
                add(*inner, its == TableRank::table ? 1 : isLonely ? 3 * times : times);
        }
        rows += width > 0 || rank == TableRank::row;
        columns = std::max(columns, width);
    }
    double count() const { return elements + rows * columns; } // all rows get as many cells as the longest

    double elements = 0, rows = 0, columns = 0;
};

template <class Kind>
class Timed : public PageElement<Kind>
{
public:
    Timed(const litehtml::document::ptr& document, PageTime& time) : PageElement<Kind>(document), time_(time) {}

    int select(const litehtml::css_element_selector& selector, bool pseudo) override
    {
        time_.check();
        return Kind::select(selector, pseudo);
    }
    using Kind::select;
    const char* get_attr(const char* name, const char* otherwise) const override
    {
        const char* value = Kind::get_attr(name, otherwise);
        bool isTooWide = std::string_view(name) == kSpan && value && std::atoi(value) > 100;
        return isTooWide ? "100" : value; // no real table is wider
    }

private:
    void onQuestion() const override { time_.check(); }
    void onStyled() override
    {
        constexpr double kMost = 1e6;
        Untimed work;
        if (!this->parent()) work.add(*this, 1);
        if (work.count() > kMost || isTooLong(*this)) throw PageTime::Over();
    }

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
    static const std::map<std::string, decltype(&create<litehtml::html_tag>)> kSpecial{
        {"a", create<litehtml::el_anchor>},  {"base", create<litehtml::el_base>}, {"body", create<litehtml::el_body>},
        {"div", create<litehtml::el_div>},   {"font", create<litehtml::el_font>}, {"link", create<litehtml::el_link>},
        {"img", create<litehtml::el_image>}, {"p", create<litehtml::el_para>},    {"table", create<litehtml::el_table>},
        {"td", create<litehtml::el_td>},     {"th", create<litehtml::el_td>},     {"tr", create<litehtml::el_tr>},
    };
    if (kLibrarysTags.contains(tag)) return nullptr;
    auto special = kSpecial.find(tag);
    return special == kSpecial.end() ? create<litehtml::html_tag>(document, time) : special->second(document, time);
}

} // namespace engine
