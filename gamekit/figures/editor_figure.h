#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace engine
{
class Timeline;
}

namespace HalvoGameCommon
{

// An editor scene with its animations, of which one plays at a time. The figure's own actions leave them alone.
class EditorFigure : public Node
{
public:
    static EditorFigure* create(const std::string& file) { return make<EditorFigure>(file); }
    using Node::init;
    bool init(const std::string& file);

    // By its way, as "beam/leftPlate". What the file lacks is stood in for by an empty node.
    Node* getPart(const std::string& way) const;

    void play(const std::string& animation, std::function<void()> ended = {});
    void loop(const std::string& animation);
    void playFrames(int from, int to);
    void stop();
    float getSeconds(const std::string& animation) const;

private:
    void run(const std::function<void(Timeline*)>& choose);

    std::string file_;
    Node* root_ = nullptr;
};

} // namespace HalvoGameCommon
