#include <sstream>

#include "foundation/vesk_util.h"

std::istream& VeskUtil::safegetline(std::istream& stream, std::string& line)
{
    line.clear();
    std::streambuf* bytes = stream.rdbuf();
    for (int c; (c = bytes->sbumpc()) != '\n'; line += char(c)) {
        if (c == '\r') {
            if (bytes->sgetc() == '\n') bytes->sbumpc();
            break;
        }
        if (c == std::char_traits<char>::eof()) {
            if (line.empty()) stream.setstate(std::ios::eofbit);
            break;
        }
    }
    return stream;
}

std::vector<std::string> VeskUtil::splitCSV(const std::string& line)
{
    std::vector<std::string> cells(1);
    bool quoted = false;
    size_t closed = std::string::npos; // the last closing quote
    for (size_t i = 0; i < line.size(); ++i) {
        char c = line[i];
        if (c == '\\') {
            if (++i < line.size()) cells.back() += line[i];
        } else if (c == ',' && !quoted) {
            cells.emplace_back();
        } else if (c != '"') {
            cells.back() += c;
        } else if (quoted) {
            quoted = false;
            closed = i;
        } else {
            if (closed != std::string::npos && i == closed + 1) cells.back() += c;
            quoted = true;
        }
    }
    return cells;
}

std::vector<std::vector<std::string>> VeskUtil::readCSV(const std::string& text)
{
    std::vector<std::vector<std::string>> rows;
    std::istringstream stream(text);
    for (std::string line; !safegetline(stream, line).eof();) rows.push_back(splitCSV(line));
    return rows;
}

std::vector<std::vector<std::string>> VeskUtil::readTSV(const std::string& text)
{
    std::vector<std::vector<std::string>> rows;
    std::istringstream stream(text);
    for (std::string line; !safegetline(stream, line).eof();) {
        if (line.empty() || line[0] == '#') continue;
        std::vector<std::string>& cells = rows.emplace_back(1);
        for (char c : line) {
            if (c == '\t')
                cells.emplace_back();
            else
                cells.back() += c;
        }
    }
    return rows;
}
