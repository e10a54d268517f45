#include "engine/html/html_page.h"

#include <cmath>
#include <ranges>
#include <set>

#include "engine/base/utf8.h"
#include "engine/drawing/font_library.h"
#include "engine/drawing/text_layout.h"
#include "engine/html/layout_library.h"
#include "engine/html/page_elements.h"
#include "engine/html/page_size.h"
#include "engine/html/page_text.h"
#include "engine/html/style_reader.h"
#include "engine/html/web_files.h"
#include "engine/services/files.h"
#include "engine/services/web_address.h"

namespace engine
{

// Korean lines end at blanks only.
static bool canWrapBetween(char32_t before, char32_t after)
{
    auto isHangul = [](char32_t c) { return c >= 0xAC00 && c <= 0xD7A3; };
    return !isHangul(before) && !isHangul(after) && canLineBreakBetween(before, after);
}

static Color toColor(const litehtml::web_color& color)
{
    return {color.red, color.green, color.blue, color.alpha};
}

static Rect toRect(const litehtml::position& box)
{
    return {float(box.x), float(box.y), float(box.width), float(box.height)};
}

// What the layout library asks about fonts and pictures, and where it draws. Functions without `override` are those
// that only one of its versions has, and demands.
class HtmlPage::Setter : public litehtml::document_container
{
public:
    Setter(const std::string& html, std::string address, std::shared_ptr<WebFiles> files)
        : address_(std::move(address)), files_(std::move(files)), html_(html)
    {
        time_.begin();
        try {
            read(styles_.readPage(html_));
        } catch (const PageTime::Over&) {
            readText();
        }
        time_.end();
    }

    // The document gives its fonts back.
    virtual ~Setter() { document_ = nullptr; }

    void layOut(Size window)
    {
        window_ = window;
        time_.begin();
        try {
            place();
        } catch (const PageTime::Over&) {
            readText();
            place();
        }
        time_.end();
    }

    litehtml::document& getDocument() const { return *document_; }
    const PageDrawing& getDrawing() const { return drawing_; }

private:
    struct FontEntry {
        PageFont font;
        unsigned decoration;
    };

    void read(const std::string& html)
    {
        checkPageSize(html, time_);
        document_ = createDocument(html, this);
    }
    void readText() // in place of a page that takes too long
    {
        time_.end();
        std::string html = "<p style='white-space: pre-line'>" + readPageText(html_);
        document_ = createDocument(html, this);
    }
    void place()
    {
        document_->media_changed();
        document_->render(int(window_.width));
        drawing_ = {};
        drawDocument(*document_);
    }

    // --- Text
    litehtml::uint_ptr create_font(const char*, int size, int weight, litehtml::font_style style, unsigned decoration,
                                   litehtml::font_metrics* metrics) override
    {
        const FontSet* fonts = FontLibrary::getInstance()->findSystem(weight >= 600 ? "Helvetica Bold" : "Helvetica");
        if (!fonts) return 0;
        auto* entry = new FontEntry{{*fonts, float(size), style != 0}, decoration}; // 0: upright
        metrics->ascent = int(std::lround(entry->font.getAscent()));
        metrics->descent = int(std::lround(entry->font.getDescent()));
        metrics->height = metrics->ascent + metrics->descent;
        metrics->x_height = size / 2;
        metrics->draw_spaces = decoration != litehtml::font_decoration_none;
        return litehtml::uint_ptr(entry);
    }
    void delete_font(litehtml::uint_ptr font) override { delete reinterpret_cast<FontEntry*>(font); }
    int text_width(const char* text, litehtml::uint_ptr font) override
    {
        if (!font) return 0;
        PageFont& words = reinterpret_cast<FontEntry*>(font)->font;
        return int(std::lround(words.getWidth(words.shape(text))));
    }
    void draw_text(litehtml::uint_ptr, const char* text, litehtml::uint_ptr font, litehtml::web_color color,
                   const litehtml::position& box) override
    {
        if (!font) return;
        auto& [words, decoration] = *reinterpret_cast<FontEntry*>(font);
        float size = words.getSize(), thickness = std::max(1.f, std::round(size / 16));
        float baseline = float(box.bottom()) - std::round(words.getDescent());
        auto line = [&](float y) { drawing_.addBox({float(box.x), y, float(box.width), thickness}, toColor(color)); };
        if (decoration & litehtml::font_decoration_underline) line(baseline + std::round(size / 10));
        if (decoration & litehtml::font_decoration_linethrough) line(baseline - std::round(size * 0.3f));
        drawing_.addText(words, text, {float(box.x), baseline}, toColor(color));
    }
    int pt_to_px(int points) const override { return points * 4 / 3; }
    int get_default_font_size() const override { return 16; }
    const char* get_default_font_name() const override { return "Helvetica"; }
    void transform_text(std::string&, litehtml::text_transform) override {}
    void split_text(const char* text, const std::function<void(const char*)>& addWord,
                    const std::function<void(const char*)>& addSpace) override
    {
        std::u32string word;
        auto finishWord = [&] {
            if (!word.empty()) addWord(toUtf8(word).c_str());
            word.clear();
        };
        for (char32_t c : toUtf32(text)) {
            bool isSpace = c == ' ' || (c >= '\t' && c <= '\r');
            if (isSpace || (!word.empty() && canWrapBetween(word.back(), c))) finishWord();
            if (isSpace)
                addSpace(toUtf8(c).c_str());
            else
                word += c;
        }
        finishWord();
    }

    // --- Pictures and boxes
    // What a style sheet names is looked for from there on.
    std::string resolve(const std::string& name, const char* base) const
    {
        return resolveLink(base && *base ? base : address_, name);
    }
    Texture* findPicture(const std::string& name, const char* base) const
    {
        if (name.empty()) return nullptr;
        std::string picture = resolve(name, base);
        if (isWebAddress(picture)) return files_ ? files_->getPicture(picture) : nullptr;
        return isWebAddress(address_) ? nullptr : TextureCache::getInstance()->load(picture);
    }
    void load_image(const char*, const char*, bool) override {}
    void get_image_size(const char* name, const char* base, litehtml::size& size) override
    {
        if (Texture* picture = findPicture(name ? name : "", base)) {
            size.width = picture->getWidth();
            size.height = picture->getHeight();
        }
    }
    void draw_background(litehtml::uint_ptr, const litehtml::background_paint& paint)
    {
        if (paint.color.alpha) drawing_.addBox(toRect(paint.clip_box), toColor(paint.color));
        if (Texture* picture = findPicture(paint.image, paint.baseurl.c_str()))
            drawing_.addPicture({float(paint.position_x), float(paint.position_y), float(paint.image_size.width),
                                 float(paint.image_size.height)},
                                picture);
    }
    void draw_background(litehtml::uint_ptr page, const std::vector<litehtml::background_paint>& paints)
    {
        for (const auto& paint : std::views::reverse(paints)) draw_background(page, paint);
    }
    void draw_borders(litehtml::uint_ptr, const litehtml::borders& borders, const litehtml::position& box,
                      bool) override
    {
        Rect r = toRect(box);
        auto side = [&](const litehtml::border& border, auto rect) {
            bool shows = border.style != litehtml::border_style_none && border.style != litehtml::border_style_hidden;
            if (shows && border.width > 0) drawing_.addBox(rect(float(border.width)), toColor(border.color));
        };
        side(borders.top, [&](float w) { return Rect(r.minX(), r.minY(), r.size.width, w); });
        side(borders.bottom, [&](float w) { return Rect(r.minX(), r.maxY() - w, r.size.width, w); });
        side(borders.left, [&](float w) { return Rect(r.minX(), r.minY(), w, r.size.height); });
        side(borders.right, [&](float w) { return Rect(r.maxX() - w, r.minY(), w, r.size.height); });
    }
    void draw_list_marker(litehtml::uint_ptr, const litehtml::list_marker& marker) override
    {
        Rect box = toRect(marker.pos);
        if (!marker.font || marker.marker_type == litehtml::list_style_type_square)
            return drawing_.addBox(box, toColor(marker.color));
        PageFont& font = reinterpret_cast<FontEntry*>(marker.font)->font;
        const char* dot = marker.marker_type == litehtml::list_style_type_circle ? "◦" : "•";
        float left = box.midX() - font.getWidth(font.shape(dot)) / 2;
        drawing_.addText(font, dot, {left, std::round(box.midY() + font.getSize() * 0.38f)}, toColor(marker.color));
    }
    void set_clip(const litehtml::position&, const litehtml::border_radiuses&, bool, bool) {}
    void set_clip(const litehtml::position&, const litehtml::border_radiuses&) {}
    void del_clip() override {}

    // --- The document's surroundings
    void import_css(std::string& text, const std::string& name, std::string& base) override
    {
        std::string file = name;
        std::erase_if(file, [](char letter) { return letter == '"' || letter == '\''; }); // left by "@import"
        base = resolve(file, base.c_str());
        if (!imported_.insert(base).second) return; // it may import itself
        if (isWebAddress(base))
            text = files_ ? styles_.read(files_->getStyle(base)) : "";
        else if (!isWebAddress(address_))
            text = styles_.read(Files::getInstance()->getString(base));
    }
    void get_client_rect(litehtml::position& client) const override
    {
        client = {0, 0, int(window_.width), int(window_.height)};
    }
    void get_media_features(litehtml::media_features& media) const override
    {
        media.type = litehtml::media_type_screen;
        media.width = media.device_width = int(window_.width);
        media.height = media.device_height = int(window_.height);
        media.color = 8;
    }
    void get_language(std::string&, std::string&) const override {}
    void set_caption(const char*) override {}
    void set_base_url(const char*) override {}
    void set_cursor(const char*) override {}
    void link(const litehtml::document::ptr&, const litehtml::element::ptr&) override {}
    void on_anchor_click(const char*, const litehtml::element::ptr&) override {}
    litehtml::element::ptr create_element(const char* tag, const litehtml::string_map&,
                                          const litehtml::document::ptr& document) override
    {
        return createPageElement(tag, document, time_);
    }

    std::string address_;
    std::shared_ptr<WebFiles> files_;
    std::string html_;
    std::set<std::string> imported_;
    StyleReader styles_;
    Size window_{800, 600};
    PageTime time_;
    PageDrawing drawing_;
    litehtml::document::ptr document_;
};

HtmlPage::HtmlPage(const std::string& html, const std::string& address, std::shared_ptr<WebFiles> files)
    : setter_(std::make_unique<Setter>(html, address, std::move(files)))
{
}

HtmlPage::~HtmlPage() = default;

void HtmlPage::layOut(Size window)
{
    setter_->layOut(window);
}

Size HtmlPage::getSize() const
{
    return {float(setter_->getDocument().width()), float(setter_->getDocument().height())};
}

void HtmlPage::draw(Renderer& renderer, const Affine& toWorld, float top, float bottom) const
{
    setter_->getDrawing().draw(renderer, toWorld, top, bottom);
}

std::string HtmlPage::findLink(Vec2 point) const
{
    auto element = findElement(setter_->getDocument(), int(point.x), int(point.y));
    for (; element; element = element->parent())
        if (std::string(element->get_tagName()) == "a")
            if (const char* address = element->get_attr("href")) return address;
    return "";
}

std::optional<float> HtmlPage::findAnchor(const std::string& name) const
{
    if (name.find('"') != name.npos) return {}; // it would be more than a name in the selectors below
    auto root = setter_->getDocument().root();
    litehtml::element::ptr anchor;
    for (const char* attribute : {"id", "name"})
        if (!anchor) anchor = root->select_one("[" + std::string(attribute) + "=\"" + name + "\"]");
    // Only blocks have a place of their own.
    while (anchor && getDisplay(*anchor) == litehtml::display_inline) anchor = anchor->parent();
    return anchor ? std::optional(float(anchor->get_placement().y)) : std::nullopt;
}

} // namespace engine
