#pragma once

#include <string>
#include <vector>

// For developers: the levels that the daily plan or a mission asks for and the catalogue lacks,
// as "Counting_12". The tables are given as their files' texts.
std::vector<std::string> findMissingLevels(const std::string& gameInfo, const std::string& daily,
                                           const std::string& missions);

// Names those of the app's own tables in an alert, if there are any.
void checkGame();
