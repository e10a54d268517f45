#include "engine/drawing/font_library.h"

#include <hb.h>

#include <cstdlib>
#include <filesystem>

#include "engine/base/log.h"
#include "engine/services/files.h"

namespace fs = std::filesystem;

namespace engine
{

namespace
{

// Faces of the collection that holds all Chinese characters.
enum Region { japan = 0, korea = 1, china = 2 };

std::map<std::string, std::string> findInstalledFonts()
{
    std::vector<fs::path> folders = {"/usr/share/fonts", "/usr/local/share/fonts"};
    if (const char* home = std::getenv("HOME")) folders.push_back(fs::path(home) / ".local/share/fonts");
    std::map<std::string, std::string> fonts;
    std::error_code error;
    for (auto& folder : folders)
        for (fs::recursive_directory_iterator entry(folder, error), end; entry != end; entry.increment(error))
            fonts.emplace(entry->path().filename(), entry->path());
    return fonts;
}

} // namespace

FontLibrary* FontLibrary::getInstance()
{
    static auto* library = new FontLibrary;
    return library;
}

FontLibrary::FontLibrary() : region_(china) {}

bool FontLibrary::isSystemName(const std::string& name)
{
    if (name.find("Helvetica") != std::string::npos) return true;
    std::string extension = Files::getExtension(name);
    return extension != ".ttf" && extension != ".otf" && extension != ".ttc";
}

const FontSet* FontLibrary::findFile(const std::string& name)
{
    followSearchPaths();
    auto known = files_.find(name);
    if (known != files_.end()) return known->second;

    std::string path = Files::getInstance()->getFullPath(name);
    const Font* font = path.empty() ? nullptr : open(path);
    if (font) return files_[name] = complete(font);
    if (Files::getInstance()->isReportingMissing()) reportMissing("font", name);
    return nullptr;
}

const FontSet* FontLibrary::findSystem(const std::string& name)
{
    auto known = system_.find(name);
    if (known != system_.end()) return known->second;

    auto fonts = systemFonts(name.find("Bold") != std::string::npos);
    if (fonts.empty()) reportMissing("font", name);
    return system_[name] = fonts.empty() ? nullptr : complete(fonts[0]);
}

const Font* FontLibrary::findByScript(char32_t character)
{
    followSearchPaths();
    hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), character);
    auto [known, isNew] = scripts_.try_emplace(script);
    if (!isNew) return known->second;

    std::string code(4, ' ');
    hb_tag_to_string(hb_script_to_iso15924_tag(script), code.data());
    std::string path = Files::getInstance()->getFullPath("fonts/scripts/" + code + ".ttf");
    return known->second = path.empty() ? nullptr : open(path);
}

void FontLibrary::setLanguage(const std::string& code)
{
    region_ = code.starts_with("ja") ? japan : code.starts_with("ko") ? korea : china;
    files_.clear();
    system_.clear();
}

// What was found or missing in the former ones is searched for anew.
void FontLibrary::followSearchPaths()
{
    if (searched_ == Files::getInstance()->getSearchPaths()) return;
    searched_ = Files::getInstance()->getSearchPaths();
    files_.clear();
    scripts_.clear();
}

const Font* FontLibrary::open(const std::string& path, int face)
{
    auto& font = fonts_[{path, face}];
    if (!font) font = Font::open(path, face);
    return font.get();
}

const Font* FontLibrary::openInstalled(const std::string& fileName, int face)
{
    static const auto installed = findInstalledFonts();
    auto found = installed.find(fileName);
    return found == installed.end() ? nullptr : open(found->second, face);
}

std::vector<const Font*> FontLibrary::systemFonts(bool bold)
{
    std::vector<const Font*> fonts = {
        openInstalled(bold ? "OpenSans-Bold.ttf" : "OpenSans-Regular.ttf"),
        openInstalled(bold ? "NotoSansCJK-Bold.ttc" : "NotoSansCJK-Regular.ttc", region_),
        openInstalled(bold ? "Loma-Bold.ttf" : "Loma.ttf"),
    };
    std::erase(fonts, nullptr);
    return fonts;
}

const FontSet* FontLibrary::complete(const Font* font)
{
    auto known = sets_.find({font, region_});
    if (known != sets_.end()) return &known->second;

    std::vector<const Font*> fonts = {font};
    for (const Font* other : systemFonts(font->isBold()))
        if (other != font) fonts.push_back(other);
    return &sets_.emplace(std::pair(font, region_), FontSet(fonts)).first->second;
}

} // namespace engine
