#pragma once

#include <string>
#include <vector>

class UserInfoCC;

// Those who can be chosen to play: on a school's device only its own.
std::vector<UserInfoCC*> getChildrenToChoose();
// Whoever plays here. A school's device has nobody before one was chosen.
bool isChosen(const UserInfoCC* child);

// Books the time so far to the child before, and changes to the new one's font.
void makeChildCurrent(const std::string& userId);
void useCurrentChildsFont();
// A chooser's whole answer to a tap: the sound, the child, a school's timer, the way into play.
void playAsChild(const std::string& userId);

// When and where it played last: "Today · This device".
std::string getLastDeviceInfo(const UserInfoCC* child);
