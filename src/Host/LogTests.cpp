#include "Host/Log.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

#include <optional>
#include <thread>
#include <vector>

namespace Host
{

TEST(Log, ListenersHearMessagesOnTheThreadThatLogs)
{
    std::vector<std::string> heard;
    std::thread::id thread;
    const LogListener listener(
        [&](const LogMessage& message)
        {
            heard.push_back(std::to_string(static_cast<int>(message.kind)) + " " + message.text);
            thread = std::this_thread::get_id();
            WriteLog(LogKind::Warning, "A listener may log too.");
        });

    std::thread worker([] { WriteLog(LogKind::Log, "from a worker"); });
    const std::thread::id workerId = worker.get_id();
    worker.join();
    EXPECT_EQ(thread, workerId);

    LogException(std::make_exception_ptr(
        Base::IoException("no save", std::make_exception_ptr(Base::FormatException("damaged")))));
    EXPECT_EQ(
        heard, (std::vector<std::string>{"3 from a worker", "4 IoException: no save ---> FormatException: damaged"}));
}

TEST(Log, AListenerMayEndAnother)
{
    int calls = 0;
    std::optional<LogListener> second;
    const LogListener first([&](const LogMessage&) { second.reset(); });
    second.emplace([&](const LogMessage&) { ++calls; });

    WriteLog(LogKind::Log, "one");
    EXPECT_EQ(calls, 0);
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
    const std::string trace = Traced::Here(1, "", nullptr);
    EXPECT_NE(trace.find("Traced.Here (int, char const*, void *int)\n"), std::string::npos) << trace;
}

}
