#pragma once

#include "games/arithmetic/common/selected_by_drag.h"

namespace HalvoGameCommon::RedoRozOred
{

// The rectangle as it looks in the shop, where its parts lie before and behind the eggs.
class EggSelection : public SelectedByDrag
{
public:
    void addTo(Node* shop);
    void setBubbleText(const std::string& text) { bubbleLabel_->setString(text); }

private:
    Label* bubbleLabel_ = nullptr;
};

} // namespace HalvoGameCommon::RedoRozOred
