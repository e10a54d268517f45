#pragma once

#include <fstream>
#include <sstream>

#include "tools/play/driver.h"
#include "tools/play/script.h"

// A script of tests/play/, whose stretches a longer way is made of. A line is named without its comment.
class Journey
{
public:
    Journey(Driver& driver, const std::string& name) : driver_(driver), path_("tests/play/" + name + ".play")
    {
        std::ifstream file(path_);
        for (std::string line; std::getline(file, line);) lines_.push_back(line);
    }

    Journey& skipTo(const std::string& line)
    {
        next_ = find(line);
        return *this;
    }
    Journey& playUpTo(const std::string& line) { return play(find(line)); }
    Journey& playThrough(const std::string& line) { return play(find(line) + 1); }

private:
    size_t find(const std::string& wanted) const
    {
        for (size_t i = next_; i < lines_.size(); ++i)
            if (lines_[i] == wanted || lines_[i].starts_with(wanted + "  ")) return i;
        throw Driver::Failure(path_ + " has no further line '" + wanted + "'");
    }
    Journey& play(size_t end)
    {
        std::stringstream stretch;
        stretch << std::string(next_, '\n'); // so that a complaint tells the file's own line
        while (next_ < end) stretch << lines_[next_++] << '\n';
        Script(stretch, path_).play(driver_);
        return *this;
    }

    Driver& driver_;
    std::string path_;
    std::vector<std::string> lines_;
    size_t next_ = 0;
};
