#include "Base/Unicode.h"
#include "Host/Log.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <unwind.h>

#include <cstdlib>
#include <map>
#include <mutex>

namespace Host
{

namespace
{

constexpr size_t MostCalls = 64;

std::string Demangle(const char* symbol)
{
    const std::unique_ptr<char, decltype(&std::free)> text(
        abi::__cxa_demangle(symbol, /*buffer=*/nullptr, /*length=*/nullptr, /*status=*/nullptr), &std::free);
    return text ? text.get() : symbol;
}

// "void Logic::Tickets::Refill" becomes "Tickets.Refill".
std::string ShortName(std::string name)
{
    name.erase(0, name.rfind(' ') + 1);
    if (const size_t method = name.rfind("::"); method != std::string::npos)
        name.replace(method, 2, ".");
    if (const size_t type = name.rfind("::"); type != std::string::npos)
        name.erase(0, type + 2);
    return name;
}

// "void Logic::Tickets::Refill<int>(int, bool) const" becomes "Tickets.Refill (int, bool)".
std::string Readable(std::string signature)
{
    Base::ReplaceAll(signature, "(anonymous namespace)::", "");
    Base::ReplaceAll(signature, "[abi:cxx11]", "");

    std::string name; // everything before the argument list, without the arguments of templates
    size_t argumentsStart = 0;
    int openTemplates = 0;
    for (; argumentsStart < signature.size(); ++argumentsStart)
    {
        const char letter = signature[argumentsStart];
        if (letter == '(' && openTemplates == 0)
            break;

        if (letter == '<')
            ++openTemplates;
        else if (letter == '>')
            --openTemplates;
        else if (openTemplates == 0)
            name += letter;
    }

    // Removes the brackets inside the argument list, because crash reporters look for the first closing bracket.
    std::string arguments = signature.substr(argumentsStart, signature.rfind(')') - argumentsStart);
    std::erase_if(arguments, [](char letter) { return letter == '(' || letter == ')'; });
    return ShortName(std::move(name)) + " (" + arguments + ")";
}

// Returns an empty text if the function has no name. Results are cached, because a search takes half a millisecond and
// the same errors occur again.
std::string FunctionAt(void* address)
{
    static std::mutex mutex;
    static std::map<void*, std::string> cache;

    const std::lock_guard lock(mutex);
    const auto [entry, isNew] = cache.try_emplace(address);
    std::string& function = entry->second;
    Dl_info symbol{};
    if (isNew && dladdr(address, &symbol) != 0 && symbol.dli_sname)
        function = Readable(Demangle(symbol.dli_sname));
    return function;
}

_Unwind_Reason_Code AddCall(_Unwind_Context* call, void* list)
{
    auto& calls = *static_cast<std::vector<void*>*>(list);
    calls.push_back(reinterpret_cast<void*>(_Unwind_GetIP(call)));
    return calls.size() < MostCalls ? _URC_NO_REASON : _URC_END_OF_STACK;
}

}

std::string CurrentStackTrace()
{
    std::vector<void*> calls;
    // Does not use backtrace(), because Android has this function only since version 13.
    _Unwind_Backtrace(AddCall, &calls);

    std::string text;
    for (size_t i = 1; i < calls.size(); ++i) // calls[0] is this function.
    {
        if (const std::string function = FunctionAt(calls[i]); !function.empty())
            text += function + '\n';
    }
    return text;
}

}
