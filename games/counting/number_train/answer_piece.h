#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon::NumberTrain
{

class TrainCar;

// A block with a number or a shape. It lies in the scene, or in the car that it has snapped into.
class AnswerPiece : public Node
{
public:
    static constexpr Size kSize{222, 244};
    bool init(int value);
    static Sprite* createSurface(int value);

    void snapTarget(TrainCar* car);
    void unSnap(Node* scene);
    void goHome();
    bool isSnapped() const;

    int value = 0;
    Vec2 home;
    bool isEnabled = true;
    TrainCar* target = nullptr; // it is there, or was taken from there
    std::function<void()> onPicked, onReleased, onCancelled;

private:
    void listen();
    void setPicked(bool picked);
    void moveInto(Node* parent, Vec2 position);

    bool isPicked_ = false;
    Node *shadow_ = nullptr, *depth_ = nullptr, *surface_ = nullptr;
};

} // namespace HalvoGameCommon::NumberTrain
