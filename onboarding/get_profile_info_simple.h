#pragma once

#include <string>
#include <vector>

#include "ui/vesk_layer.h"

class VeskEditBox;

// Asks for a new child's name and birthday, on the way to the level choice.
class GetProfileInfoSimple : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onExit() override;
    void backKeyPressed() override {}

private:
    // With a check it takes only numbers, and forgets one that fails it.
    VeskEditBox* addRow(int row, const std::string& name, const std::string& labelKey,
                        const std::string& placeholderKey, int maxLength, bool (*accepts)(int));
    void addNextButton();
    void submit();

    Node* form_ = nullptr;
    std::vector<Node*> labels_;
    VeskEditBox *nameBox_ = nullptr, *birthYearBox_ = nullptr, *birthMonthBox_ = nullptr;
};
