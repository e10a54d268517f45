#pragma once

#include "levelfinder/leveltest/leveltest_problem.h"

namespace LevelTest
{

class QuestionArea;

// Draws what the problem only shows: numbers, pictures, dots, blocks or a written sum. Some formats have nothing.
void drawFigure(QuestionArea* area, const leveltest_problemunit_info& problem);

} // namespace LevelTest
