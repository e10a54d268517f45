#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"
#include "net/classroom_manager.h"

// A drop-down list of a school's classes. It stays shut until it has been given some.
class ClassSelector : public Node
{
public:
    static ClassSelector* create(bool large, float width);
    bool init(bool large, float width);

    void setClasses(const std::vector<ClassroomManager::Classroom>& classes); // chooses the first
    const std::string& getClassCode() const { return classCode_; }

private:
    struct Measures;
    const Measures& getMeasures() const;

    void addArrow(Node* box, const std::string& direction);
    void showName(const std::string& name, Color color);
    void choose(const ClassroomManager::Classroom& classroom);
    void setOpen(bool open);

    bool large_ = false;
    Node *closed_ = nullptr, *panel_ = nullptr, *list_ = nullptr, *name_ = nullptr;
    std::string classCode_;
};
