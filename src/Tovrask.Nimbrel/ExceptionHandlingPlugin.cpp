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
    for (size_t open = stackTrace.find('('); open != stackTrace.npos; open = stackTrace.find('('))
    {
        const size_t close = stackTrace.find_first_of("()", open + 1);
        if (close == stackTrace.npos)
            break;

        if (open == 0 || stackTrace[close] == '(')
        {
            stackTrace.remove_prefix(open + 1); // A call has a name, and no brackets within its arguments.
            continue;
        }
        const std::string_view arguments = stackTrace.substr(open, close + 1 - open);
        calls.push_back(std::string(stackTrace.substr(0, open)) + ";" + std::string(arguments));
        stackTrace.remove_prefix(close + 1);
        if (stackTrace.starts_with(" (at ")) // the source file and the line
            stackTrace.remove_prefix(std::min(stackTrace.find(')'), stackTrace.size() - 1) + 1);
    }
    return calls;
}

}
