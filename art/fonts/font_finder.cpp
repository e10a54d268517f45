#include "art/fonts/font_finder.h"

#include <cstdlib>
#include <map>
#include <sstream>

#include "art/workshop/files.h"

namespace fs = std::filesystem;

namespace art
{

static std::map<std::string, fs::path> installedFonts()
{
    std::vector<fs::path> folders = {"/usr/share/fonts", "/usr/local/share/fonts"};
    if (const char* home = std::getenv("HOME")) {
        folders.push_back(fs::path(home) / ".fonts");
        folders.push_back(fs::path(home) / ".local/share/fonts");
    }
    std::map<std::string, fs::path> fonts;
    for (const fs::path& folder : folders)
        for (const fs::path& font : filesBelow(folder, {".ttf", ".otf", ".ttc"}))
            fonts.emplace(font.filename().string(), font);
    return fonts;
}

fs::path findFont(const std::string& fileNames)
{
    static const std::map<std::string, fs::path> fonts = installedFonts();
    std::istringstream names(fileNames);
    for (std::string name; std::getline(names, name, '|');)
        if (auto font = fonts.find(name); font != fonts.end()) return font->second;
    return {};
}

} // namespace art
