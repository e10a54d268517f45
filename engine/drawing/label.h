#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/node.h"

namespace engine
{

struct TextBlock;

enum class Align : uint8_t { left = 0, center = 1, right = 2 };
enum class VerticalAlign : uint8_t { top = 0, center = 1, bottom = 2 };

struct FontConfig {
    std::string file; // found through the search paths
    float size = 20;
    float outline = 0;

    bool operator==(const FontConfig&) const = default;
};

// Text. Its content size is exact at once after every change.
//
// A font name is a file, or a system font: "Helvetica", "Helvetica Bold",
// "Arial" or "", which cover every script of the app. Only file fonts have
// letters and a line height.
class Label : public Node
{
public:
    // Null when the font file can't be used.
    static Label* createWithFile(const std::string& text, const std::string& fontFile, float size, Size dimensions = {},
                                 Align align = Align::left, VerticalAlign vertical = VerticalAlign::top);
    static Label* createWithFile(const FontConfig& font, const std::string& text, Align align = Align::left,
                                 float maxLineWidth = 0);
    static Label* createWithSystemFont(const std::string& text, const std::string& fontName, float size,
                                       Size dimensions = {}, Align align = Align::left,
                                       VerticalAlign vertical = VerticalAlign::top);
    static bool isSystemFontName(const std::string& fontName);
    // "ja", "ko", "zh-Hans" ...: whose forms Chinese characters take where the font
    // leaves it open. For labels that get their font afterwards.
    static void setLanguage(const std::string& code);

    virtual void setString(const std::string& text);
    const std::string& getString() const;

    bool setFontConfig(const FontConfig& font); // false: unusable, nothing changed
    const FontConfig& getFontConfig() const;
    void setSystemFont(const std::string& fontName, float size);
    void setFontSize(float size);
    float getFontSize() const;
    bool hasSystemFont() const;
    const std::string& getFontName() const;

    // (0, 0): natural size. (w, 0): wraps at w. (w, h): aligned inside the box.
    void setDimensions(Size dimensions);
    Size getDimensions() const;
    void setAlignment(Align align, VerticalAlign vertical);
    void setAlignment(Align align) { setAlignment(align, getVerticalAlignment()); }
    void setVerticalAlignment(VerticalAlign vertical) { setAlignment(getAlignment(), vertical); }
    Align getAlignment() const;
    VerticalAlign getVerticalAlignment() const;
    // Wraps text that has no box.
    void setMaxLineWidth(float width);
    float getMaxLineWidth() const;
    // Off: lines end at "\n" only and may leave their box.
    void setWrapping(bool on);
    bool isWrapping() const;
    void setLineHeight(float points);
    float getLineHeight() const;
    void setLineSpacing(float extra);
    Size getTextSize() const; // of the text itself, whatever its box

    // Beside the node's tint and opacity.
    void setTextColor(Color color);
    Color getTextColor() const;
    void setOutline(Color color, float width);

    // Letter `index` counts UTF-16 units from 0. Its position is its centre; colour,
    // opacity and scale can be set and survive a new layout. Null for blanks and
    // system fonts.
    Node* getLetter(int index);

    bool init() override;
    Size getContentSize() const override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    Label();

protected:
    ~Label() override;

    // The line of every character, for labels that fit or break text by rules of their own.
    struct Glyph {
        char32_t code = 0;
        int index = 0; // of its first UTF-16 unit
        int line = 0;
    };
    std::vector<Glyph> getGlyphs() const;
    // Called after text, font, box or spacing have changed, before anybody learns the new
    // size. May change all of them again, a smaller font for instance: that costs little.
    virtual void fit() {}
    // Whether a line may end between two characters. By default at blanks, and
    // between any two Chinese, Japanese or Korean ones.
    virtual bool canBreakBetween(char32_t before, char32_t after) const;

private:
    const TextBlock& layOut() const;
    TextBlock& changeLayout();

    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
