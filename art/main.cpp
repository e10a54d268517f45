#include <cstdio>

#include "art/workshop/workshop.h"

int main(int count, char** arguments)
{
    if (count != 3) {
        std::fprintf(stderr, "workshop PROJECT BUNDLE   makes the bundle, or what has changed in it\n");
        return 2;
    }
    art::Workshop workshop(arguments[1], arguments[2]);
    auto result = workshop.run(art::allMakers());
    if (result.made + result.removed > 0)
        std::printf("bundle: %zu files made, %zu removed\n", result.made, result.removed);
    for (const std::string& mistake : result.mistakes) std::fprintf(stderr, "%s\n", mistake.c_str());
    return result.mistakes.empty() ? 0 : 1;
}
