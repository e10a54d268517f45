#pragma once

#include <map>
#include <optional>
#include <string>

namespace engine
{

// Makes style sheets fit the layout library, which doesn't know variables and takes each colour that it can't read for
// black: values stand in the variables' places, and what it can't read is left out, as are rules beyond what a page may
// have.
class StyleReader
{
public:
    std::string read(const std::string& css);
    std::string readPage(const std::string& html); // the sheets within it

private:
    std::optional<std::string> fillIn(std::string value) const;
    bool takesBlock(const std::string& selectors, int depth);

    std::map<std::string, std::string> variables_; // as they are set first: other looks follow the usual one
    int selectors_ = 0;
};

} // namespace engine
