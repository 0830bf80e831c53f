#pragma once

#include <cstdint>
#include <exception>
#include <functional>
#include <iterator>
#include <memory>
#include <source_location>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace Base
{

// The base of our own errors: a message, and the error that caused this one.
class Exception : public std::exception
{
public:
    explicit Exception(std::string message = {}, std::exception_ptr inner = nullptr);

    const char* what() const noexcept override { return message.c_str(); }
    const std::string& Message() const { return message; }
    const std::exception_ptr& Inner() const { return inner; }

private:
    std::string message;
    std::exception_ptr inner;
};

// clang-format off
struct CanceledException : Exception { using Exception::Exception; };
struct DivideByZeroException : Exception { using Exception::Exception; };
struct FormatException : Exception { using Exception::Exception; };
struct InvalidCastException : Exception { using Exception::Exception; };
struct InvalidOperationException : Exception { using Exception::Exception; };
struct IoException : Exception { using Exception::Exception; };
struct KeyNotFoundException : Exception { using Exception::Exception; };
struct NotImplementedException : Exception { using Exception::Exception; };
struct NotSupportedException : Exception { using Exception::Exception; };
struct NullReferenceException : Exception { using Exception::Exception; };
struct OverflowException : Exception { using Exception::Exception; };
struct TimeoutException : Exception { using Exception::Exception; };
// clang-format on

class ArgumentException : public Exception
{
public:
    explicit ArgumentException(
        std::string message = {}, std::string parameter = {}, std::exception_ptr inner = nullptr);

    const std::string& Parameter() const { return parameter; }

private:
    std::string parameter;
};

struct ArgumentNullException : ArgumentException
{
    explicit ArgumentNullException(std::string parameter, std::string message = "A value is missing.");
};

struct ArgumentOutOfRangeException : ArgumentException
{
    explicit ArgumentOutOfRangeException(std::string parameter, std::string message = "The value is out of range.");
};

// Returns an error with its causes, such as "FormatException: bad save ---> IoException: disk full".
std::string Describe(const std::exception_ptr& error);
std::string Describe(const std::exception& error);

// The name of a class without its namespace: NameOf(typeid(*attack)) is "MeleeAttack".
std::string NameOf(const std::type_info& type);

// Report is for errors that nobody can handle. Any thread may call it, and the reporter runs in that thread.
// A CanceledException is ignored, because the cancellation was intended.
using Reporter = std::function<void(const std::exception_ptr&)>;
void Report(const std::exception_ptr& error) noexcept;
// Returns the previous reporter. Without a reporter, errors are written to stderr.
Reporter SetReporter(Reporter reporter);

// Runs a function and reports its error, if any. Used for slots, posted calls, and steps whose failure must not stop
// the next steps.
template<class Function>
void Guard(Function&& function) noexcept
{
    try
    {
        std::forward<Function>(function)();
    }
    catch (...)
    {
        Report(std::current_exception());
    }
}

// Collects the errors of steps that must all run. Rethrow throws the first error at the end. Further errors are
// reported.
class FirstError
{
public:
    // Runs the function. If the function throws, the error is collected.
    template<class Function>
    void Try(Function&& function) noexcept
    {
        try
        {
            std::forward<Function>(function)();
        }
        catch (...)
        {
            Add(std::current_exception());
        }
    }

    void Add(std::exception_ptr error) noexcept;
    void Rethrow() const; // Does nothing without an error.

private:
    std::exception_ptr first;
};

// Calls every listener even if one throws, then throws the first error.
// Uses a copy of the list, so listeners may change the list. All listeners must exist until RunAll returns. If they may
// be destroyed earlier, use an Event.
template<class Listeners, class Call>
void RunAll(const Listeners listeners, Call&& call)
{
    FirstError errors;
    for (const auto& listener : listeners)
        errors.Try([&] { call(listener); });

    errors.Rethrow();
}

// Runs its function at the end of a block, even if a return or an exception ends the block. The function must not
// throw.
template<class Function>
class [[nodiscard]] Finally
{
public:
    explicit Finally(Function function) : function(std::move(function)) {}
    ~Finally() { function(); }
    Finally(const Finally&) = delete;
    Finally& operator=(const Finally&) = delete;

private:
    Function function;
};

namespace Details
{

[[noreturn]] void ThrowNull(const std::type_info& type, const std::source_location& place);
[[noreturn]] void ThrowCast(const std::type_info& from, const std::type_info& to, const std::source_location& place);
[[noreturn]] void ThrowIndex(int64_t index, size_t size, const std::source_location& place);

template<class From, class To>
using CopyConst = std::conditional_t<std::is_const_v<From>, const To, To>;

}

// Returns the object that a pointer (raw, smart, Ref) or an optional holds. If there is none, this throws instead of
// crashing.
template<class Pointer>
decltype(auto) Need(Pointer&& pointer, const std::source_location& place = std::source_location::current())
{
    if (!pointer)
        Details::ThrowNull(typeid(decltype(*pointer)), place);

    return *pointer;
}

// Casts a pointer to a derived class. Throws if the object is of another class. Null stays null.
template<class To, class From>
Details::CopyConst<From, To>* As(From* object, const std::source_location& place = std::source_location::current())
{
    const auto result = dynamic_cast<Details::CopyConst<From, To>*>(object);
    if (object && !result)
        Details::ThrowCast(typeid(*object), typeid(To), place);

    return result;
}

template<class To, class From>
std::shared_ptr<Details::CopyConst<From, To>> As(
    const std::shared_ptr<From>& object, const std::source_location& place = std::source_location::current())
{
    return {object, As<To>(object.get(), place)};
}

template<class List, class Index>
decltype(auto) At(List&& list, Index index, const std::source_location& place = std::source_location::current())
{
    // The cast turns a negative index into a huge one, so this check finds it, too.
    if (static_cast<uint64_t>(index) >= std::size(list))
        Details::ThrowIndex(static_cast<int64_t>(index), std::size(list), place);

    return list[static_cast<size_t>(index)];
}

// Drops the fraction. Returns the smallest integer if the value is not a number or does not fit.
constexpr int32_t ToInt32(double value)
{
    const bool fits = value > -2147483649.0 && value < 2147483648.0;
    return fits ? static_cast<int32_t>(value) : INT32_MIN;
}

// Rounds to the nearest whole number. Halves are rounded to the nearest even number.
float RoundEven(float value);
double RoundEven(double value);

}
