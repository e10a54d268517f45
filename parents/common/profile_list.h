#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"
#include "net/reply_guard.h"

class ProfileFolder;

// The children's cards, without their layout: choosing, adding and deleting a child.
class ProfileList : public Node
{
public:
    // Goes on when the server has told of the current child's other games, or has failed to.
    static void fetchGameStats(std::function<void()> next);

    void onExitTransitionDidStart() override;

    std::function<void()> refreshCallback; // the cards are out of date

protected:
    void addTrashButtons(Vec2 position, Vec2 point);
    void addFolder(ProfileFolder* folder, const std::string& userId, Vec2 middle);

    bool choose(const std::string& userId); // false while deleting
    void addProfile();

    bool logsEvents = false;
    ReplyGuard replies; // about the child that was chosen last

private:
    void setDeleteMode(bool on);
    void askToDelete(const std::string& userId);
    void deleteProfile(const std::string& userId);

    std::vector<ProfileFolder*> folders_;
    Node *trashButton_ = nullptr, *trashSelectedButton_ = nullptr;
    bool deleteMode_ = false;
};
