#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/measuring/shape_tracing/shape_problems.h"

namespace HalvoGameCommon::Tracing
{

class TracingField;

// Shape Tracing: the child traces a shape in the sand, and hears its name.
class ShapeTracingScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;

    TracingField* getField() const { return field_; }

private:
    void showProblem();
    void onCorrect();
    void sayName(const std::string& shape);

    std::vector<ShapeProblem> problems_;
    size_t problem_ = 0;
    bool isOpen_ = false; // the problem can be solved

    TracingField* field_ = nullptr;
    SpeakerButton* voice_ = nullptr; // never seen
};

} // namespace HalvoGameCommon::Tracing
