#pragma once

#include "engine/engine.h"

// A number as rods of ten and single blocks in columns of five.
namespace AIPracticeQuiz
{

enum class BlockColor { orange, red };

Node* createAdditionBlock(int number, BlockColor color);
// What is taken away lies in single blocks, crossed out.
Node* createSubtractionBlock(int minuend, int subtrahend, BlockColor color);

} // namespace AIPracticeQuiz
