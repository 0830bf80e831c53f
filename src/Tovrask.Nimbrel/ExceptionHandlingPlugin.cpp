#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"

#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

namespace Tovrask::Nimbrel
{

using Native::AndroidInterface::AndroidPluginManager;

void ExceptionHandlingPlugin::DispatchException(const std::string& message, std::string_view stackTrace)
{
    AndroidPluginManager::Instance().ActivityCall(
        "reportNonFatalError", message, GetMatchSeparateStacktrace(stackTrace));
}

void ExceptionHandlingPlugin::DispatchFatalException(const std::string& message, std::string_view stackTrace)
{
    AndroidPluginManager::Instance().ActivityCall("dispatchException", message, GetMatchSeparateStacktrace(stackTrace));
}

std::vector<std::string> ExceptionHandlingPlugin::GetMatchSeparateStacktrace(std::string_view stackTrace)
{
    std::vector<std::string> calls;
    while (true)
    {
        // Looks for a method's name and its arguments in brackets. The arguments must not contain other brackets.
        const size_t open = stackTrace.find('(');
        const size_t close = stackTrace.find_first_of("()", open + 1);
        if (open == stackTrace.npos || close == stackTrace.npos)
            return calls;

        const std::string_view method = stackTrace.substr(0, open);
        const std::string_view arguments = stackTrace.substr(open, close + 1 - open);
        const bool isCall = !method.empty() && arguments.ends_with(')');
        stackTrace.remove_prefix(isCall ? close + 1 : open + 1);
        if (!isCall)
            continue;

        calls.push_back(std::string(method) + ";" + std::string(arguments));
        if (stackTrace.starts_with(" (at "))
            stackTrace.remove_prefix(std::min(stackTrace.find(')'), stackTrace.size() - 1) + 1);
    }
}

}
