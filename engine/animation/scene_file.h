#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/animation/curve.h"
#include "engine/base/color.h"
#include "engine/base/geometry.h"

namespace engine
{

enum class SceneChannel { x, y, turn, scaleX, scaleY, opacity, visible };

// What a ".csb" file says.
struct SceneFile {
    enum class Kind { node, sprite, panel, image };
    struct Node {
        Kind kind = Kind::node;
        std::string name, id, picture;
        Vec2 position, anchor, scale;
        Size size; // (0, 0): the kind's own
        float turn = 0;
        int opacity = 255, tag = 0, z = 0;
        bool visible = true;
        Color color;
        std::vector<Node> children;
    };
    struct Range {
        int from = 0, to = 0;
    };
    struct Move {
        std::string id; // of the node
        SceneChannel channel = SceneChannel::x;
        Curve curve; // by frame
    };

    std::string folder; // of the pictures; ends in "/"
    Node root;
    float speed = 1;
    int frames = 0; // the last one
    std::map<std::string, Range> ranges;
    std::vector<Move> moves;

    // Null, with a line in the log, when the file is missing or broken.
    static std::shared_ptr<const SceneFile> load(const std::string& file);
    static SceneFile parse(const std::string& text); // throws json::Error
};

} // namespace engine
