#pragma once

namespace localserver
{

class Store;

// Adds what no request can make, as tools/localserver/seed.json lists it: a school, and a
// family whose password has expired.
void plantSeed(Store& store);

} // namespace localserver
