/*
 * Runs the workshop from the command line: it makes a project's bundle, draws contact sheets of it
 * if asked, or tells which recipes make a file. Arguments are taken off in order, first --find,
 * then --sheets with its folder; what remains is the project and the bundle. The exit code is 0 on
 * success, 1 when nothing was found or recipes had mistakes, and 2 for wrong usage.
 */
#include <cstdio>
#include <cstdlib>
#include <string>
#include <vector>

#include "art/pictures/contact_sheets.h"
#include "art/workshop/workshop.h"

static constexpr char kUsage[] = R"(workshop [PROJECT [BUNDLE]]   makes the bundle, or what has changed in it
workshop --sheets DIR [...]   and then contact sheets of its pictures
workshop --find NAME          tells where the recipes of files lie whose path holds that name
)";

static int find(const std::string& name)
{
    bool found = false;
    for (const auto& maker : art::allMakers())
        for (const art::Job& job : maker->jobs("."))
            for (const std::string& file : job.files) {
                if (file.find(name) == std::string::npos) continue;
                std::printf("%s: %s\n", job.place.c_str(), file.c_str());
                found = true;
            }
    return found ? 0 : 1;
}

int main(int count, char** words)
{
    std::vector<std::string> arguments(words + 1, words + count);
    if (arguments.size() == 2 && arguments[0] == "--find") return find(arguments[1]);
    std::string sheets;
    if (arguments.size() > 1 && arguments[0] == "--sheets") {
        sheets = arguments[1];
        arguments.erase(arguments.begin(), arguments.begin() + 2);
    }
    // A --sheets without its folder is still in the list here, and its dash leads to the usage
    // text.
    if (arguments.size() > 2 || (!arguments.empty() && arguments[0].starts_with("-"))) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    std::string project = arguments.empty() ? "." : arguments[0];
    std::string bundle = arguments.size() < 2 ? project + "/build/bundle" : arguments[1];

    const char* home = std::getenv("HOME");
    art::Shelf shelf(home ? std::string(home) + "/.cache/davadade-workshop" : "");
    auto result = art::Workshop(project, bundle, shelf).run(art::allMakers());
    if (result.made + result.removed > 0)
        std::printf("bundle: %zu files made, %zu removed\n", result.made, result.removed);
    for (const std::string& mistake : result.mistakes) std::fprintf(stderr, "%s\n", mistake.c_str());
    // Mistakes don't prevent the sheets, which show whatever pictures the bundle holds by now.
    if (!sheets.empty()) art::makeContactSheets(bundle, sheets);
    return result.mistakes.empty() ? 0 : 1;
}
