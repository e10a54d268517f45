/*
 * Holds the fixed words, colours and number facts that quiz questions are built from. The word
 * lists give names to choose from, and the maps lead from such a name to its plural, its counts or
 * the members of its group. The maps are const, so operator[] won't compile on them, and at()
 * throws for a name that is not listed.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/color.h"

namespace MonsterQuiz
{

using Words = std::vector<std::string>;
using Counts = std::map<std::string, int>;

// Both end in a slash, so a file name can be appended as it is.
inline const std::string artsFolder = "MonsterQuiz/Arts/", problemsFolder = "MonsterQuiz/Problems/";

inline constexpr engine::Color colorCream{255, 240, 214}, colorLightGrey{230, 230, 230}, colorCharcoal{38, 38, 36},
    colorDarkGrey{67, 65, 61}, colorPanel{65, 64, 62}, colorYellow{249, 199, 23}, colorRed{225, 110, 86};

inline const Words figureBlackV = {"circle", "diamond", "spiral", "square", "star", "triangle"};
inline const Words animalV = {"duck", "turtle", "fish", "chameleon", "cat", "bird", "dog"};
inline const Words desertV = {"candy", "cupcake", "pretzel"};
inline const Words questionPlusV = {"How many in all?", "What is the total amount?", "How many altogether?"};
inline const Words questionMinusV = {"How many are left?", "How many remain?"};
inline const Words figureV = {"circle",         "hexagon", "oval", "pentagon",  "rectangle", "rhombus",
                              "right_triangle", "square",  "star", "trapezoid", "triangle"};
inline const Words figureShape2DV = {"circle", "triangle",  "rectangle", "rhombus",
                                     "square", "trapezoid", "pentagon",  "hexagon"};

// The keys are names from figureV. There is no entry for right_triangle, so a lookup has to allow
// for a miss.
inline const std::map<std::string, std::string> figurePluralM = {
    {"circle", "circles"},       {"hexagon", "hexagons"},  {"oval", "ovals"},     {"pentagon", "pentagons"},
    {"rectangle", "rectangles"}, {"rhombus", "rhombuses"}, {"square", "squares"}, {"star", "stars"},
    {"trapezoid", "trapezoids"}, {"triangle", "triangles"}};

// Straight sides only, which gives circle and oval 0. A star counts its outline: five points with
// two sides each make 10.
inline const Counts figureSideM = {{"circle", 0},   {"hexagon", 6},   {"octagon", 8},   {"oval", 0},
                                   {"pentagon", 5}, {"rectangle", 4}, {"rhombus", 4},   {"right_triangle", 3},
                                   {"square", 4},   {"star", 10},     {"trapezoid", 4}, {"triangle", 3}};
// Covers every name in figureShape2DV, and octagon besides. Oval, right_triangle and star are
// found only in figureSideM.
inline const Counts figureSideM2 = {{"circle", 0},  {"hexagon", 6}, {"octagon", 8},   {"pentagon", 5}, {"rectangle", 4},
                                    {"rhombus", 4}, {"square", 4},  {"trapezoid", 4}, {"triangle", 3}};
// Flat faces and straight edges only.
inline const Counts figureFacesM = {{"cone", 1},
                                    {"cube", 6},
                                    {"cylinder", 2},
                                    {"pyramid", 5},
                                    {"rectangular_prism", 6},
                                    {"sphere", 0},
                                    {"triangular_prism", 5},
                                    {"triangular_pyramid", 4}};
// Curved rims are not counted, so cone and cylinder have 0. A pyramid stands on a square: 4 edges
// around the base and 4 up to the tip make 8.
inline const Counts figureEdgesM = {{"cone", 0},
                                    {"cube", 12},
                                    {"cylinder", 0},
                                    {"pyramid", 8},
                                    {"rectangular_prism", 12},
                                    {"sphere", 0},
                                    {"triangular_prism", 9},
                                    {"triangular_pyramid", 6}};
// The tip of a cone counts as a vertex. For solids with flat faces the three tables can be checked
// against each other, as vertices - edges + faces is 2: a triangular prism gives 6 - 9 + 5 = 2. An
// edit to one table should keep that sum.
inline const Counts figureVerticesM = {{"cone", 1},
                                       {"cube", 8},
                                       {"cylinder", 0},
                                       {"pyramid", 5},
                                       {"rectangular_prism", 8},
                                       {"sphere", 0},
                                       {"triangular_prism", 6},
                                       {"triangular_pyramid", 4}};
// Sides and angles share a table, because a polygon has as many corners as sides and a circle has
// neither. The map holds copies made at start-up, so it must stay below the tables it copies.
inline const std::map<std::string, Counts> figureTables = {{"side", figureSideM2},
                                                           {"angle", figureSideM2},
                                                           {"face", figureFacesM},
                                                           {"edge", figureEdgesM},
                                                           {"vertice", figureVerticesM}};

// Keys are compared letter by letter, so a group has to be asked for exactly as it is spelt here.
inline const std::map<std::string, Words> objectM = {{"animal", {"bird", "cat", "dog"}},
                                                     {"desert", {"candy", "cookie", "cupcake"}},
                                                     {"food", {"hamburger", "pizza", "sandwitch"}},
                                                     {"vehicle", {"bike", "bus", "car"}},
                                                     {"writing_instruments", {"book", "crayon", "pencil"}}};

} // namespace MonsterQuiz
