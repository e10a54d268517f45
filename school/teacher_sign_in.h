#pragma once

#include <functional>
#include <string>

class VeskLayerModal;

namespace school
{

// Behind every form for a teacher's address and password. What is wrong with them, or what the
// server has against them, is told in an alert.
void signInTeacher(VeskLayerModal* modal, const std::string& email, const std::string& password,
                   std::function<void()> signedIn);

void openSignUpPage(); // in the browser

} // namespace school
