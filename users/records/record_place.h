#pragma once

#include <string>

// Where a file of children's records is read and written. One that can't be read may be whole at the next start. Until
// then it stays as it is, and what is won lies beside it; as soon as it can be read, both are put together.
std::string getPlaceToRead(const std::string& path);
std::string getPlaceToSave(const std::string& path);
