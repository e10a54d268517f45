#pragma once

#include "parents/common/profile_list.h"

// Below the account on the first tab: the children's cards, or what a teacher or a class has
// in their place.
class ParentsUserInfoView2 : public ProfileList
{
public:
    static ParentsUserInfoView2* create() { return make<ParentsUserInfoView2>(); }
    bool init() override;

private:
    void showPanel(Node* panel);
    void drawProfiles();
    void editProfile(const std::string& userId);
    void openReport(const std::string& userId);
};
