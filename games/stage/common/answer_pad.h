#pragma once

#include <functional>
#include <string>

#include "gamekit/input/halvo_number_pad_mini.h"

namespace HalvoGameCommon::StageKit
{

// The small keypad, for one number in one box. A wrong answer shakes the box: after the pad's own key the pad opens
// again, after a touch beside it the box is empty and the pad stays closed. Each answer is judged once.
class AnswerPad : public HalvoNumberPadMini
{
public:
    struct Setup {
        Node* box;
        Label* label; // shows the entry, or "?"
        int answer;
        Direction direction;
        Vec2 shift;                // of the box, for placing the pad
        bool erasedIsZero = false; // the "?" that the backspace key leaves is an answer
    };

    static AnswerPad* create(Size area, Setup setup);
    void open(const std::string& entry = "");

    std::function<void()> onOpened, onRight, onMiss, onClosed; // closed: without the right answer

private:
    std::string filter(const std::string& entry);
    void judge(const std::string& entry, std::function<void()> retry);
    void close();

    Setup setup_{};
    bool isJudged_ = false; // wrong, and no key was pressed since
};

// A key beyond so many digits starts the number anew.
std::string limitDigits(const std::string& entry, size_t digits);

} // namespace HalvoGameCommon::StageKit
