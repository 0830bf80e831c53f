#include "Base/Hash.h"

#include <gtest/gtest.h>

namespace Base
{

// The expected values are published with the algorithms. `sha1sum` and `sha256sum` give the same results.
TEST(Hash, ReturnsThePublishedHashes)
{
    EXPECT_EQ(Sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(Sha256(""), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
    EXPECT_EQ(Crc32("123456789"), "CBF43926");
}

}
