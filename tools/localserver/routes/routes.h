#pragma once

#include <functional>
#include <map>

#include "tools/localserver/routes/exchange.h"

namespace localserver
{

// What answers each path, a file a family. A route that returns has succeeded.
using Routes = std::map<std::string, std::function<void(Exchange&)>>;

// The app's setting "deletion_pin" while it speaks to this server.
inline constexpr char kFixedDeletionPin[] = "135790";

inline void succeed(Exchange&) {}

Routes getAccountRoutes();
Routes getPhoneRoutes();
Routes getProviderRoutes();
Routes getChildRoutes();
Routes getHistoryRoutes();
Routes getPracticeRoutes();
Routes getSchoolRoutes();
Routes getServiceRoutes(); // they need no store

} // namespace localserver
