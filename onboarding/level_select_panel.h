#pragma once

#include <functional>
#include <string>

#include "ui/buttons/tap_area.h"

namespace Onboarding201910
{

// The card of one course level. It lets its touches through to the list that it lies in.
class LevelSelectPanel : public TapArea
{
public:
    static LevelSelectPanel* create(const std::string& level); // "a" to "h"
    bool init(const std::string& level);

    void setChecked(bool checked);
    const std::string& getLevel() const { return level_; }

    std::function<void()> onTouchDown, onTouchUp;

private:
    Node* addLook(bool checked);
    void onPress() override { onTouchDown(); }
    void onTap() override { onTouchUp(); }

    std::string level_;
    Node *normalLook_ = nullptr, *checkedLook_ = nullptr;
};

} // namespace Onboarding201910
