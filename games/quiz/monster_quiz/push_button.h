#pragma once

#include "games/quiz/monster_quiz/pictures.h"

namespace MonsterQuiz
{

// An answer that is given, or ticked, as soon as it is touched.
class PushButton : public Node
{
public:
    using Node::init;
    bool init(Node* normal, Node* checked);  // `checked` may be null
    void setMark(Node* mark, Vec2 position); // seen while it is checked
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
