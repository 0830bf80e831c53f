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

// Any thread may log. When these functions return, all listeners have received the message.
void WriteLog(LogKind kind, std::string_view text);
void LogException(const std::exception_ptr& error);

// Calls the function for every message while this object exists. The function runs on the thread that logs, for one
// message at a time. Messages that a listener itself logs are written, but no listener receives them.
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

// Returns the call stack of the caller.
std::string CurrentStackTrace();

}
