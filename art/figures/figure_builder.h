#pragma once

#include <map>
#include <string>
#include <vector>

#include "art/figures/figure.h"
#include "art/figures/words.h"
#include "art/pictures/name_choice.h"

namespace art
{

// Builds one figure from the lines below its heading.
class FigureBuilder
{
public:
    using Characters = std::map<std::string, Figure>;

    FigureBuilder(Figure figure, const Characters& characters) : figure_(std::move(figure)), characters_(characters) {}

    // Lines that are indented deeper belong to the one before.
    void read(const std::string& place, size_t indent, const std::string& text);
    Figure finish();

private:
    struct OpenLook {
        std::string part;
        size_t look = 0;
        NameChoice choice;
        bool choosesByPart = false;
    };

    void readBelow(const std::string& text);
    void addParts(const std::string& kind, const std::string& text);
    Part readPart(Part::Kind kind, const std::string& name, Words& words) const;
    void place(Part& part, Words& words) const;
    void addLook(Words& words);
    void addCharacter(Words& words);
    void addShot(const std::string& text);
    void addLayers(const std::string& text);
    void startAnimations(const std::string& text);
    void addMoves(Animation& animation, const std::string& text);

    Figure figure_;
    const Characters& characters_;
    std::map<std::string, const Figure*> used_; // by the name that a character has here
    std::string place_;
    size_t indent_ = 0;
    bool isInShot_ = false;
    std::vector<OpenLook> looks_;                           // get the layers below
    std::vector<std::pair<size_t, NameChoice>> animations_; // get the moves below
};

} // namespace art
