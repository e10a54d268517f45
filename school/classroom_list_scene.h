#pragma once

#include <string>

#include "net/classroom_manager.h"
#include "net/reply_guard.h"
#include "school/school_list.h"

// On a device that classes share: chooses one of the classes, or the student who plays next.
class ClassroomListScene : public SchoolList
{
public:
    enum SceneType { Classrooms = 1, Students = 2 };

    static Scene* createScene(SceneType type);
    using SchoolList::init;
    bool init(SceneType type);
    void onExit() override;
    void backKeyPressed() override {}

private:
    void drawSelectClassroom();
    void drawSelectProfile();

    void openCurrentClass();
    void askForPin(const ClassroomManager::Classroom& classroom);
    void chooseStudent(const std::string& userId);

    ReplyGuard replies_;
};
