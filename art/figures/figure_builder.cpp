#include "art/figures/figure_builder.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "art/figures/moves.h"
#include "art/workshop/recipe_mistake.h"

namespace art
{

Part* Figure::find(const std::string& part)
{
    auto found = std::find_if(parts.begin(), parts.end(), [&](const Part& p) { return p.name == part; });
    return found == parts.end() ? nullptr : &*found;
}

void FigureBuilder::read(const std::string& place, size_t indent, const std::string& text)
{
    place_ = place;
    if (indent_ > 0 && indent > indent_) return readBelow(text);
    indent_ = indent;
    looks_.clear();
    animations_.clear();
    size_t semicolon = std::min(text.find(';'), text.size());
    std::string statement = trimmed(text.substr(0, semicolon));
    Words words(statement);
    std::string kind = words.next("statement");
    isInShot_ = kind == "shot";
    if (kind == "skins")
        figure_.skins = words.all();
    else if (kind == "starts")
        figure_.startsWith = words.next("animation");
    else if (kind == "animation")
        startAnimations(trimmed(statement.substr(kind.size())));
    else if (kind == "look")
        addLook(words);
    else if (kind == "shot")
        addShot(trimmed(statement.substr(kind.size())));
    else if (kind == "use")
        addCharacter(words);
    else
        addParts(kind, trimmed(statement.substr(kind.size())));
    if (semicolon < text.size()) readBelow(text.substr(semicolon + 1));
}

Figure FigureBuilder::finish()
{
    for (Animation& animation : figure_.animations) {
        try {
            joinMoves(animation);
        } catch (const std::exception& mistake) {
            throw RecipeMistake(animation.place, animation.name + ": " + mistake.what());
        }
    }
    for (const Part& part : figure_.parts)
        for (const Look& look : part.looks)
            if (look.layers.empty() && part.kind == Part::Kind::picture)
                throw RecipeMistake(look.place, part.name + " has no layers");
    return std::move(figure_);
}

void FigureBuilder::readBelow(const std::string& text)
{
    if (isInShot_) {
        for (const std::string& layer : splitAt(';', text)) figure_.shots.back().ground.push_back(layer);
        return;
    }
    if (animations_.empty() && looks_.empty()) throw std::runtime_error("nothing belongs below the line before");
    for (auto& [index, choice] : animations_) addMoves(figure_.animations[index], choice.fillIn(text));
    addLayers(text);
}

// Several parts stand in a ring, clockwise ("ring=80 from=90"), or in rows from top to bottom ("rows=3+2 apart=60,50").
static void arrange(Part& part, size_t index, size_t count, Words& words)
{
    float radius = words.number("ring", 0), from = words.number("from", 90);
    float angle = (from - 360 * float(index) / float(count)) * float(M_PI) / 180;
    part.x += radius * std::cos(angle);
    part.y += radius * std::sin(angle);

    std::string rows = words.value("rows", "");
    if (rows.empty()) return;
    float apartX = 0, apartY = 0;
    Words apart("@" + words.value("apart", ""));
    if (!apart.takePair('@', apartX, apartY)) throw std::runtime_error("rows want their distances: apart=60,50");
    auto lengths = splitAt('+', rows);
    for (size_t row = 0; row < lengths.size(); ++row) {
        size_t length = size_t(Words::toNumber(lengths[row]));
        if (index < length) {
            part.x += (float(index) - float(length - 1) / 2) * apartX;
            part.y += (float(lengths.size() - 1) / 2 - float(row)) * apartY;
            return;
        }
        index -= length;
    }
    throw std::runtime_error("the rows hold fewer than there are");
}

void FigureBuilder::addParts(const std::string& kindName, const std::string& text)
{
    static const std::map<std::string, Part::Kind> kinds = {{"bone", Part::Kind::node},
                                                            {"node", Part::Kind::node},
                                                            {"part", Part::Kind::picture},
                                                            {"panel", Part::Kind::panel},
                                                            {"image", Part::Kind::image}};
    auto kind = kinds.find(kindName);
    if (kind == kinds.end()) throw std::runtime_error("\"" + kindName + "\" begins no line here");
    std::string pattern = text.substr(0, text.find(' '));
    if (pattern.empty()) throw std::runtime_error("there is no name");
    auto choices = NameChoice::expand(pattern);
    for (size_t i = 0; i < choices.size(); ++i) {
        Words words(choices[i].fillIn(text.substr(pattern.size())));
        Part part = readPart(kind->second, choices[i].name(), words);
        arrange(part, i, choices.size(), words);
        words.checkEmpty();
        if (!part.looks.empty()) looks_.push_back({part.name, 0, choices[i], choices.size() > 1});
        figure_.parts.push_back(std::move(part));
    }
}

// Where it hangs, and how.
void FigureBuilder::place(Part& part, Words& words) const
{
    part.on = words.after("on");
    bool isKnown = std::any_of(figure_.parts.begin(), figure_.parts.end(),
                               [&](const Part& other) { return other.name == part.on; });
    if (!part.on.empty() && !isKnown) throw std::runtime_error("there is no part \"" + part.on + "\" yet");
    words.takePair('@', part.x, part.y);
    part.turn = words.number("turn", 0);
    part.scaleX = part.scaleY = words.number("scale", 1);
    if (words.take("mirrored")) part.scaleX *= -1;
    part.z = int(words.number("z", 0));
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

Part FigureBuilder::readPart(Part::Kind kind, const std::string& name, Words& words) const
{
    for (const Part& other : figure_.parts)
        if (other.name == name) throw std::runtime_error("there is a part \"" + name + "\" already");
    Part part;
    part.place = place_;
    part.name = name;
    part.kind = kind;
    place(part, words);
    part.alpha = words.number("alpha", 100) / 100;
    part.coarse = int(words.number("coarse", 1));
    part.glows = words.take("glows");
    part.shownName = words.value("as", name);
    part.id = name;
    part.tag = int(words.number("tag", 0));
    part.isHidden = words.take("hidden");
    float width = 0, height = 0;
    if (words.takePair('x', width, height)) {
        part.looks.push_back({place_, "", int(width), int(height), {}});
        readPivot(words.value("pivot", ""), part);
    } else if (kind == Part::Kind::picture) {
        throw std::runtime_error("a part wants its size (120x90)");
    }
    return part;
}

void FigureBuilder::addLook(Words& words)
{
    std::string owner = words.next("part"), name = words.next("name of the look");
    Part* part = figure_.find(owner);
    if (!part || part->looks.empty()) throw std::runtime_error("there is no picture \"" + owner + "\"");
    words.checkEmpty();
    part->looks.push_back({place_, name, part->looks[0].width, part->looks[0].height, {}});
    looks_.push_back({owner, part->looks.size() - 1, {}, false});
}

// All parts of the character, below a place of its own.
void FigureBuilder::addCharacter(Words& words)
{
    std::string kind = words.next("character");
    auto character = characters_.find(kind);
    if (character == characters_.end()) throw std::runtime_error("there is no character \"" + kind + "\"");
    std::string name = words.after("as");
    if (name.empty()) name = kind;
    Part root = readPart(Part::Kind::node, name, words);
    words.checkEmpty();
    figure_.parts.push_back(root);
    for (Part part : character->second.parts) {
        part.name = name + "." + part.name;
        part.on = part.on.empty() ? name : name + "." + part.on;
        part.z += root.z;
        figure_.parts.push_back(std::move(part));
    }
    used_[name] = &character->second;
}

static std::vector<std::string> expandNames(const std::string& pattern)
{
    std::vector<std::string> names;
    for (const NameChoice& choice : NameChoice::expand(pattern)) names.push_back(choice.name());
    return names;
}

void FigureBuilder::addShot(const std::string& text)
{
    Words words(text);
    Shot shot;
    shot.place = place_;
    shot.text = text;
    shot.frames = expandNames(words.next("file"));
    if (std::string sheets = words.value("sheet", ""); !sheets.empty()) shot.sheets = expandNames(sheets);
    float width = 0, height = 0;
    if (!words.takePair('x', width, height)) throw std::runtime_error("a shot wants its size (120x90)");
    shot.width = int(width);
    shot.height = int(height);
    shot.originX = width / 2;
    shot.originY = height / 2;
    words.takePair('@', shot.originX, shot.originY);
    shot.scale = words.number("scale", 1);
    shot.animation = words.value("of", "");
    shot.from = words.number("from", 0);
    shot.tracked = words.value("track", "");
    words.checkEmpty();
    figure_.shots.push_back(std::move(shot));
}

void FigureBuilder::addLayers(const std::string& text)
{
    for (const OpenLook& open : looks_) {
        auto& layers = figure_.find(open.part)->looks[open.look].layers;
        for (const std::string& layer : splitAt(';', open.choosesByPart ? open.choice.fillIn(text) : text))
            if (!layer.empty()) layers.push_back(layer);
    }
}

void FigureBuilder::startAnimations(const std::string& text)
{
    std::string pattern = text.substr(0, text.find(' '));
    for (const NameChoice& choice : NameChoice::expand(pattern)) {
        Words words(choice.fillIn(text.substr(pattern.size())));
        Animation animation;
        animation.place = place_;
        animation.name = choice.name();
        if (!words.takeNumber(animation.length) || animation.length <= 0)
            throw std::runtime_error("an animation wants its length in seconds");
        animation.firstFrame = int(words.number("frame", -1));
        words.checkEmpty();
        for (const Animation& other : figure_.animations)
            if (other.name == choice.name())
                throw std::runtime_error("there is an animation " + other.name + " already");
        animations_.push_back({figure_.animations.size(), choice});
        figure_.animations.push_back(std::move(animation));
    }
}

// "body,arm* hop 60": the parts, also all whose names begin so, then the move.
void FigureBuilder::addMoves(Animation& animation, const std::string& text)
{
    for (const std::string& move : splitAt(';', text)) {
        if (move.empty()) continue;
        Words words(move);
        std::string who = words.next("part");
        if (who == "event") {
            std::string name = words.next("name of the event");
            animation.events.push_back({Words::toNumber(words.next("time of the event")), name});
            words.checkEmpty();
            continue;
        }
        bool isPlay = words.take("play");
        for (const std::string& name : splitAt(',', who)) {
            Words own = words;
            if (isPlay) {
                auto used = used_.find(name);
                if (used == used_.end()) throw std::runtime_error("there is no character \"" + name + "\" here");
                addPlay(animation, name, *used->second, own);
                continue;
            }
            bool isFound = false;
            for (const Part& part : figure_.parts) {
                if (name.back() == '*' ? !part.name.starts_with(name.substr(0, name.size() - 1)) : part.name != name)
                    continue;
                isFound = true;
                own = words;
                addMove(animation, part, own);
            }
            if (!isFound) throw std::runtime_error("there is no part \"" + name + "\"");
        }
    }
}

} // namespace art
