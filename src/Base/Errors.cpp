#include "Base/Errors.h"

#include "Base/ReportOnce.h"

#include <cxxabi.h>

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <set>

namespace Base
{

namespace
{

std::mutex reporterMutex;
Reporter currentReporter;
std::set<std::string> reportedOnce; // the errors that ReportOnce has passed to the current reporter

bool IsCanceled(const std::exception_ptr& error)
{
    try
    {
        std::rethrow_exception(error);
    }
    catch (const CanceledException&)
    {
        return true;
    }
    catch (...)
    {
        return false;
    }
}

// Returns " at Player.cpp:12", or an empty text if the place is unknown. Operators such as -> have no parameter for the
// place.
std::string PlaceText(const std::source_location& place)
{
    if (place.line() == 0)
        return {};

    const std::string file = place.file_name();
    return " at " + file.substr(file.rfind('/') + 1) + ":" + std::to_string(place.line());
}

}

Exception::Exception(std::string message, std::exception_ptr inner)
    : message(std::move(message)), inner(std::move(inner))
{
}

ArgumentException::ArgumentException(std::string message, std::string parameter, std::exception_ptr inner)
    : Exception(std::move(message), std::move(inner)), parameter(std::move(parameter))
{
}

ArgumentNullException::ArgumentNullException(std::string parameter, std::string message)
    : ArgumentException(std::move(message), std::move(parameter))
{
}

ArgumentOutOfRangeException::ArgumentOutOfRangeException(std::string parameter, std::string message)
    : ArgumentException(std::move(message), std::move(parameter))
{
}

std::string Describe(const std::exception& error)
{
    std::string text = NameOf(typeid(error));
    if (*error.what())
        text.append(": ").append(error.what());

    if (const auto argument = dynamic_cast<const ArgumentException*>(&error);
        argument && !argument->Parameter().empty())
        text.append(" (parameter '").append(argument->Parameter()).append("')");

    if (const auto own = dynamic_cast<const Exception*>(&error); own && own->Inner())
        text.append(" ---> ").append(Describe(own->Inner()));

    return text;
}

std::string Describe(const std::exception_ptr& error)
{
    if (!error)
        return "no error";

    try
    {
        std::rethrow_exception(error);
    }
    catch (const std::exception& exception)
    {
        return Describe(exception);
    }
    catch (...)
    {
        return "an error of unknown type";
    }
}

std::string NameOf(const std::type_info& type)
{
    const std::unique_ptr<char, decltype(&std::free)> readable(
        abi::__cxa_demangle(type.name(), /*buffer=*/nullptr, /*length=*/nullptr, /*status=*/nullptr), &std::free);
    const std::string name = readable ? readable.get() : type.name();
    // Removes the namespaces. The search begins before '<', because template arguments may have namespaces, too.
    const auto colon = name.rfind("::", name.find('<'));
    return colon == std::string::npos ? name : name.substr(colon + 2);
}

void Report(const std::exception_ptr& error) noexcept
{
    if (IsCanceled(error))
        return; // The cancellation was intended.

    try
    {
        Reporter reporter;
        {
            const std::lock_guard lock(reporterMutex);
            reporter = currentReporter;
        }
        if (reporter)
            return reporter(error);
    }
    catch (...)
    {
        std::fprintf(stderr, "An error could not be reported: %s\n", Describe(std::current_exception()).c_str());
    }
    // There is no reporter, or it has failed.
    std::fprintf(stderr, "Error: %s\n", Describe(error).c_str());
}

void ReportOnce(const std::exception_ptr& error)
{
    bool isNew = false;
    {
        const std::lock_guard lock(reporterMutex);
        isNew = reportedOnce.insert(Describe(error)).second;
    }
    if (isNew)
        Report(error);
}

Reporter SetReporter(Reporter reporter)
{
    const std::lock_guard lock(reporterMutex);
    reportedOnce.clear();
    return std::exchange(currentReporter, std::move(reporter));
}

void FirstError::Add(std::exception_ptr error) noexcept
{
    if (first)
        Report(error); // Rethrow can only throw a single error.
    else
        first = std::move(error);
}

void FirstError::Rethrow() const
{
    if (first)
        std::rethrow_exception(first);
}

float RoundEven(float value) { return std::nearbyint(value); }

double RoundEven(double value) { return std::nearbyint(value); }

namespace Details
{

void ThrowNull(const std::type_info& type, const std::source_location& place)
{
    throw NullReferenceException("No " + NameOf(type) + PlaceText(place) + ".");
}

void ThrowCast(const std::type_info& from, const std::type_info& to, const std::source_location& place)
{
    throw InvalidCastException("This " + NameOf(from) + " is no " + NameOf(to) + PlaceText(place) + ".");
}

void ThrowIndex(int64_t index, size_t size, const std::source_location& place)
{
    throw ArgumentOutOfRangeException(
        "index", "Index " + std::to_string(index) + " of " + std::to_string(size) + PlaceText(place) + ".");
}

}

}
