#pragma once

#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// A framed field in a problem, for a number: "?" while it is empty, a blinking cursor while
// it has the focus. It takes its text from a keypad, usually from HalvoNumberPadMini.
class HalvoAnswerBox : public Node
{
public:
    struct Property {
        std::string backgroundImage = "halvogamecommon/controls/inputsystem/numberpad/answerbox_bg_white.png";
        std::string frameImage = "halvogamecommon/controls/inputsystem/numberpad/answerbox_line_white.png";
        std::string cursorImage = "halvogamecommon/controls/inputsystem/numberpad/answerbox_bar.png";
        std::string fontName; // "": that of numbers
        float fontSize = 108;
        float inset = 10; // of the background in the frame, and of the cursor from the text
        Color backgroundColor = Color::white;
        Color frameColor{65, 64, 62};
        Color cursorColor{8, 119, 191};
        Color placeholderColor{0, 119, 203};
        Color labelColor{65, 64, 62};
    };

    static HalvoAnswerBox* create(const Property& look, Size size = {}); // or set the size afterwards
    using Node::init;
    bool init(const Property& look);
    void setContentSize(Size size) override;

    int _maxLength = 0;           // 0: any
    std::function<void()> _onTap; // instead of taking the focus

    // What the box shows afterwards: the old text when the new one is too long.
    std::string setAnswerString(const std::string& text);
    const std::string& getAnswerString() const { return text_; }
    void setFocus(bool focus);
    void setEnabled(bool enabled) { enabled_ = enabled; }
    void setEnabled(bool enabled, Color frameColor);
    void animIncorrect(); // shakes, and is empty again

    void setFrameColor(Color color);
    void setBackgroundColor(Color color);
    void setLabelColor(Color color);

private:
    void refresh();

    Property look_;
    std::string text_;
    bool enabled_ = true, focused_ = false;
    NineSlice *frame_ = nullptr, *background_ = nullptr;
    Node* cursor_ = nullptr;
    Label *placeholder_ = nullptr, *label_ = nullptr;
};

} // namespace HalvoGameCommon
