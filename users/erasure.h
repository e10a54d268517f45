#pragma once

#include <string>

// Deleting for good. Unlike signing out, it also takes what was waiting for the server.

void eraseChild(const std::string& userId);
void eraseAccount(); // the one that is signed in, with its children; signs off
