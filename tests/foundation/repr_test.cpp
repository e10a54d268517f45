/*
 * Checks the readable form of values, which names the type and nests the parts, and the SHA-256
 * digest, fed in pieces and in one call.
 */
#include "foundation/repr.h"

#include <gtest/gtest.h>

#include "foundation/earlier/sha256.h"

using veskschool::repr;

TEST(ReprTest, NamesTypesAndParts)
{
    EXPECT_EQ(repr(true), "bool(true)");
    // A literal decays to a pointer, which C++ would sooner turn into a bool than into a
    // std::string.
    EXPECT_EQ(repr("true"), "std::string(true)");
    EXPECT_EQ(repr(Size(2048, 1536)), "engine::Size(width: 2048, height: 1536)");
    EXPECT_EQ(repr(Rect(0.5f, 1, 2, 3)),
              "engine::Rect(origin: engine::Vec2(x: 0.5, y: 1), size: engine::Size(width: 2, height: 3))");
    EXPECT_EQ(repr(Color(255, 0, 128)), "engine::Color(r: 255, g: 0, b: 128, a: 255)");
}

TEST(SHA256Test, DigestsInPieces)
{
    SHA256 digest;
    uint8_t bytes[SHA256::kDigestSize];
    // The second round shows that init() makes a finished object usable again.
    for (int round = 0; round < 2; ++round) {
        digest.init();
        digest.update("ab", 2);
        digest.update("c", 1);
        digest.final(bytes);
        EXPECT_EQ(bytes[0], 0xba); // ba7816bf... of "abc"
        EXPECT_EQ(bytes[31], 0xad);
    }
    EXPECT_EQ(sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}
