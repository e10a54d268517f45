#pragma once

#include "parents/common/profile_folder.h"

// A child's name card, or the empty one that adds a child.
class ParentsUserInfoFolder2 : public ProfileFolder
{
public:
    static constexpr Size folderSize{552, 301};

    static ParentsUserInfoFolder2* create(const std::string& name, int level, int percent, bool synced);
    static ParentsUserInfoFolder2* createEmpty();
    bool init() override;

    std::function<void()> profileCallback, reportCallback;

private:
    void drawChild(const std::string& name, int level, int percent, bool synced);
    void addCourseButton(int level);
    void addReportButton();

    bool reportReady_ = true;
};
