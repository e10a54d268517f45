#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

class VeskButtonCC;

// Offers up to twelve choices in two columns, numbered from 1.
class SelectionPopupView : public VeskPopupViewCC
{
public:
    static SelectionPopupView* create(Node* parent, const std::string& title, const std::vector<std::string>& items);
    bool init(Node* parent, const std::string& title, const std::vector<std::string>& items);

    void updateButtons(const std::vector<std::string>& items);
    void setChoice(int choice); // only marks it; 0: none
    int getChoice() const { return choice_; }

    std::function<void()> onSelected; // without it the popup closes

private:
    void mark(bool selected);
    VeskButtonCC* createButton(const std::string& title);

    int choice_ = 0;
    Node* buttonHolder_ = nullptr;
    std::vector<VeskButtonCC*> buttons_;
};
