/*
 * Turns a format name into its layout by looking up the position of the name in a table, and tells
 * which layouts ask by text alone. Nothing but that position links a name to its enumerator, so
 * the table and the enum have to change together.
 */
#include "practice/problems/practice_format.h"

// Entry n names the enumerator of value n: entry 0 is pictureAndPictures, entry 6 tenFrame, entry
// 22 keypadRightImage. The size comes from the enum, so a surplus name won't compile, but a
// forgotten one leaves a null pointer at the end, which the search must not meet. The wording
// counts too: PracticeProblemView_ProblemBank reads choices only for a format that contains
// "Multiple".
static constexpr std::array<const char*, kPracticeFormats> kNames = {"Multiple Choice: Text+Image and Image",
                                                                     "Multiple Choice: Text and Image",
                                                                     "Multiple Choice: Text and Text",
                                                                     "Multiple Choice: Text+Image and Text",
                                                                     "Multiple Choice: Text and Text+Image",
                                                                     "Multiple Choice: Text+Image and Text+Image",
                                                                     "Multiple Choice: TenFrame",
                                                                     "Multiple Choice: PlaceValue",
                                                                     "Multiple Choice: NumberBond",
                                                                     "Multiple Choice: Measure",
                                                                     "Multiple Choice: Sort",
                                                                     "Multiple Choice: Table",
                                                                     "Multiple Choice: Table and Table",
                                                                     "Multiple Choice: Image and Graph",
                                                                     "Multiple Choice: Image and Table",
                                                                     "Multiple Choice: Table and Graph",
                                                                     "Multiple Choice: Graph and Text",
                                                                     "Multiple Choice: Graph and Image",
                                                                     "Multiple Choice: Text To Digital",
                                                                     "Multiple Choice: Text To Analog",
                                                                     "Multiple Choice: Clock Analog To Digital",
                                                                     "Multiple Choice: Clock Digital To Analog",
                                                                     "Keypad Problem: RightImage",
                                                                     "Keypad Problem: VerticalOP",
                                                                     "Keypad Problem: Text",
                                                                     "Keypad Problem: Text+Image",
                                                                     "Keypad Problem: Tenframe",
                                                                     "Keypad Problem: PlaceValue",
                                                                     "Keypad Problem: Sort",
                                                                     "Keypad Problem: Table",
                                                                     "Click: Fill in the Table",
                                                                     "Click: Fill in the Graph"};

PracticeFormat getProblemTypeEnum(const std::string& formatName)
{
    // The match is exact, with case and spaces: "Multiple Choice: TenFrame" gives 6, "Keypad
    // Problem: Tenframe" gives 26. Without the test for end(), an unknown name would give 32, one
    // past fillGraph, and so no enumerator at all.
    auto found = std::ranges::find(kNames, formatName);
    return PracticeFormat(found == kNames.end() ? 0 : found - kNames.begin());
}

bool textMainObject(PracticeFormat format)
{
    using enum PracticeFormat;
    // These are the five whose names have a plain "Text" before "and" or "To". pictureAndTexts
    // stays out, because its question is "Text+Image".
    return format == textAndPictures || format == textAndTexts || format == textAndCaptions || format == textAndTimes ||
           format == textAndClocks;
}
