#include "Tovrask.Storage/StringEncoder.h"

#include "Base/Errors.h"

#include <openssl/evp.h>

#include <algorithm>
#include <memory>

namespace Tovrask::Storage
{

namespace
{

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

constexpr size_t BlockSize = 16;

constexpr int Decrypt = 0; // OpenSSL expects these two numbers.
constexpr int Encrypt = 1;

const unsigned char* Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

// Returns false if OpenSSL fails, for example for some damaged texts.
bool TryRun(
    int direction, const unsigned char* key, const unsigned char* vector, std::string_view from, std::string& to)
{
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    to.resize(from.size() + BlockSize);
    int size = 0;
    int rest = 0;
    if (!EVP_CipherInit_ex(context.get(), EVP_aes_128_cbc(), /*engine=*/nullptr, key, vector, direction) ||
        !EVP_CipherUpdate(context.get(), Bytes(to), &size, Bytes(from), static_cast<int>(from.size())) ||
        !EVP_CipherFinal_ex(context.get(), Bytes(to) + size, &rest))
        return false;

    to.resize(static_cast<size_t>(size + rest));
    return true;
}

std::string ToBase64(std::string_view bytes)
{
    const size_t blockCount = (bytes.size() + 2) / 3; // The last block may have fewer than three bytes.
    const size_t length = 4 * blockCount;
    std::string text(length + 1, '\0'); // EVP_EncodeBlock adds a terminating zero.
    EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()));
    text.resize(length);
    return text;
}

std::string FromBase64(std::string_view text)
{
    std::string bytes(text.size(), '\0'); // large enough, because the content is shorter than its Base64 text
    const int size = EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size()));
    if (size < 0)
        throw FormatException("The stored text is damaged: it is no Base64.");

    // OpenSSL counts the padding as content.
    size_t padding = 0;
    if (text.ends_with("=="))
        padding = 2;
    else if (text.ends_with('='))
        padding = 1;
    bytes.resize(static_cast<size_t>(size) - padding);
    return bytes;
}

}

StringEncoder::StringEncoder(std::string_view passwordText, std::string_view vectorText)
{
    // A longer text is cut. If a text is shorter, the other bytes of its key stay 0.
    std::ranges::copy(passwordText.substr(0, passwordKey.size()), passwordKey.begin());
    std::ranges::copy(vectorText.substr(0, vectorKey.size()), vectorKey.begin());
}

std::string StringEncoder::Encode(std::string_view text) const
{
    std::string encrypted;
    if (!TryRun(Encrypt, passwordKey.data(), vectorKey.data(), text, encrypted))
        throw InvalidOperationException("The system's library cannot encrypt.");
    return ToBase64(encrypted);
}

std::string StringEncoder::Decode(std::string_view encoded) const
{
    std::string text;
    if (!TryRun(Decrypt, passwordKey.data(), vectorKey.data(), FromBase64(encoded), text))
        throw FormatException("The stored text is damaged, or was encrypted with another key.");
    return text;
}

}
