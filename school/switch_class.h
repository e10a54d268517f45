#pragma once

#include "net/classroom_manager.h"
#include "ui/popups/general_popup_v2.h"

class VeskEditBox;

// Signs another class in, when its PIN is right.
class SwitchClass : public GeneralPopupV2
{
public:
    static SwitchClass* create(const ClassroomManager::Classroom& classroom, std::function<void()> switched);
    bool init(const ClassroomManager::Classroom& classroom, std::function<void()> switched);

private:
    void addForm();
    void enter();
    void loadProfiles(const std::string& accountId);

    ClassroomManager::Classroom classroom_;
    VeskEditBox* pinEditBox_ = nullptr;
    bool waiting_ = false; // for the server
};
