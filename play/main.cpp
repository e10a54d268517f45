#include <cstdio>
#include <fstream>
#include <iostream>
#include <map>

#include "engine/base/log.h"
#include "play/driver.h"
#include "play/script.h"
#include "sampler/sampler_application.h"

static const char* const kUsage =
    R"(play [options] SCRIPT      runs the app headless and plays a script ("-": standard input)
  --seed N                 the same seed gives the same run (1)
  --home DIR               the app's writable folder (a fresh one)
  --size WxH               the screen in pixels (2048x1536)
  --dpi N                  its dots an inch (264)
  --language CODE          the app's language (zh-Hans)
  --date "YYYY-MM-DD hh:mm"
  --debug                  the host reports a development build
  --shots DIR              where pictures go (here)
  --missing                names every missing picture, sound and text
)";

static bool readOption(const std::string& name, const std::string& value, Driver::Options& options)
{
    if (name == "--seed")
        options.seed = unsigned(std::stoul(value));
    else if (name == "--home")
        options.home = value;
    else if (name == "--dpi")
        options.dpi = std::stoi(value);
    else if (name == "--language")
        options.language = value;
    else if (name == "--date")
        options.date = value;
    else if (name == "--shots")
        options.shots = value;
    else if (name == "--size")
        return std::sscanf(value.c_str(), "%fx%f", &options.size.width, &options.size.height) == 2;
    else
        return false;
    return true;
}

static void reportMissing(bool byName)
{
    std::map<std::string, int> counts;
    engine::eachMissing([&](const std::string& kind, const std::string& name) {
        ++counts[kind];
        if (byName) std::printf("missing %s: %s\n", kind.c_str(), name.c_str());
    });
    for (auto& [kind, count] : counts) std::printf("%d missing: %s\n", count, kind.c_str());
}

int main(int count, char** words)
{
    Driver::Options options;
    std::string script;
    bool names = false;
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        if (word == "--debug") {
            options.debug = true;
        } else if (word == "--missing") {
            names = true;
        } else if (word.rfind("--", 0) != 0 && script.empty()) {
            script = word;
        } else if (i + 1 >= count || !readOption(word, words[++i], options)) {
            std::fputs(kUsage, stderr);
            return 2;
        }
    }
    std::ifstream file(script);
    if (script.empty() || (script != "-" && !file)) {
        std::fputs(script.empty() ? kUsage : ("can't read " + script + "\n").c_str(), stderr);
        return 2;
    }

    try {
        Driver driver(std::make_unique<SamplerApplication>(), options);
        Script lines(script == "-" ? std::cin : file);
        bool played = lines.play(driver);
        if (!played) {
            std::fprintf(stderr, "%s: %s\n", script.c_str(), lines.getError().c_str());
            driver.shot("failed");
        }
        reportMissing(names);
        return played ? 0 : 1;
    } catch (const Driver::Failure& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
