#pragma once

#include "rewards/complete_scene.h"

// The result of a monster quiz. As after any other game so far.
class MonsterQuizCompleteScene : public CompleteScene
{
};
