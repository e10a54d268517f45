#include "art/figures/figure_reader.h"

#include <algorithm>
#include <cmath>
#include <regex>
#include <sstream>
#include <stdexcept>

#include "art/figures/moves.h"
#include "art/figures/words.h"
#include "art/pictures/name_choice.h"
#include "art/workshop/files.h"
#include "art/workshop/recipe_mistake.h"

namespace art
{

Part* Figure::find(const std::string& part)
{
    auto found = std::find_if(parts.begin(), parts.end(), [&](const Part& p) { return p.name == part; });
    return found == parts.end() ? nullptr : &*found;
}

namespace
{

struct Line {
    std::string place, text;
    size_t indent = 0;
};

std::string trimmed(const std::string& text)
{
    size_t start = text.find_first_not_of(" \t\r");
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(" \t\r") + 1 - start);
}

std::vector<std::string> split(const std::string& text, char separator)
{
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(trimmed(part));
    return parts;
}

// The alternatives that a heading names as "<cat|dog>", and the same number of them in the lines below.
size_t countAlternatives(const std::string& heading)
{
    size_t open = heading.find('<'), close = heading.find('>');
    return open == std::string::npos || close == std::string::npos
               ? 1
               : split(heading.substr(open + 1, close - open - 1), '|').size();
}

std::string pickAlternative(const std::string& text, size_t index)
{
    std::string picked;
    for (size_t at = 0; at < text.size();) {
        size_t open = text.find('<', at), close = text.find('>', at);
        if (open == std::string::npos || close == std::string::npos || close < open) return picked + text.substr(at);
        auto parts = split(text.substr(open + 1, close - open - 1), '|');
        if (index >= parts.size()) throw std::runtime_error("too few alternatives in \"" + text + "\"");
        picked += text.substr(at, open - at) + parts[index];
        at = close + 1;
    }
    return picked;
}

// Builds one figure from its lines.
class FigureBuilder
{
public:
    explicit FigureBuilder(Figure figure) : _figure(std::move(figure)) {}

    void read(const Line& line)
    {
        if (line.indent > _indent && _isOpen) return readBelow(line);
        _indent = line.indent;
        _open.clear();
        _animations.clear();
        _isOpen = true;
        Words words(line.text.substr(0, line.text.find(';')));
        std::string kind = words.next("statement");
        if (kind == "skins") {
            _figure.skins = words.all();
        } else if (kind == "animation") {
            startAnimations(line, words);
        } else if (kind == "look") {
            addLook(line, words);
        } else {
            addParts(line, kind);
        }
    }

    Figure finish()
    {
        for (Animation& animation : _figure.animations) {
            try {
                joinMoves(animation);
            } catch (const std::exception& mistake) {
                throw RecipeMistake(animation.place, animation.name + ": " + mistake.what());
            }
        }
        for (const Part& part : _figure.parts)
            for (const Look& look : part.looks)
                if (look.layers.empty()) throw RecipeMistake(look.place, part.name + " has no layers");
        return std::move(_figure);
    }

private:
    struct OpenLook {
        std::string part;
        size_t look;
        NameChoice choice;
        bool choosesByPart;
    };

    void readBelow(const Line& line)
    {
        if (!_animations.empty()) {
            for (auto& [index, choice] : _animations) addMoves(_figure.animations[index], choice.fillIn(line.text));
        } else if (!_open.empty()) {
            addLayers(line.text);
        } else {
            throw std::runtime_error("nothing belongs below the line before");
        }
    }

    void addParts(const Line& line, const std::string& kindName)
    {
        static const std::map<std::string, Part::Kind> kinds = {{"bone", Part::Kind::node},
                                                                {"node", Part::Kind::node},
                                                                {"part", Part::Kind::picture},
                                                                {"panel", Part::Kind::panel},
                                                                {"image", Part::Kind::image}};
        auto kind = kinds.find(kindName);
        if (kind == kinds.end()) throw std::runtime_error("\"" + kindName + "\" begins no line here");
        size_t semicolon = line.text.find(';');
        Words first(line.text.substr(0, semicolon));
        first.next("kind");
        std::string pattern = first.next("name");
        auto choices = NameChoice::expand(pattern);
        for (size_t i = 0; i < choices.size(); ++i) {
            Words words(choices[i].fillIn(
                trimmed(line.text.substr(kindName.size(), semicolon - kindName.size())).substr(pattern.size())));
            Part part = readPart(line, kind->second, choices[i].name(), words);
            if (float radius = words.number("ring", 0)) {
                float angle =
                    2 * float(M_PI) * float(i) / float(choices.size()) + words.number("from", 90) * float(M_PI) / 180;
                part.x += radius * std::cos(angle);
                part.y += radius * std::sin(angle);
            }
            words.checkEmpty();
            if (!part.looks.empty()) _open.push_back({part.name, 0, choices[i], choices.size() > 1});
            _figure.parts.push_back(std::move(part));
        }
        if (semicolon != std::string::npos) addLayers(line.text.substr(semicolon + 1));
    }

    Part readPart(const Line& line, Part::Kind kind, const std::string& name, Words& words)
    {
        if (_figure.find(name)) throw std::runtime_error("there is a part \"" + name + "\" already");
        Part part;
        part.place = line.place;
        part.name = name;
        part.kind = kind;
        part.on = words.after("on");
        if (!part.on.empty() && !_figure.find(part.on))
            throw std::runtime_error("there is no part \"" + part.on + "\" yet");
        words.takePair('@', part.x, part.y);
        part.turn = words.number("turn", 0);
        part.scale = words.number("scale", 1);
        part.alpha = words.number("alpha", 100) / 100;
        part.z = int(words.number("z", 0));
        part.coarse = int(words.number("coarse", 1));
        part.glows = words.take("glows");
        part.shownName = words.value("as", name);
        part.tag = int(words.number("tag", 0));
        part.isHidden = words.take("hidden");
        float width = 0, height = 0;
        if (words.takePair('x', width, height)) {
            part.looks.push_back({line.place, "", int(width), int(height), {}});
            readPivot(words.value("pivot", ""), part);
        } else if (kind == Part::Kind::picture) {
            throw std::runtime_error("a part wants its size (120x90)");
        }
        return part;
    }

    static void readPivot(const std::string& pivot, Part& part)
    {
        const Look& look = part.looks[0];
        if (pivot.empty()) return;
        if (pivot == "bottom" || pivot == "top") {
            part.pivotY = float(look.height) * (pivot == "top" ? 0.5f : -0.5f);
        } else if (pivot == "left" || pivot == "right") {
            part.pivotX = float(look.width) * (pivot == "right" ? 0.5f : -0.5f);
        } else {
            Words numbers("@" + pivot);
            if (!numbers.takePair('@', part.pivotX, part.pivotY))
                throw std::runtime_error("a pivot is bottom, top, left, right or as 10,-20 from the middle");
        }
    }

    void addLook(const Line& line, Words& words)
    {
        std::string pattern = words.next("part"), name = words.next("name of the look");
        Part* part = _figure.find(pattern);
        if (!part || part->looks.empty()) throw std::runtime_error("there is no picture \"" + pattern + "\"");
        Look look{line.place, name, part->looks[0].width, part->looks[0].height, {}};
        words.checkEmpty();
        part->looks.push_back(look);
        _open.push_back({part->name, part->looks.size() - 1, {}, false});
        size_t semicolon = line.text.find(';');
        if (semicolon != std::string::npos) addLayers(line.text.substr(semicolon + 1));
    }

    void addLayers(const std::string& text)
    {
        for (const OpenLook& open : _open) {
            auto& layers = _figure.find(open.part)->looks[open.look].layers;
            for (const std::string& layer : split(open.choosesByPart ? open.choice.fillIn(text) : text, ';'))
                if (!layer.empty()) layers.push_back(layer);
        }
    }

    void startAnimations(const Line& line, Words& words)
    {
        std::string pattern = words.next("name");
        auto choices = NameChoice::expand(pattern);
        float length = 0;
        if (!words.takeNumber(length) || length <= 0)
            throw std::runtime_error("an animation wants its length in seconds");
        int firstFrame = int(words.number("frame", -1));
        words.checkEmpty();
        for (const NameChoice& choice : choices) {
            for (const Animation& other : _figure.animations)
                if (other.name == choice.name())
                    throw std::runtime_error("there is an animation " + other.name + " already");
            Animation animation;
            animation.place = line.place;
            animation.name = choice.name();
            animation.length = length;
            animation.firstFrame = firstFrame;
            _animations.push_back({_figure.animations.size(), choice});
            _figure.animations.push_back(std::move(animation));
        }
        size_t semicolon = line.text.find(';');
        if (semicolon != std::string::npos) readBelow({line.place, line.text.substr(semicolon + 1), line.indent + 1});
    }

    // "body,arm* hop 60": the part, or all whose names begin so, then the move.
    void addMoves(Animation& animation, const std::string& text)
    {
        for (const std::string& move : split(text, ';')) {
            if (move.empty()) continue;
            Words words(move);
            std::string who = words.next("part");
            if (who == "event") {
                std::string name = words.next("name of the event");
                animation.events.push_back({Words::toNumber(words.next("time of the event")), name});
                words.checkEmpty();
                continue;
            }
            for (const std::string& name : split(who, ',')) {
                bool isFound = false;
                for (const Part& part : _figure.parts) {
                    bool fits =
                        name.back() == '*' ? part.name.starts_with(name.substr(0, name.size() - 1)) : part.name == name;
                    if (!fits) continue;
                    isFound = true;
                    Words own = words;
                    addMove(animation, part, own);
                }
                if (!isFound) throw std::runtime_error("there is no part \"" + name + "\"");
            }
        }
    }

    Figure _figure;
    size_t _indent = 0;
    bool _isOpen = false;
    std::vector<OpenLook> _open;
    std::vector<std::pair<size_t, NameChoice>> _animations;
};

// A heading and the lines below it.
class Block
{
public:
    Block(Line heading, std::string atlas) : _heading(std::move(heading)), _atlas(std::move(atlas)) {}

    void add(const Line& line) { _lines.push_back(line); }

    void build(const std::string& folder, std::vector<Figure>& figures) const
    {
        for (size_t i = 0; i < countAlternatives(_heading.text); ++i) {
            FigureBuilder builder(start(folder, i));
            for (const Line& line : _lines) {
                try {
                    builder.read({line.place, pickAlternative(line.text, i), line.indent});
                } catch (const std::exception& mistake) {
                    throw RecipeMistake(line.place, mistake.what());
                }
            }
            figures.push_back(builder.finish());
        }
    }

private:
    Figure start(const std::string& folder, size_t alternative) const
    {
        Words words(pickAlternative(_heading.text, alternative));
        Figure figure;
        figure.kind = words.next("kind") == "scene" ? Figure::Kind::scene : Figure::Kind::skeleton;
        figure.place = _heading.place;
        figure.file = folder + words.next("name");
        figure.atlas = _atlas.empty() ? figure.file : folder + _atlas;
        words.checkEmpty();
        return figure;
    }

    Line _heading;
    std::string _atlas;
    std::vector<Line> _lines;
};

} // namespace

std::vector<Figure> readFigures(const std::filesystem::path& file, const std::string& shownAs)
{
    std::vector<Figure> figures;
    std::vector<std::pair<std::string, Block>> blocks;
    std::string folder, atlas;
    std::istringstream text(readFile(file));
    int number = 0;
    for (std::string raw; std::getline(text, raw);) {
        Line line{shownAs + ":" + std::to_string(++number), trimmed(raw), raw.find_first_not_of(" \t")};
        if (line.text.empty() || line.text[0] == '#') continue;
        if (line.indent > 0) {
            if (blocks.empty()) throw RecipeMistake(line.place, "this line belongs to nothing");
            blocks.back().second.add(line);
        } else if (line.text.starts_with("folder ")) {
            folder = trimmed(line.text.substr(7)) + "/";
            atlas.clear();
        } else if (line.text.starts_with("atlas ")) {
            atlas = trimmed(line.text.substr(6));
        } else if (line.text.starts_with("skeleton ") || line.text.starts_with("scene ")) {
            blocks.emplace_back(folder, Block(line, atlas));
        } else {
            throw RecipeMistake(line.place, "a line begins with folder, atlas, skeleton or scene");
        }
    }
    for (const auto& [itsFolder, block] : blocks) {
        block.build(itsFolder, figures);
    }
    return figures;
}

} // namespace art
