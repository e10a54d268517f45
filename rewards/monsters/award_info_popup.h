#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

namespace engine
{
class Skeleton;
}

namespace Monster
{

struct AwardKind;

// An award, what it is for and when it was earned. Once it has been opened it isn't new any more.
class AwardInfoPopup : public VeskPopupViewCC
{
protected:
    bool initPanel(Node* parent, const AwardKind& kind, bool earned, Color earnedColor);
    Node* addStage(float y); // 480 x 480, for the award and its effects
    void addDescription(const std::string& text, float y);
    void addDate(const std::string& text, float y);

    bool earned_ = false;

private:
    void pressClose();
};

class BadgeInfoPopup : public AwardInfoPopup
{
public:
    static VeskPopupViewCC* create(Node* parent, const std::string& name); // null: there is no such badge
    bool init(Node* parent, const std::string& name);
    static Skeleton* createBadge(const std::string& name);

private:
    void createTrophyBadge(const std::string& name);
    void addProgress(const std::string& name);
};

class ThinkingTrophyInfoPopup : public AwardInfoPopup
{
public:
    static VeskPopupViewCC* create(Node* parent, const std::string& name); // null: there is no such trophy
    bool init(Node* parent, const std::string& name);
    static Skeleton* createTrophy(const std::string& skeleton, const std::string& name);

private:
    void createTrophyBadge(const std::string& name);
};

} // namespace Monster
