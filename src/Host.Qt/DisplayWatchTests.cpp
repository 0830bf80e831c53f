#include "Host.Qt/DisplayWatch.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Host
{

TEST(DisplayWatch, EndsAHangingProgramWhenTheDisplayIsLost)
{
    // Other tests may have started threads. A fork of this process would lack them and could hang, so the program runs
    // in a new process.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    int connection[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, connection), 0);
    const int program = connection[0];
    const int display = connection[1];
    {
        const DisplayWatch endedBefore(program); // This watch must end without an effect on the program.
    }
    EXPECT_EXIT(
        {
            const DisplayWatch watch(program);
            close(display);
            sleep(60); // The program hangs. If nothing ends it, the test fails after a minute.
        },
        testing::ExitedWithCode(EXIT_FAILURE), "");
    close(program);
    close(display);
}

}
