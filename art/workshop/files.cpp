#include "art/workshop/files.h"

#include <algorithm>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace art
{

std::string readFile(const fs::path& path)
{
    std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    content << file.rdbuf();
    if (!file) throw std::runtime_error("can't read " + path.string());
    return content.str();
}

void writeFile(const fs::path& path, std::string_view content)
{
    std::ofstream file(path, std::ios::binary);
    file.write(content.data(), (std::streamsize)content.size());
    file.close();
    if (!file) throw std::runtime_error("can't write " + path.string());
}

std::vector<fs::path> filesBelow(const fs::path& folder, const std::vector<std::string>& endings)
{
    std::vector<fs::path> found;
    if (!fs::is_directory(folder)) return found;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() &&
            (endings.empty() || std::find(endings.begin(), endings.end(), entry.path().extension()) != endings.end()))
            found.push_back(entry.path());
    std::sort(found.begin(), found.end());
    return found;
}

std::vector<std::string> tabFields(const std::string& line)
{
    std::vector<std::string> fields(1);
    for (char c : line)
        if (c == '\t')
            fields.emplace_back();
        else
            fields.back() += c;
    return fields;
}

} // namespace art
