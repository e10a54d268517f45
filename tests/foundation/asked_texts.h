/*
 * Scans C++ text by hand to collect the string keys it asks for, the beginnings of keys put
 * together at run time, and how many arguments calls fill in. readFolder() feeds the files to
 * read(), headers first. read() learns from findShortForms() which functions hand a key on, then
 * walks the text once with a stack of open brackets and passes literals to note(). For a key that
 * is asked for repeatedly, the first file stays.
 */
#pragma once

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <string>
#include <vector>

// The string keys that the app's sources ask for: literals that begin with a class, such as
// "[button]OK", and the literals that string functions are called with.
class AskedTexts
{
public:
    std::map<std::string, std::string> keys;     // key to one file that asks for it
    std::map<std::string, std::string> prefixes; // of keys that are put together: "[err]" + code
    std::map<std::string, int> arguments;        // how many are filled in with the call, where that is done

    // Searches the folders directly under root, without hidden ones and those named below; files
    // lying in root itself are not read.
    void readFolder(const std::filesystem::path& root)
    {
        static const std::set<std::string> others = {"art",          "build", "bundle",  "engine", "host",
                                                     "node_modules", "play",  "sampler", "tests"};
        std::vector<std::filesystem::path> files;
        for (const auto& folder : std::filesystem::directory_iterator(root)) {
            std::string name = folder.path().filename();
            if (!folder.is_directory() || name[0] == '.' || others.count(name)) continue;
            for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
                if (auto kind = file.path().extension(); kind == ".h" || kind == ".cpp") files.push_back(file);
        }
        auto isSource = [](const std::filesystem::path& file) { return file.extension() == ".cpp"; };
        // Headers go first so that their short forms are in functions_ before the first source is
        // read.
        std::stable_partition(files.begin(), files.end(), [&](const auto& file) { return !isSource(file); });
        for (const auto& file : files) {
            std::stringstream text;
            text << std::ifstream(file).rdbuf();
            auto known = functions_; // a header's short forms are known to all, a source's to itself
            read(text.str(), file.lexically_relative(root));
            if (isSource(file)) functions_ = known;
        }
    }

    void read(const std::string& source, const std::string& file)
    {
        // Done before the walk, so that a short form also counts in calls above its definition.
        findShortForms(source);
        struct Bracket {
            bool takesKey = false, fillsIn = false;
            int argument = 0;
            std::vector<std::string> keys{}; // two where the code chooses: big ? "GO" : "Go on"
        };
        std::vector<Bracket> open;
        std::string word;
        for (size_t i = 0; i < source.size(); ++i) {
            char c = source[i];
            if (source.compare(i, 2, "//") == 0) {
                i = std::min(source.find('\n', i), source.size());
            } else if (source.compare(i, 2, "/*") == 0) {
                i = std::min(source.find("*/", i + 2), source.size());
            } else if (isalnum(c) || c == '_') {
                if (i == 0 || !(isalnum(source[i - 1]) || source[i - 1] == '_')) word.clear();
                word += c;
            } else if (c == '\'' && !(i > 0 && isdigit(source[i - 1]))) { // not within a number
                while (++i < source.size() && source[i] != '\'') i += source[i] == '\\';
            } else if (c == '(' || c == '[' || c == '{') {
                // A short form takes a key too, but just these two functions have their filled-in
                // arguments counted.
                open.push_back({.takesKey = c == '(' && functions_.count(word) > 0,
                                .fillsIn = word == "getStringForKey" || word == "getStringWithFormat"});
                word.clear();
            } else if (c == ')' || c == ']' || c == '}') {
                if (!open.empty()) {
                    Bracket closed = open.back();
                    open.pop_back();
                    // Adds the commas of a braced list to the call around it: getStringForKey("x",
                    // {a, b}) has one comma of its own and one in the braces, so two arguments.
                    // Commas within inner round brackets are dropped with them.
                    if (c == '}' && !open.empty()) open.back().argument += closed.argument; // a list of arguments
                    if (closed.fillsIn && closed.argument > 0)
                        for (const std::string& key : closed.keys) arguments[key] = closed.argument;
                }
                word.clear();
            } else if (c == ',') {
                if (!open.empty()) ++open.back().argument;
            } else if (c == '"' && word == "R" && source[i - 1] == 'R') {
                // For R"json( the delimiter is json, so the end sought is )json" and quotes within
                // the text do not count. Raw literals are stepped over without being noted.
                i = source.find(')' + source.substr(i + 1, source.find('(', i) - i - 1) + '"', i);
                if (i == std::string::npos) return;
                i = source.find('"', i);
                word.clear();
            } else if (c == '"') {
                size_t before = source.find_last_not_of(" \n", i - 1);
                bool compared = before > 0 && before < i && source.compare(before - 1, 2, "==") == 0;
                // Needed even for a literal that is then skipped, since this moves i to the
                // closing quote.
                std::string literal = readLiteral(source, i);
                if (compared) continue;
                bool added = source.find_first_not_of(" \n", i + 1) == source.find('+', i + 1);
                bool asked = !open.empty() && open.back().takesKey && open.back().argument == 0;
                if (asked && !added) open.back().keys.push_back(literal);
                note(literal, asked, added, file);
            }
        }
    }

private:
    static std::string readLiteral(const std::string& source, size_t& i) // leaves i at the closing quote
    {
        std::string literal;
        while (++i < source.size() && source[i] != '"') {
            // Of the escapes, \n becomes a line break; the others give the character after the
            // backslash.
            if (source[i] != '\\')
                literal += source[i];
            else
                literal += source[++i] == 'n' ? '\n' : source[i];
        }
        return literal;
    }

    void note(const std::string& literal, bool isAsked, bool isAdded, const std::string& file)
    {
        size_t end = literal.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_", 1);
        // A class has two characters or more: "[button]OK" has its closing bracket at 7 and
        // passes, "[i]" has it at 2 and does not.
        bool hasClass = literal[0] == '[' && end != std::string::npos && end > 2 && literal[end] == ']';
        if (!hasClass && !isAsked) return;
        // "[err]%s" is kept as the prefix "[err]", while a key without a class keeps its percent
        // sign and counts as whole. A bare "[button]" with nothing added to it counts only if it
        // was asked for.
        if (isAdded)
            prefixes.emplace(literal, file);
        else if (size_t format = literal.find('%'); hasClass && format != std::string::npos)
            prefixes.emplace(literal.substr(0, format), file);
        else if (isAsked || end + 1 < literal.size())
            keys.emplace(literal, file);
    }

    // text(key) where a file says: std::string text(key) { return ...getStringForKey(key); }
    void findShortForms(const std::string& source)
    {
        static const std::string call = "getStringForKey(";
        for (size_t at = source.find(call); at != std::string::npos; at = source.find(call, at + 1)) {
            size_t body = source.rfind('{', at), argument = at + call.size();
            // A call with a literal is an ordinary request; one that begins with a name can hand
            // on a parameter.
            if (body == std::string::npos || !(isalpha(source[argument]) || source[argument] == '_')) continue;
            if (source.compare(source.find_first_not_of(" \n", body + 1), 6, "return") != 0) continue;
            std::string head = source.substr(0, body);
            size_t list = head.rfind('('), lambda = head.rfind(" = [", list);
            if (list == std::string::npos) continue;
            // For auto text = [&](const char* key) { the name stands before the equals sign, not
            // before the list. A semicolon or closing brace in between means that the lambda is an
            // earlier one.
            if (lambda != std::string::npos && head.find_first_of(";}", lambda) == std::string::npos) list = lambda;
            size_t name = list;
            while (name > 0 && (isalnum(head[name - 1]) || head[name - 1] == '_')) --name;
            // In "if (" the blank before the bracket leaves no name, so nothing is added.
            if (name < list) functions_.insert(head.substr(name, list - name));
        }
    }

    std::set<std::string> functions_ = {"getStringForKey", "getLocalizedStringForKey", "getStringWithFormat"};
};
