#pragma once

#include <string>
#include <vector>

#include "net/classroom_manager.h"
#include "net/reply_guard.h"
#include "profiles/profile_chooser.h"

// On a device that classes share: chooses one of the classes, or the student who plays next.
class ClassroomListScene : public ProfileChooser
{
public:
    enum SceneType { Classrooms = 1, Students = 2 };

    static Scene* createScene(SceneType type);
    using ProfileChooser::init;
    bool init(SceneType type);
    void onExit() override;
    void backKeyPressed() override {}

private:
    struct Measures;
    const Measures& getMeasures() const;

    void drawFrame();
    void drawSelectClassroom();
    void drawSelectProfile();
    Node* createHeading(const std::string& text) const;
    void addGrid(Node* heading, const std::vector<Node*>& buttons);

    void openCurrentClass();
    void askForPin(const ClassroomManager::Classroom& classroom);
    void chooseStudent(const std::string& userId);

    bool wide_ = false;
    float margin_ = 0, columnWidth_ = 0;
    ReplyGuard replies_;
};
