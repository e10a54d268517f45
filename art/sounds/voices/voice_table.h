#pragma once

#include <string>
#include <vector>

namespace art::sound
{

struct VoiceClip {
    std::string file, language, text;
};

// A row of the table in one language: one clip, or many when the file's name has braces.
struct VoiceRow {
    std::string place;
    std::vector<VoiceClip> clips;
};

// Reads what the clips say. The first row names the languages; cells are cut at tabs, an empty one has no clip:
//
//   file                               en      zh
//   voice/<zh_Hans>/plus.mp3           plus    加
//   voice/<zh_Hans>/hour{1..12}.mp3    {1}     {1}点
//
// <zh_Hans> is the language's name in the path, spelt so for Chinese. {1} is the first number in the file's name,
// {2} the second and {1x2} their product, all in words.
std::vector<VoiceRow> readVoiceTable(const std::string& place, const std::string& text);

} // namespace art::sound
