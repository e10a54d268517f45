#pragma once

#include <string>

namespace HalvoGameCommon
{

// Thai marks as the ready-made forms that older fonts have for them: shifted away from tall
// consonants, lowered where nothing stands between.
class ThaiFontAdjuster
{
public:
    static std::string Adjust(const std::string& text);
};

} // namespace HalvoGameCommon
