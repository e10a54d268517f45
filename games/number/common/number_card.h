#pragma once

#include "gamekit/dragging/draggable.h"

namespace NumberGames
{

Label* createNumerals(const std::string& text, float size, Color color);

// A tile with a number, anchored at its middle. It lies still unless a CardRow holds it.
class NumberCard : public HalvoGameCommon::Draggable
{
public:
    static NumberCard* create(const std::string& text, const std::string& picture, Color ink)
    {
        return make<NumberCard>(text, picture, ink);
    }
    bool init(const std::string& text, const std::string& picture, Color ink);

    void setNumberString(const std::string& text) { label_->setString(text); }
    const std::string& getNumberString() const { return label_->getString(); }

private:
    Label* label_ = nullptr;
};

} // namespace NumberGames
