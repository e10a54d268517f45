#pragma once

#include "menus/titlebar.h"
#include "ui/popups/vesk_alert_view_cc.h"

// Above a practice: it counts the right answers, and asks before the child leaves.
class ChallengeTitlebar : public Titlebar
{
public:
    bool init() override;
    void update(float) override;

protected:
    void quitGame() override;

private:
    bool isAsking() const { return question_ && question_->getParent(); }
    void addDeveloperButtons();

    Ref<VeskAlertViewCC> question_;
};
