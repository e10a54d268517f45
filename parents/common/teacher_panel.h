#pragma once

#include "engine/engine.h"

// What a teacher reads in place of the children's cards, with the ways to sync and to a cart.
Node* createTeacherPanel();
