#include "Host.Qt/DisplayWatch.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Host
{

TEST(DisplayWatch, EndsAProgramThatHangsWhenItsDisplayIsGone)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    int ends[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, ends), 0);
    {
        const DisplayWatch endedBefore(ends[0]);
    }
    EXPECT_EXIT(
        {
            const DisplayWatch watch(ends[0]);
            close(ends[1]);
            pause();
        },
        testing::ExitedWithCode(EXIT_FAILURE), "");
    close(ends[0]);
    close(ends[1]);
}

}
