#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"

// What a person would see of the scene: texts and nodes that are on the screen,
// shown, not faded out and not behind something else.
class StageView
{
public:
    // "#name", or a text: that of one label, or of labels side by side that make it
    // up. Blanks don't count. Null and a reason when it can't be seen.
    engine::Node* find(const std::string& what, std::string& reason) const;
    std::vector<std::string> getSeenTexts() const;

    static std::string getScreenName(); // the running game's in the catalogue, else the scene's

    static bool isShown(const engine::Node* node); // neither hidden nor faded out
    static engine::Rect getWorldBox(const engine::Node* node);
    // The middle of what the window and lists leave of the node, in world points.
    static engine::Vec2 getPointOf(const engine::Node* node);
    static bool isInOpening(const engine::Node* node, engine::Vec2 point); // of the window and those lists
    // What is painted over the node at that point with more than this alpha, or null. Its neighbours in a small parent
    // belong to it, as the parts of a button do, or cover it, as pieces on a board do; their labels never cover.
    enum class Neighbours { belong, cover };
    engine::Node* getCover(const engine::Node* node, engine::Vec2 point, int alpha,
                           Neighbours neighbours = Neighbours::belong) const;

    // What a finger touches there: the thing that what is painted in front of all else is a part of, or null
    static engine::Node* getThingAt(engine::Vec2 point);
    static bool isTouchedAt(const engine::Node* thing, engine::Vec2 point);

    // Class, name, text and box, a line a node: all of them, or those of that text or "#name"
    // and below, seen or not.
    static std::string getTree(const std::string& what = "");
    static std::string describe(const engine::Node* node);
    static std::string getClass(const engine::Node* node);
    static std::string getText(const engine::Node* node); // "" without one of its own

private:
    static std::vector<engine::Node*> getRoots();
    static engine::Node* getFrontAt(engine::Vec2 point);
    static std::vector<engine::Node*> findAll(const std::string& what);
    std::string getObstacle(const engine::Node* node) const; // why it can't be seen; "" when it can
};
