#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

// One dialog over the whole screen. It keeps all touches to itself.
class AlertDialog : public engine::Node
{
public:
    struct Texts {
        std::string title, message;
        std::vector<std::string> buttons; // an empty one isn't shown
        bool operator==(const Texts&) const = default;
    };
    // The callback gets the button's place in the list. Without any button a tap
    // anywhere counts as the first.
    static AlertDialog* create(const Texts& texts, std::function<void(int)> pressed);
    bool init(const Texts& texts, std::function<void(int)> pressed);

private:
    struct Button {
        int index;
        engine::Rect box;
    };
    bool layOut(const Texts& texts, float width, float unit); // false: too high for the screen
    void addButton(int index, const std::string& text, engine::Rect box, float unit, engine::Color face);
    int find(engine::Vec2 point) const;
    void listen();

    std::function<void(int)> pressed_;
    std::vector<Button> buttons_;
    int touched_ = -1;
};
