#include "net/classroom_manager.h"

ClassroomManager* ClassroomManager::getInstance()
{
    static ClassroomManager manager;
    return &manager;
}

// No class can sign in yet.
void ClassroomManager::setCurrentClassroomCode(const std::string&, const std::string&) {}
void ClassroomManager::syncProfile(const Json::Value&) {}
