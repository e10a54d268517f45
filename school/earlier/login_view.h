#pragma once

#include "school/school_form_view.h"

namespace school
{

// Signs a teacher in from the earlier parents' area.
class LoginView : public SchoolFormView
{
public:
    static LoginView* create(Completion completion);
    bool init(Completion completion);
};

} // namespace school
