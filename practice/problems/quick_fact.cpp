/*
 * Splits an equation into tokens and solves it for its "?" in one pass over them.
 */
#include "practice/problems/quick_fact.h"

#include <regex>

#include "foundation/vesk_util.h"

QuickFact::QuickFact(const std::string& text)
{
    static const std::regex kToken("[0-9]+|[-+=?]");
    tokens.assign(std::sregex_token_iterator(text.begin(), text.end(), kToken), std::sregex_token_iterator());

    // With everything brought to the left side: sum + unknownSign * answer = 0
    int side = 1, sign = 1, sum = 0, unknownSign = 0;
    for (const std::string& token : tokens) {
        if (token == "=") side = -1;
        // "=" also resets the sign, or the 5 of "12 - ? = 5" would still count as subtracted.
        if (token == "=" || token == "+")
            sign = 1;
        else if (token == "-")
            sign = -1;
        else if (token == "?")
            unknownSign = side * sign;
        else
            sum += side * sign * VeskUtil::stoi(token);
    }
    // "12 - ? = 5" gives sum 12 - 5 = 7 and unknownSign -1, so the answer is 7.
    answer = -sum * unknownSign;
}
