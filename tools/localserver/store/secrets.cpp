#include "tools/localserver/store/secrets.h"

#include <array>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <span>
#include <stdexcept>

namespace localserver
{

static constexpr size_t kIdBytes = 16, kKeyBytes = 32;
static constexpr uint64_t kCost = 1 << 14, kBlockSize = 8, kLanes = 1; // of scrypt

static std::string toHex(std::span<const unsigned char> bytes)
{
    constexpr char kDigits[] = "0123456789abcdef";
    std::string text;
    for (unsigned char byte : bytes) text += {kDigits[byte / 16], kDigits[byte % 16]};
    return text;
}

std::string makeId()
{
    std::array<unsigned char, kIdBytes> bytes;
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("there are no random numbers");
    return toHex(bytes);
}

// "salt:key"
static std::string hashWith(const std::string& password, const std::string& salt)
{
    std::array<unsigned char, kKeyBytes> key;
    if (EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()),
                       salt.size(), kCost, kBlockSize, kLanes, 0, key.data(), key.size()) != 1)
        throw std::runtime_error("can't hash a password");
    return salt + ":" + toHex(key);
}

std::string hashPassword(const std::string& password)
{
    return hashWith(password, makeId());
}

bool isPassword(const std::string& password, const std::string& hash)
{
    std::string tried = hashWith(password, hash.substr(0, hash.find(':')));
    return tried.size() == hash.size() && CRYPTO_memcmp(tried.data(), hash.data(), hash.size()) == 0;
}

} // namespace localserver
