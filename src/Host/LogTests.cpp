#include "Host/Log.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

#include <optional>
#include <thread>

namespace Host
{

TEST(Log, ListenersRunOnTheThreadThatLogs)
{
    std::optional<LogMessage> received;
    std::thread::id thread;
    const LogListener listener(
        [&](const LogMessage& message)
        {
            received = message;
            thread = std::this_thread::get_id();
        });

    std::thread worker([] { WriteLog(LogKind::Log, "from a worker"); });
    const std::thread::id workerId = worker.get_id();
    worker.join();
    ASSERT_TRUE(received);
    EXPECT_EQ(received->kind, LogKind::Log);
    EXPECT_EQ(received->text, "from a worker");
    EXPECT_EQ(thread, workerId);
}

TEST(Log, AnExceptionIsLoggedWithItsCause)
{
    std::optional<LogMessage> received;
    const LogListener listener([&](const LogMessage& message) { received = message; });
    LogException(std::make_exception_ptr(
        Base::IoException("no save", std::make_exception_ptr(Base::FormatException("damaged")))));
    ASSERT_TRUE(received);
    EXPECT_EQ(received->kind, LogKind::Exception);
    EXPECT_EQ(received->text, "IoException: no save ---> FormatException: damaged");
}

TEST(Log, NoListenerReceivesMessagesOfListeners)
{
    int calls = 0;
    const LogListener writing(
        [&](const LogMessage&)
        {
            ++calls;
            WriteLog(LogKind::Warning, "from a listener");
        });
    const LogListener other([&](const LogMessage&) { ++calls; });
    WriteLog(LogKind::Log, "from the game");
    EXPECT_EQ(calls, 2) << "Both listeners receive only the message from the game.";
}

TEST(Log, AListenerMayEndAnother)
{
    int callsOfSecond = 0;
    std::optional<LogListener> second;
    const LogListener first([&](const LogMessage&) { second.reset(); });
    second.emplace([&](const LogMessage&) { ++callsOfSecond; });

    WriteLog(LogKind::Log, "message");
    EXPECT_EQ(callsOfSecond, 0) << "The first listener has ended the second one before its turn.";
}

struct Traced
{
    [[gnu::noinline]] static std::string Here(int, const char*, void (*)(int))
    {
        std::string trace = CurrentStackTrace();
        trace += "end";
        return trace;
    }
};

TEST(Log, StackTracesNameClassMethodAndArguments)
{
    const std::string trace = Traced::Here(1, "", nullptr); // The last argument is a function: void (*)(int).
    EXPECT_NE(trace.find("Traced.Here (int, char const*, void *int)\n"), std::string::npos)
        << "Only the brackets around the argument list are kept: " << trace;
}

}
