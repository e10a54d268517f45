#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace art
{

// One step of making the bundle: its files are made anew when the recipe, an input or the maker's code has changed.
struct Job {
    std::string place;                         // where a person mends it: "art/pictures/home.recipe:12"
    std::vector<std::string> files;            // what it makes, below the bundle: "Common/pencil.png"
    std::string recipe;                        // all text that decides the result
    std::vector<std::filesystem::path> inputs; // all files that decide it; they may lie outside the project
    // Writes the files (their folders exist), on any thread. What it throws is shown behind the place.
    std::function<void(const std::filesystem::path& bundle)> make;
};

// Knows one kind of recipe. Defining a `Registered<MyMaker>` in its source file is all it takes to join in.
class Maker
{
public:
    virtual ~Maker() = default;

    // The folder of its code, below the project: "art/pictures". A change of any source file right in it makes
    // everything anew; sources further down count only as a job's inputs.
    virtual std::string codeFolder() const = 0;

    // Reads the recipes; a RecipeMistake tells what is wrong where.
    virtual std::vector<Job> jobs(const std::filesystem::path& project) = 0;
};

std::vector<std::unique_ptr<Maker>>& allMakers();

template <typename T>
struct Registered {
    Registered() { allMakers().push_back(std::make_unique<T>()); }
};

} // namespace art
