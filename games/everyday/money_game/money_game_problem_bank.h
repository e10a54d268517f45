#pragma once

#include "app/problem_bank.h"

namespace MoneyGame
{

// Hands the scene its currency's level list.
class MoneyGame_ProblemBank : public ProblemBank
{
public:
    enum GameType { chinese, us, korea, japan };

    explicit MoneyGame_ProblemBank(int type = us) : type_(type) {}
    Json::Value generateParameters(int level) override;

private:
    int type_;
};

} // namespace MoneyGame
