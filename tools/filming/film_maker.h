#pragma once

#include <string>

#include "art/workshop/maker.h"

// Has each game filmed whose folder holds what a voice says to the film: a table of voices with "tutorial_guide_".
// A film is made anew after a change in the game's folder, what its group shares, their players or the kit.
class FilmMaker : public art::Maker
{
public:
    // A game runs in a process of its own: `filming --game counting FILE`.
    explicit FilmMaker(std::string program) : program_(std::move(program)) {}

    std::string codeFolder() const override { return "tools/filming"; }
    std::vector<art::Job> jobs(const std::filesystem::path& project) override;

private:
    void film(const std::string& game, const std::string& path) const;

    std::string program_;
};
