#pragma once

#include <string>

// What the makers of the app set: addresses and the like, from "data/settings.tsv". ""
// when nothing is set under that name. An environment variable comes first:
// DAVADADE_API_ROOT for "api_root".
std::string getAppSetting(const std::string& name);
