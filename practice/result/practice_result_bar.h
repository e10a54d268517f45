#pragma once

#include "engine/engine.h"

// How many of a practice's problems are solved, as a gauge and in numbers.
class PracticeResultBar : public Sprite
{
public:
    static PracticeResultBar* create(int total);
    void setCount(int solved);

private:
    int total_ = 0;
    NineSlice* gauge_ = nullptr;
    Label* count_ = nullptr;
};
