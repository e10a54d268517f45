#pragma once

#include "engine/base/value.h"

// Two records of a child that have grown apart, as their files hold them: adds to one what the other has won between
// its first and its last state.
void addWins(engine::ValueMap& record, const engine::ValueMap& first, const engine::ValueMap& last);
