#include "engine/services/digest.h"

#include <openssl/evp.h>

namespace engine
{

static std::string digest(std::string_view bytes, const EVP_MD* kind)
{
    unsigned char result[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    EVP_Digest(bytes.data(), bytes.size(), result, &length, kind, nullptr);
    std::string digits;
    for (unsigned i = 0; i < length; ++i) {
        digits += "0123456789abcdef"[result[i] >> 4];
        digits += "0123456789abcdef"[result[i] & 15];
    }
    return digits;
}

std::string md5(std::string_view bytes)
{
    return digest(bytes, EVP_md5());
}

std::string sha256(std::string_view bytes)
{
    return digest(bytes, EVP_sha256());
}

} // namespace engine
