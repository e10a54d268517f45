#pragma once

#include "school/school_form_view.h"

// Enters a teacher on a school's device, once the server has accepted the password. The first
// one is the device's own account. It doesn't close by itself.
class RegisterCartView : public SchoolFormView
{
public:
    static RegisterCartView* create(Completion completion);
    bool init(Completion completion);

private:
    void submit(const std::string& name, const std::string& email, const std::string& password);
};
