/*
 * Finds vector drawings by name and puts them into a sketch, fitted to a layer's box. The
 * constructor lists the project's own files, and draw() prefers these to the icons of the package.
 * An own drawing is read anew each time, because its colours depend on the layer; the package is
 * read when first needed, and its measured icons are kept. The mutex guards what is kept, while
 * the list of own files stays as the constructor made it.
 */
#include "art/pictures/drawing_book.h"

#include <json/json.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <pugixml.hpp>
#include <regex>
#include <sstream>
#include <stdexcept>

#include "art/pictures/family.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art
{

DrawingBook::DrawingBook(const fs::path& project)
    : package_(project / "node_modules/@iconify-json/fluent-emoji-flat/icons.json")
{
    for (const fs::path& file : filesBelow(project / "art/pictures/drawings", {".svg"})) own_[file.stem()] = file;
    for (const fs::path& file : gameFiles(project, ".svg")) {
        fs::path below = file.lexically_relative(project / "games");
        fs::path group = *below.begin(), game = *std::next(below.begin());
        // games/rides/ferris/car.svg is called "ferris/car", but games/rides/common/car.svg takes
        // the group's name: "rides/car".
        std::string name = (game == "common" ? group : game) / file.stem();
        // try_emplace() leaves an existing entry as it is, so a second drawing of that name is
        // reported instead of replacing the first.
        if (!own_.try_emplace(name, file).second)
            throw RecipeMistake("games/" + below.generic_string(), "there is a drawing " + name + " already");
    }
}

// Stands here because the header only declares Json::Value, and the unique_ptr needs the whole
// type to delete it.
DrawingBook::~DrawingBook() = default;

fs::path DrawingBook::fileOf(const std::string& name) const
{
    auto own = own_.find(name);
    return own != own_.end() ? own->second : package_;
}

// Drawings that stand in one picture must not share the names of their gradients.
static std::string withOwnIds(const std::string& body, const std::string& prefix)
{
    // Changes ids both where they are given and where they are used: with the prefix p, id="a" and
    // url(#a) become id="pa" and url(#pa). The prefix must not begin with a digit, which would be
    // read as part of the group number in "$1".
    static const std::regex ids(R"((\bid="|url\(#|href="#))");
    return body.find("id=\"") == std::string::npos ? body : std::regex_replace(body, ids, "$1" + prefix);
}

void DrawingBook::draw(Layer& layer, Sketch& sketch) const
{
    auto own = own_.find(layer.name());
    Drawing drawing = own != own_.end() ? ownDrawing(own->second, layer) : packageDrawing(layer.name());

    sketch.add("<g transform='" + layer.fit(drawing.view, drawing.isStretched) + "'>" +
               withOwnIds(drawing.body, sketch.newId()) + "</g>");
}

// In the project's own drawings "@main" and "@second" (with changes: "@main-20") are the colours that the layer
// names; the root's attributes main and second say which they are otherwise.
DrawingBook::Drawing DrawingBook::ownDrawing(const fs::path& file, Layer& layer) const
{
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_file(file.c_str());
    pugi::xml_node root = document.child("svg");
    Drawing drawing;
    std::istringstream view(root.attribute("viewBox").value());
    view >> drawing.view.x >> drawing.view.y >> drawing.view.w >> drawing.view.h;
    // pugixml answers for missing nodes and attributes with empty text, so a file that couldn't be
    // loaded also gets as far as this check. The four numbers must be parted by spaces; commas
    // make the reading fail.
    if (!result || !view) throw std::runtime_error(file.filename().string() + " is no SVG with a viewBox");
    drawing.isStretched = std::string(root.attribute("preserveAspectRatio").value()) == "none";

    std::ostringstream inner;
    for (pugi::xml_node child : root) child.print(inner, "", pugi::format_raw);
    std::string text = inner.str();
    std::map<std::string, std::string> wishes;
    for (const char* role : {"main", "second", "third"}) {
        std::string otherwise = root.attribute(role).value();
        // Only roles that the root names ask the layer for a colour, in the order main, second,
        // third.
        if (!otherwise.empty()) wishes[role] = layer.nextColorName(otherwise);
    }
    // If main is "blue-10", "@main-20" turns into "blue-10-20", which parse() darkens twice. A
    // word that is no role is taken as a colour itself, such as "@leaf". The rgba text put in its
    // place holds no "@", so each round leaves one fewer.
    for (size_t at; (at = text.find('@')) != std::string::npos;) {
        size_t end = text.find_first_of("\"';) ", at);
        std::string word = text.substr(at + 1, end - at - 1);
        // Without a change this is the word's length instead of npos, so that the substr() for the
        // rest gives empty text and doesn't throw.
        size_t change = std::min(word.find_first_of("+-/"), word.size());
        auto wish = wishes.find(word.substr(0, change));
        if (wish != wishes.end()) word = wish->second + word.substr(change);
        auto color = Color::parse(word);
        if (!color) throw std::runtime_error(file.filename().string() + ": there is no colour " + word);
        text.replace(at, end - at, color->svg());
    }
    drawing.body = text;
    return drawing;
}

// Called with mutex_ held. icons_ is set only after the parsing has succeeded, so after a failure
// the next request tries again.
void DrawingBook::readPackage() const
{
    auto icons = std::make_unique<Json::Value>();
    std::string text = readFile(package_), errors;
    std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    if (!reader->parse(text.data(), text.data() + text.size(), icons.get(), &errors))
        throw std::runtime_error(package_.string() + ": " + errors);
    icons_ = std::move(icons);
}

// Measures the ink of the whole document in units of its 32 by 32 page, so that empty margins
// around an icon don't count when it is fitted into a box.
static Box visiblePart(const std::string& document)
{
    std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data((const guint8*)document.data(), document.size(), nullptr), g_object_unref);
    RsvgRectangle page = {0, 0, 32, 32}, ink;
    if (!handle || !rsvg_handle_get_geometry_for_layer(handle.get(), nullptr, &page, &ink, nullptr, nullptr))
        throw std::runtime_error("the drawing can't be measured");
    return {(float)ink.x, (float)ink.y, (float)ink.width, (float)ink.height};
}

// How many letters differ; two that have changed places count as one.
static int difference(const std::string& a, const std::string& b)
{
    // cost[i][j] is the price of turning the first i letters of a into the first j of b. From
    // "bule" to "blue" two replacements would cost 2, but the exchange of "ul" costs cost[1][1] +
    // 1 = 1.
    std::vector<std::vector<int>> cost(a.size() + 1, std::vector<int>(b.size() + 1));
    for (size_t i = 0; i <= a.size(); ++i)
        for (size_t j = 0; j <= b.size(); ++j) {
            // Dropping i letters and adding j is the dearest way, and the only one where i or j is
            // 0.
            int& least = cost[i][j] = int(i + j);
            if (i && j)
                least = std::min({cost[i - 1][j] + 1, cost[i][j - 1] + 1, cost[i - 1][j - 1] + (a[i - 1] != b[j - 1])});
            if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1])
                least = std::min(least, cost[i - 2][j - 2] + 1);
        }
    return cost[a.size()][b.size()];
}

// Reads icons_, so the package must have been read and mutex_ be held.
std::string DrawingBook::namesLike(const std::string& name) const
{
    constexpr size_t kMost = 12;
    std::vector<std::string> names = Family::names(), like;
    for (const auto& [own, file] : own_) names.push_back(own);
    for (const std::string& icon : (*icons_)["icons"].getMemberNames()) names.push_back(icon);
    // With dashes around both, whole words match: "car" finds "police-car" but not "carrot".
    // Otherwise one letter may differ, or two in names of more than six. The list ends at twelve.
    for (const std::string& other : names)
        if (like.size() < kMost && (("-" + other + "-").find("-" + name + "-") != std::string::npos ||
                                    difference(name, other) <= (name.size() > 6 ? 2 : 1)))
            like.push_back(other);
    std::string text;
    for (const std::string& other : like) text += (text.empty() ? "; there is " : ", ") + other;
    return text;
}

const DrawingBook::Drawing& DrawingBook::packageDrawing(const std::string& name) const
{
    // Held through reading and measuring too, so that threads asking for the same icon don't do
    // the work twice.
    std::lock_guard lock(mutex_);
    auto known = known_.find(name);
    if (known != known_.end()) return known->second;
    if (!icons_) readPackage();
    // On a const value a missing member reads as null, so an unknown name fails the isObject()
    // check and nothing is added to the package's data.
    const Json::Value& icons = (*icons_)["icons"];
    const Json::Value& icon = icons[name];
    if (!icon.isObject()) throw std::runtime_error("there is no shape or drawing \"" + name + "\"" + namesLike(name));
    Drawing drawing;
    drawing.body = icon["body"].asString();
    Sketch page(32, 32);
    page.add(drawing.body);
    drawing.view = visiblePart(page.document());
    // The reference outlives the lock: entries are neither changed nor removed, and a map doesn't
    // move them when it grows.
    return known_[name] = drawing;
}

} // namespace art
