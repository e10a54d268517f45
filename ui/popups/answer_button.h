#pragma once

#include <functional>
#include <string>

class VeskShiftButtonCC;

// A button under a question. The main one of several is yellow.
VeskShiftButtonCC* createAnswerButton(const std::string& title, bool isMain, std::function<void()> pressed);
