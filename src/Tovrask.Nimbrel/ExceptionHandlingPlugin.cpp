#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"

#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

namespace Tovrask::Nimbrel
{

using Native::AndroidInterface::AndroidPluginManager;

namespace
{

// Removes a text such as " (at Shop.cpp:12)" from the start.
void SkipSourceFile(std::string_view& stackTrace)
{
    if (!stackTrace.starts_with(" (at "))
        return;

    const size_t close = stackTrace.find(')');
    stackTrace.remove_prefix(close == stackTrace.npos ? stackTrace.size() : close + 1);
}

}

void ExceptionHandlingPlugin::DispatchException(const std::string& message, std::string_view stackTrace)
{
    AndroidPluginManager::Instance().ActivityCall(
        "reportNonFatalError", message, GetMatchSeparateStacktrace(stackTrace));
}

void ExceptionHandlingPlugin::DispatchFatalException(const std::string& message, std::string_view stackTrace)
{
    AndroidPluginManager::Instance().ActivityCall("dispatchException", message, GetMatchSeparateStacktrace(stackTrace));
}

// "Shop.Buy (int) (at Shop.cpp:12)" becomes "Shop.Buy ;(int)".
std::vector<std::string> ExceptionHandlingPlugin::GetMatchSeparateStacktrace(std::string_view stackTrace)
{
    std::vector<std::string> calls;
    for (size_t open = stackTrace.find('('); open != stackTrace.npos; open = stackTrace.find('('))
    {
        const size_t close = stackTrace.find_first_of("()", open + 1);
        if (close == stackTrace.npos)
            break;

        const bool hasName = open > 0;
        const bool hasInnerBracket = stackTrace[close] == '(';
        if (!hasName || hasInnerBracket)
        {
            stackTrace.remove_prefix(open + 1); // This bracket does not belong to a call.
            continue;
        }
        const std::string_view arguments = stackTrace.substr(open, close + 1 - open);
        calls.push_back(std::string(stackTrace.substr(0, open)) + ";" + std::string(arguments));
        stackTrace.remove_prefix(close + 1);
        SkipSourceFile(stackTrace);
    }
    return calls;
}

}
