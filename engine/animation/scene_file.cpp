/*
 * Reads a scene file into plain data: a tree of nodes and the moves of its timeline. load() finds
 * the file and hands its text to parse(), which calls readNode() for the tree and readTimeline()
 * for the rest. Errors in the content are thrown from anywhere below and caught in load(), which
 * logs them and returns null.
 */
#include "engine/animation/scene_file.h"

#include <algorithm>
#include <iterator>

#include "engine/animation/json_reader.h"
#include "engine/base/log.h"
#include "engine/services/files.h"

namespace engine
{

namespace
{

using json::Value;

// The place in the list becomes the enum value, so the names must stand in the order of the enum:
// "panel" is at 2 in the list of kinds.
template <class Enum, size_t N>
Enum oneOf(const char* const (&names)[N], const std::string& name)
{
    auto found = std::find(std::begin(names), std::end(names), name);
    if (found == std::end(names)) throw json::Error("\"" + name + "\" is unknown");
    return Enum(found - std::begin(names));
}

SceneFile::Node readNode(const Value& source, int depth = 0)
{
    // The JSON parser sets no limit to nesting, but this function calls itself for each level, and
    // a very deep file would use up the stack.
    if (depth > 200) throw json::Error("nodes are nested too deeply");
    static const char* const kinds[] = {"node", "sprite", "panel", "image"};
    SceneFile::Node node;
    node.kind = oneOf<SceneFile::Kind>(kinds, json::text(source, "kind", "node"));
    node.name = json::text(source, "name", "");
    node.id = json::text(source, "id", "");
    node.picture = json::text(source, "picture", "");
    // Sprites and images are anchored at their middle unless the file says otherwise, the other
    // kinds at 0.
    bool centred = node.kind == SceneFile::Kind::sprite || node.kind == SceneFile::Kind::image;
    float middle = centred ? 0.5f : 0;
    node.position = {json::number(source, "x", 0), json::number(source, "y", 0)};
    node.anchor = {json::number(source, "anchorX", middle), json::number(source, "anchorY", middle)};
    node.scale = {json::number(source, "scaleX", 1), json::number(source, "scaleY", 1)};
    node.size = {json::number(source, "width", 0), json::number(source, "height", 0)};
    node.turn = json::number(source, "turn", 0);
    node.opacity = int(json::number(source, "opacity", 255));
    node.tag = int(json::number(source, "tag", 0));
    node.z = int(json::number(source, "z", 0));
    node.visible = json::flag(source, "visible", true);
    node.color = json::color(source, "color");
    for (const Value& child : json::array(source, "children").GetArray())
        node.children.push_back(readNode(child, depth + 1));
    return node;
}

int toFrame(float number)
{
    constexpr float kMost = 1e6f; // hours
    // Clamped before the cast, since a float too large for an int has no defined result. The cast
    // drops the fraction: 12.9 becomes 12.
    return int(std::clamp(number, -kMost, kMost));
}

void readTimeline(const Value& source, SceneFile& file)
{
    static const char* const channels[] = {"x", "y", "turn", "scaleX", "scaleY", "opacity", "visible"};
    file.speed = json::number(source, "speed", 1);
    for (const auto& [name, range] : json::members(json::object(source, "animations"))) {
        SceneFile::Range read{toFrame(json::number(range, "from", 0)), toFrame(json::number(range, "to", 0))};
        file.ranges[name.GetString()] = read;
        // frames ends up as the furthest end of any range or curve: a range to 60 and a last key
        // at 75 give at least 75.
        file.frames = std::max(file.frames, read.to);
    }
    for (const auto& [id, curves] : json::members(json::object(source, "nodes"))) {
        for (const auto& [what, keys] : json::members(curves)) {
            SceneFile::Move move{id.GetString(), oneOf<SceneChannel>(channels, what.GetString()),
                                 json::curve(keys, "frame")};
            // Keys are in order, so the last one ends the curve. This has to be read before the
            // move is handed over below.
            file.frames = std::max(file.frames, toFrame(move.curve.getKeys().back().at));
            file.moves.push_back(std::move(move));
        }
    }
}

} // namespace

SceneFile SceneFile::parse(const std::string& text)
{
    auto root = json::parse(text);
    SceneFile file;
    // A missing "node" reads as an empty object and gives a plain node with the defaults.
    file.root = readNode(json::object(root, "node"));
    readTimeline(json::object(root, "timeline"), file);
    return file;
}

std::shared_ptr<const SceneFile> SceneFile::load(const std::string& name)
{
    auto* files = Files::getInstance();
    std::string path = files->getFullPath(name);
    if (path.empty()) {
        reportMissing("editor scene", name);
        return nullptr;
    }
    try {
        auto file = std::make_shared<SceneFile>(parse(files->getString(path)));
        // Keeps the slash, so a picture's name can be put straight behind it: "ui/menu.csb" gives
        // "ui/". Without a slash, npos + 1 is 0 and the folder is empty.
        file->folder = path.substr(0, path.find_last_of('/') + 1);
        return file;
    } catch (const json::Error& error) {
        log("%s is broken: %s", path.c_str(), error.what());
        return nullptr;
    }
}

} // namespace engine
