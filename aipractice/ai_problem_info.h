#pragma once

#include <optional>
#include <string>
#include <vector>

enum class AIPracticeInputType { none, numberPad, multipleChoice };
enum class AIProblemTemplateType {
    unknown,
    simple,
    vertical,
    verticalDivision,
    objects,
    advancedAddition,
    advancedSubtraction,
    advancedMultiplication,
    advancedDivision
};
enum class AIProblemOperatorType { none, plus, minus, times, divide };

// A problem as the server writes it: "simple_operation^7+?=12|5|4,6,19".
struct AIProblemInfo {
    static std::optional<AIProblemInfo> parse(const std::string& text); // none: it can't be shown
    static std::string getTemplateName(AIProblemTemplateType type);
    static std::vector<std::string> parseQuestion(const std::string& question); // its signs, and what is between
    std::string describe() const; // for developers; a line break before each line

    int problemLevel = 0;
    std::string problemId; // the whole text
    std::string question, answer;
    std::vector<std::string> choices; // the answer first
    AIProblemTemplateType templateType = AIProblemTemplateType::unknown;
    AIPracticeInputType inputType = AIPracticeInputType::none; // the scene's choice
    AIProblemOperatorType operatorType = AIProblemOperatorType::none;
};
