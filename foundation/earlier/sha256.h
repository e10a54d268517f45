#pragma once

#include <cstdint>

#include "engine/services/digest.h" // sha256() of a whole text

struct evp_md_ctx_st;

// A digest of bytes that come in pieces.
class SHA256
{
public:
    static constexpr int kDigestSize = 32;

    SHA256();
    SHA256(const SHA256&) = delete;
    SHA256& operator=(const SHA256&) = delete;
    ~SHA256();

    void init(); // starts afresh
    void update(const void* data, size_t length);
    void final(uint8_t* digest);

private:
    evp_md_ctx_st* context_;
};
