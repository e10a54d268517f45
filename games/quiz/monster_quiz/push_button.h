#pragma once

#include "games/quiz/monster_quiz/pictures.h"

namespace MonsterQuiz
{

// An answer that is given, or ticked, as soon as it is touched.
class PushButton : public Node
{
public:
    using Node::init;
    bool init(Node* normal, Node* checked, const std::string& mark = ""); // `checked` may be null
    void show(Node* node, Vec2 offset = {}) { place(face_, node, offset); }
    void setChecked(bool checked);
    bool isChecked() const { return isChecked_; }

    std::string value;
    std::function<void()> onPush;

private:
    Node *normal_ = nullptr, *checked_ = nullptr, *face_ = nullptr, *mark_ = nullptr;
    bool isChecked_ = false;
};

} // namespace MonsterQuiz
