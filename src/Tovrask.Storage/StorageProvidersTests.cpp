#include "Tovrask.Storage/StorageProviders.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Tovrask::Storage
{

// The expected texts were made with the openssl program. If the encryption changes, players lose access to their saves.
TEST(StringEncoder, EncryptsAsItAlwaysDid)
{
    const StringEncoder encoder("short", "a vector of more than sixteen bytes");
    const std::pair<const char*, const char*> cases[] = {
        {"", "Ud/usBfVnUwwN/f+PqI9Mw=="},
        {R"({"u":null})", "ywVG3utlxdsIW15Gpndf4w=="},
        {"exactly 16 bytes", "psJQCfMDVqnbhIoa0szRbioBocV2ejT9RiiP3S+lhzI="}, // the size of a block
        {"Grüße aus Nürnberg", "MklqXvvZe0GxkA+0aj6K1K3JMAgKpZ0E01BDa89sou8="},
    };
    for (const auto& [text, encrypted] : cases)
    {
        EXPECT_EQ(encoder.Encode(text), encrypted);
        EXPECT_EQ(encoder.Decode(encrypted), text);
    }
}

TEST(StringEncoder, RefusesDamagedTexts)
{
    const StringEncoder encoder("key", "vector");
    const std::string whole = encoder.Encode("a text of more than one block");
    const std::pair<const char*, std::string> cases[] = {
        {"nothing", ""},
        {"no Base64", "{\"u\":null}"},
        {"cut between blocks", whole.substr(0, 22) + "=="}, // the first 16 bytes
        {"cut within a block", whole.substr(0, 20)},
        {"encrypted with another key", StringEncoder("other", "vector").Encode("a text")},
    };
    for (const auto& [reason, damaged] : cases)
        EXPECT_THROW(encoder.Decode(damaged), FormatException) << reason;
}

}
