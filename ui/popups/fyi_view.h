#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

namespace engine
{
class ScrollView;
}
class RoundedRect;

// A white popup that tells something under a title.
class FYIView : public VeskPopupViewCC
{
public:
    static FYIView* create(Node* parent, const std::string& title, const std::string& text);
    static FYIView* create(Node* parent, const std::string& title, Node* content);
    static FYIView* create(Node* parent, const std::string& title,
                           ScrollView* content); // closes by a touch outside too

    bool init(Node* parent, const std::string& title, const std::string& text);
    bool init(Node* parent, const std::string& title, Node* content);
    bool init(Node* parent, const std::string& title, ScrollView* content);

private:
    bool initPanel(Node* parent, Size size, float radius);
    void addHeading(const std::string& title);
    void addRule(float y, float width);

    RoundedRect* panel_ = nullptr;
};
