#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::Patterns
{

struct Problem;

// What a pattern is made of, and where it stands.
struct Theme {
    enum class Kind { train, things, ducks, dolls, flags };
    using Pictures = std::vector<std::string>;

    std::string name;
    Kind kind;
    std::vector<Pictures> sets; // a problem takes its pictures from one of them
    std::string furniture;
    float furnitureY, rowY, choicesY;
    std::string handlingSound, cheerSound; // how the files' names begin

    bool showsNumbers() const { return kind == Kind::dolls || kind == Kind::flags; }
};

const Theme* findTheme(const std::string& name); // null when there is none

// Chooses the pictures of one game's problems, so that a pattern doesn't come twice in the same things.
class PictureDealer
{
public:
    // For "A", "B" and "C"; the dolls from the smallest on; the flag.
    Theme::Pictures deal(const Problem& problem);

private:
    std::vector<std::vector<std::string>> dealt_; // patterns, each followed by its "A" and "B"
};

} // namespace HalvoGameCommon::Patterns
