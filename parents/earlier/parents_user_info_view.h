#pragma once

#include "parents/common/profile_list.h"

// The children's cards of the earlier parents' area.
class ParentsUserInfoView : public ProfileList
{
public:
    static ParentsUserInfoView* create() { return make<ParentsUserInfoView>(); }
    bool init() override;

private:
    void openReport(const std::string& userId);
};

// The card that they lie on. A teacher's texts have the same one.
void addEarlierPanel(Node* view, Size size, const std::string& titleKey);
