#include "Base/Hash.h"

#include "Base/Errors.h"
#include "Base/Format.h"

#include <openssl/evp.h>
#include <zlib.h>

namespace Base
{

namespace
{

std::string HexadecimalHash(std::string_view text, const EVP_MD* method)
{
    unsigned char bytes[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    if (!EVP_Digest(text.data(), text.size(), bytes, &size, method, /*engine=*/nullptr))
        throw InvalidOperationException("The system's library cannot calculate this hash.");

    constexpr char Digits[] = "0123456789abcdef";
    std::string digits;
    for (unsigned int i = 0; i < size; i++)
    {
        digits += Digits[bytes[i] >> 4];
        digits += Digits[bytes[i] & 15];
    }
    return digits;
}

}

std::string Sha1(std::string_view text) { return HexadecimalHash(text, EVP_sha1()); }

std::string Sha256(std::string_view text) { return HexadecimalHash(text, EVP_sha256()); }

std::string Crc32(std::string_view text)
{
    return Format("{0:X8}", crc32_z(0, reinterpret_cast<const Bytef*>(text.data()), text.size()));
}

}
