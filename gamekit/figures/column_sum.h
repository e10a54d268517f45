#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Numbers written one below the other, ones under ones, with a sign before the last and a rule
// beneath it. Its position is the middle of the rule, and all places are centres measured from there.
class ColumnSum : public Node
{
public:
    using Write = std::function<Node*(const std::string& character)>;
    struct Look {
        Write write;
        Ref<Node> rule; // with its size
        Vec2 ones;      // the last number's last digit
        Vec2 step;      // from digit to digit, and from number to number
        float signX;
        float answerY; // below the rule, so less than 0
    };
    // The signs "x" and "/" are shown as "×" and "÷".
    static ColumnSum* create(const std::vector<std::string>& numbers, const std::string& sign, const Look& look);

    // A row under the rule, in a hand of its own: the result, or a "?".
    Node* addAnswer(const std::string& text, const Write& write);

private:
    Node* addRow(const std::string& text, float y, const Write& write);

    float onesX_ = 0, digitStep_ = 0, answerY_ = 0;
};

} // namespace HalvoGameCommon
