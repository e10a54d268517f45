#pragma once

#include <string>

// What the makers of the app set: addresses and the like, from "data/settings.tsv". ""
// when nothing is set under that name.
std::string getAppSetting(const std::string& name);
