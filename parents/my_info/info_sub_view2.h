#pragma once

#include "engine/engine.h"

// A pane of the my-info scene: a card with a header, and items one below the other.
class InfoSubView2 : public Node
{
public:
    static constexpr Size kSize{620, 1200};
    enum class TopLineTypeEnum { none, solid, dotted };

    static InfoSubView2* create(const std::string& headerImage, const std::string& title);
    static InfoSubView2* create(Color headerColor, const std::string& title);
    bool init(Node* header, const std::string& title);
    using Node::init;

    Node* addSubInfoItem(float height, TopLineTypeEnum line);
    Node* addLastItem(TopLineTypeEnum line) { return addSubInfoItem(cursorY_, line); } // takes the rest

private:
    float cursorY_ = 0;
};
