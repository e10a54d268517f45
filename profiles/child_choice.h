#pragma once

#include <string>

class UserInfoCC;

// Books the time so far to the child before, and changes to the new one's font.
void makeChildCurrent(const std::string& userId);
void useCurrentChildsFont();
// A chooser's whole answer to a tap: the sound, the child, a school's timer, the way into play.
void playAsChild(const std::string& userId);

// When and where it played last: "Today · This device".
std::string getLastDeviceInfo(const UserInfoCC* child);
