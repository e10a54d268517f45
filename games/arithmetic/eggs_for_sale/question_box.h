#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::RedoRozOred
{

// The customer's speech bubble with the number of eggs.
class QuestionBox : public Node
{
public:
    static QuestionBox* create(int eggCount) { return make<QuestionBox>(eggCount); }
    using Node::init;
    bool init(int eggCount);

    void pointUp(); // at the customer, who has risen past it
    void refuse();
    void thank();

private:
    Node *bubble_ = nullptr, *icon_ = nullptr;
    Label* number_ = nullptr;
};

} // namespace HalvoGameCommon::RedoRozOred
