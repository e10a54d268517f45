#pragma once

#include <string>

// How a problem of regular practice is laid out: what the question shows, and what the choices do.
enum class PracticeFormat {
    // With cards to choose from
    pictureAndPictures,
    textAndPictures,
    textAndTexts,
    pictureAndTexts,
    textAndCaptions, // a text over a picture
    pictureAndCaptions,
    tenFrame,
    placeValue,
    numberBond,
    measure,
    sort,
    table,
    tableAndTables,
    pictureAndGraphs,
    pictureAndTables,
    tableAndGraphs,
    graphAndTexts,
    graphAndPictures,
    textAndTimes,
    textAndClocks,
    clockAndTimes,
    timeAndClocks,
    // With the keypad
    keypadRightImage,
    keypadColumns,
    keypadText,
    keypadPicture,
    keypadTenFrame,
    keypadPlaceValue,
    keypadSort,
    keypadTable,
    // With rows to fill
    fillTable,
    fillGraph
};
inline constexpr int kPracticeFormats = int(PracticeFormat::fillGraph) + 1;

PracticeFormat getProblemTypeEnum(const std::string& formatName); // an unknown name is the first
bool textMainObject(PracticeFormat format);                       // its question is nothing but text
