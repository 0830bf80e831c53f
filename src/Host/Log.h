#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace Host
{

enum class LogKind
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
};

struct LogMessage
{
    LogKind kind;
    std::string text;
    std::string stackTrace; // of errors, asserts and exceptions: "Class.Method (arguments)", innermost first
};

// Any thread may log. The listeners have heard the message when these return.
void WriteLog(LogKind kind, std::string_view text);
void LogException(const std::exception_ptr& error);

// Hears every message while it lives, on the thread that logs, one message at a time.
// What a listener logs itself is written but not heard.
class [[nodiscard]] LogListener
{
public:
    using Function = std::function<void(const LogMessage&)>;

    explicit LogListener(Function function);
    ~LogListener(); // Waits until no other thread is in the function.
    LogListener(const LogListener&) = delete;
    LogListener& operator=(const LogListener&) = delete;

private:
    std::shared_ptr<Function> function;
};

// The calls that led here.
std::string CurrentStackTrace();

}
