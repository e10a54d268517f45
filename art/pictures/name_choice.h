#pragma once

#include <string>
#include <vector>

namespace art
{

// A file name with braces stands for several files: "apple_{normal,touch}.png", "car_{01..12}.png". The rest of the
// row follows the choice: $1 is what the first braces gave, {red|blue} an alternative for each of it, and $2 or
// {2:big|small} do the same for the second braces.
class NameChoice
{
public:
    static std::vector<NameChoice> expand(const std::string& pattern);

    const std::string& name() const { return name_; }
    std::string fillIn(const std::string& text) const;

private:
    struct Pick {
        std::string text;
        size_t index, count;
    };
    std::string alternative(const std::string& group) const;

    std::string name_;
    std::vector<Pick> picks_;
};

} // namespace art
