#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{
class SpeakerButton;
}

namespace HalvoGameCommon::NumberTrain
{

class AnswerPiece;

// A car. All but the engine take a piece; on some a monster rides and asks for it.
class TrainCar : public Node
{
public:
    enum Type { FRONT, MIDDLE, LAST, SINGLE };
    enum Monster { SMALL, LARGE };

    bool init(Type type);
    void setMonster(Monster monster, bool asksForNumbers, bool isSecondCar = false);

    Vec2 getAnswerSpot() const;

    void showBubble();
    void animSuccess();
    void animFail();
    void animShake();

    AnswerPiece* piece = nullptr;
    int answer = 0; // the piece that belongs here

private:
    void addBubble(bool asksForNumbers, bool isSecondCar);
    void showFace(const std::string& face);

    Type type_ = SINGLE;
    bool isLarge_ = false;
    Sprite *body_ = nullptr, *monster_ = nullptr;
    NineSlice* bubble_ = nullptr;
    SpeakerButton* speaker_ = nullptr;
};

} // namespace HalvoGameCommon::NumberTrain
