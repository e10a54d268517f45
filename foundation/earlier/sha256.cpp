#include "foundation/earlier/sha256.h"

#include <openssl/evp.h>

SHA256::SHA256() : context_(EVP_MD_CTX_new())
{
    init();
}

SHA256::~SHA256()
{
    EVP_MD_CTX_free(context_);
}

void SHA256::init()
{
    EVP_DigestInit_ex(context_, EVP_sha256(), nullptr);
}

void SHA256::update(const void* data, size_t length)
{
    EVP_DigestUpdate(context_, data, length);
}

void SHA256::final(uint8_t* digest)
{
    EVP_DigestFinal_ex(context_, digest, nullptr);
}
