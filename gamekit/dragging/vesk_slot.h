#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Where a VeskDragButton may drop: it takes the one whose title is its answer.
class VeskSlot : public Node
{
public:
    enum class Type { hidesBackground, keepsBackground }; // while a button is over it

    static VeskSlot* create(Size size, const std::string& answer, const std::string& backgroundImage = "",
                            Type type = Type::hidesBackground);
    bool init(Size size, const std::string& answer, const std::string& backgroundImage, Type type);

    const std::string& getAnswer() const { return answer_; }
    const std::string& getValue() const { return value_; } // "" while free
    void setValue(const std::string& value) { value_ = value; }
    bool isFree() const { return value_.empty(); }
    bool isCorrect() const { return value_ == answer_; }

    void enableOver() { setHovered(true); }
    void disableOver() { setHovered(false); }
    NineSlice* getBackground() const { return background_; } // null without an image

private:
    void setHovered(bool hovered);

    std::string answer_, value_;
    NineSlice* background_ = nullptr;
    Type type_ = Type::hidesBackground;
};

} // namespace HalvoGameCommon
