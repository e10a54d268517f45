#pragma once

#include <map>
#include <string>
#include <vector>

namespace art
{

enum class Channel { x, y, turn, scaleX, scaleY, alpha };

struct MotionKey {
    float time = 0, value = 0;
    std::string ease;
};

// What a part of a figure looks like: as a rule always the same, otherwise one of several.
struct Look {
    std::string place, name; // "" is the one that shows at rest
    int width = 0, height = 0;
    std::vector<std::string> layers;
};

// A place that hangs on another one and may show a picture. Its position is that of its pivot.
struct Part {
    enum class Kind { node, picture, panel, image };

    std::string place, name;
    Kind kind = Kind::node;
    std::string on;     // the part that carries it
    float x = 0, y = 0; // y goes up
    float turn = 0;     // counter-clockwise
    float scaleX = 1, scaleY = 1;
    float pivotX = 0, pivotY = 0; // from the picture's middle
    float alpha = 1;
    int z = 0;
    int coarse = 1; // drawn that many times smaller, for large soft things
    bool glows = false;
    std::vector<Look> looks;

    // Editor scenes only.
    std::string shownName, id; // an id stays the same in every figure that uses a character
    int tag = 0;
    bool isHidden = false;
};

struct Animation {
    struct LookChange {
        float time = 0;
        std::string look;
    };
    struct Event {
        float time = 0;
        std::string name;
    };

    std::string place, name;
    float length = 0;
    int firstFrame = -1; // -1: right behind the one before
    // By part. Each channel has the keys of its moves, one after the other.
    std::map<std::string, std::map<Channel, std::vector<std::vector<MotionKey>>>> moves;
    std::map<std::string, std::map<Channel, std::vector<MotionKey>>> motions; // joined
    std::map<std::string, std::vector<LookChange>> looks;
    std::vector<Event> events;
};

// A picture of a figure, or several that are spread evenly over an animation.
struct Shot {
    std::string place, text;
    std::vector<std::string> frames; // files below the bundle, or names on the sheets
    std::vector<std::string> sheets; // below the bundle, without their endings
    int width = 0, height = 0;
    float originX = 0, originY = 0; // the figure's, from the top left
    float scale = 1;
    std::string animation; // "": at rest
    float from = 0;
    std::string tracked;             // a part whose places are written down
    std::vector<std::string> ground; // layers behind the figure
};

// Something that moves: a skeleton, an editor scene, or a character that those use.
struct Figure {
    enum class Kind { skeleton, scene, character };

    Kind kind = Kind::skeleton;
    std::string place, file; // below the bundle, without its ending
    std::string atlas;
    std::vector<std::string> skins;
    std::string startsWith;  // scenes: the animation whose first moment shows before anything plays
    std::vector<Part> parts; // carriers first
    std::vector<Animation> animations;
    std::vector<Shot> shots;

    Part* find(const std::string& part);
};

} // namespace art
