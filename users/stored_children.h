#pragma once

#include <string>
#include <vector>

// The ids of all children who have a record on this device, whether the list names them or not.
std::vector<std::string> findStoredChildren();
