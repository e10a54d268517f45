#pragma once

#include <string>
#include <vector>

#include "engine/base/geometry.h"

class Driver;

// A point, or a text or "#name" that can be seen there.
struct Place {
    std::string what;
    engine::Vec2 point;

    engine::Vec2 find(Driver& driver) const;
};

// The words of a command, taken one after the other. Blanks part them; quotes hold one
// together, with \n, \b and \" inside.
class ScriptLine
{
public:
    explicit ScriptLine(const std::string& line);

    bool isEmpty() const { return next_ == words_.size(); }
    // These fail when the line has no such thing there.
    std::string takeWord();
    float takeNumber();
    engine::Vec2 takePoint();
    Place takePlace();
    void end() const; // fails when something is left

private:
    struct Word {
        std::string text;
        bool quoted = false;
    };
    bool isNumber(size_t index) const;

    std::vector<Word> words_;
    size_t next_ = 0;
};
