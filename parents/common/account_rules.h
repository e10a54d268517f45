#pragma once

namespace parents
{

// The signed-in address lies in the domain that the setting "developer_domain" names.
bool isDeveloperAccount();
void switchDebugMode(bool on); // and says so

// An account needs data collection, so the switch stays on while one is signed in.
bool isDataCollectionOn();
bool switchDataCollection(bool on); // explains it in a popup, and gives what holds now

} // namespace parents
