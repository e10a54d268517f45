#pragma once

namespace HalvoGameCommon
{

// For games that praise at length before controlSolve(), or onSolve(): the answer to the problem at hand is right, and
// counts from here on, though the child may leave.
void keepRightAnswer();

} // namespace HalvoGameCommon
