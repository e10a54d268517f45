#pragma once

#include "engine/engine.h"

// The doctor, who comes in at the bottom left before a practice, says a word and fades. He is gone after 5.2 seconds.
void showVisitingDoctor(Node* parent, int pose, float height, Vec2 stop);
