/*
 * Turns the rows of .particles recipes into property lists for the engine. jobs() gathers the
 * files, readRows() joins continued lines into rows, and job() has describe() translate each row
 * at once. The finished text is kept in the job, whose function only has to write it, so mistakes
 * in a recipe show up while the jobs are listed and before anything is written.
 */
#include <cstdio>
#include <map>
#include <sstream>

#include "art/figures/words.h"
#include "art/pictures/color.h"
#include "art/workshop/files.h"
#include "art/workshop/maker.h"
#include "art/workshop/property_list.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art
{

// "0.8" or "0.8~0.3"
static std::string describeNumber(const std::string& key, const std::string& value)
{
    // Without a tilde substr(0, npos) takes the whole value, so "0.8" gives one entry; "0.8~0.3"
    // gives 0.8 under the key and 0.3 under the key with Variance behind it.
    size_t tilde = value.find('~');
    std::string entries = plist::number(key, Words::toNumber(value.substr(0, tilde)));
    if (tilde != std::string::npos)
        entries += plist::number(key + "Variance", Words::toNumber(value.substr(tilde + 1)));
    return entries;
}

static std::string describeColor(const std::string& key, const std::string& value)
{
    auto color = Color::parse(value);
    if (!color) throw std::runtime_error("there is no colour " + value);
    float red = 0, green = 0, blue = 0, alpha = 0;
    // Reads the channels back from the text that Color::svg() writes, so the two formats must
    // change together. Red, green and blue come as 0 to 255 and are divided, alpha is 0 to 1
    // already: "blue/50" gives about 0.09 for red (23 / 255) and 0.5 for alpha.
    std::sscanf(color->svg().c_str(), "rgba(%f,%f,%f,%f)", &red, &green, &blue, &alpha);
    return plist::number(key + "Red", red / 255) + plist::number(key + "Green", green / 255) +
           plist::number(key + "Blue", blue / 255) + plist::number(key + "Alpha", alpha);
}

// In the words of engine/drawing/particles.h.
static std::string describe(Words words)
{
    static const std::map<std::string, std::string> numbers = {
        {"count", "maxParticles"},    {"seconds", "duration"},
        {"life", "particleLifespan"}, {"angle", "angle"},
        {"speed", "speed"},           {"x", "sourcePositionx"},
        {"y", "sourcePositiony"},     {"pull-x", "gravityx"},
        {"pull-y", "gravityy"},       {"size", "startParticleSize"},
        {"turn", "rotationStart"},    {"end-size", "finishParticleSize"},
        {"end-turn", "rotationEnd"},
    };
    std::string entries;
    // This goes by the order of the map, not of the row, so moving these words about in a recipe
    // doesn't change the text.
    for (const auto& [word, key] : numbers)
        if (std::string value = words.value(word, ""); !value.empty()) entries += describeNumber(key, value);
    std::string color = words.value("color", "white");
    // Without an end colour the particles fade out in their own: "red" ends as "red/0", and
    // "red/50" as "red/50/0", which parse() takes as two changes in turn.
    entries +=
        describeColor("startColor", color) + describeColor("finishColor", words.value("end-color", color + "/0"));
    if (words.take("glows")) entries += plist::entry("additive", "<true/>");
    entries += plist::text("textureFileName", words.next("picture"));
    // Stays behind the last request for a word; a new word has to be read above this line.
    words.checkEmpty();
    return entries;
}

// Writes the engine's particle files, see art/README.md.
class ParticleMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/particles"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        for (const char* folder : {"art/particles", "games"})
            for (const fs::path& file : filesBelow(project / folder, {".particles"}))
                for (const auto& [place, row] : readRows(file, file.lexically_relative(project).generic_string()))
                    jobs.push_back(job(place, Words(row)));
        return jobs;
    }

private:
    // Indented lines go on with the row before.
    static std::vector<std::pair<std::string, std::string>> readRows(const fs::path& file, const std::string& shownAs)
    {
        std::vector<std::pair<std::string, std::string>> rows;
        std::istringstream text(readFile(file));
        int number = 0;
        for (std::string line; std::getline(text, line);) {
            ++number;
            if (trimmed(line).empty() || trimmed(line)[0] == '#') continue;
            // The leading space stays in and keeps the joined words apart. The row keeps the
            // number of its first line. An indented line with no row before it starts one itself.
            if (line[0] == ' ' && !rows.empty())
                rows.back().second += line;
            else
                rows.emplace_back(shownAs + ":" + std::to_string(number), line);
        }
        return rows;
    }

    static Job job(const std::string& place, Words words)
    {
        try {
            // The file name is taken first, then describe() works on a copy of the remaining
            // words.
            std::string file = words.next("file"), text = plist::document(describe(words));
            return {place, {file}, text, {}, [file, text](const fs::path& bundle) { writeFile(bundle / file, text); }};
        } catch (const std::exception& mistake) {
            throw RecipeMistake(place, mistake.what());
        }
    }
};

static Registered<ParticleMaker> particleMaker;

} // namespace art
