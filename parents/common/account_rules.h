#pragma once

#include <functional>

namespace engine
{
class Node;
}

namespace parents
{

// The signed-in address lies in the domain that the setting "developer_domain" names.
bool isDeveloperAccount();
void switchDebugMode(bool on); // and says so

// Signs out when the server has all that was played here. Else it asks first, as other devices lack those games until
// somebody signs in here again.
void signOutSafely(std::function<void()> signOut);

// An account needs data collection, so the switch stays on while one is signed in.
bool isDataCollectionOn();
// Explains it in a popup over the switch's screen, and gives what holds now.
bool switchDataCollection(engine::Node* toggle, bool on);

} // namespace parents
