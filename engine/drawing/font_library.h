#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/drawing/font_set.h"

namespace engine
{

// Finds fonts by the names that labels use, and keeps them open.
class FontLibrary
{
public:
    static FontLibrary* getInstance();

    // Everything with "Helvetica" in it, and what doesn't end like a font file.
    static bool isSystemName(const std::string& name);

    // A file, found through the search paths. Null when it is missing or no font.
    const FontSet* findFile(const std::string& name);
    // The device's own fonts. Null only on a device without any.
    const FontSet* findSystem(const std::string& name);
    // For a character that the device's fonts lack: "fonts/scripts/Arab.ttf", named by the ISO 15924 code of its
    // script ("Zyyy" for emoji). Null when there is none.
    const Font* findByScript(char32_t character);

    // "ja", "ko", "zh-Hans" ...: whose forms Chinese characters take where the
    // font leaves it open. For labels that get their font afterwards.
    void setLanguage(const std::string& code);

private:
    void followSearchPaths();
    const Font* open(const std::string& path, int face = 0);
    const Font* openInstalled(const std::string& fileName, int face = 0);
    const FontSet* complete(const Font* font);
    std::vector<const Font*> systemFonts(bool bold);

    int region_;
    std::map<std::pair<std::string, int>, std::unique_ptr<Font>> fonts_;
    std::map<std::pair<const Font*, int>, FontSet> sets_; // by main font and region
    std::map<std::string, const FontSet*> files_, system_;
    std::map<int, const Font*> scripts_; // null: none has it
    std::vector<std::string> searched_;

    FontLibrary();
};

} // namespace engine
