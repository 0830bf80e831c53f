#include "Tovrask.DeveloperTools/Settings/DebugMenus.h"

#include "Host/Log.h"

namespace Tovrask::DeveloperTools
{

namespace
{

DebugMenus* instance = nullptr;

}

DebugMenus::DebugMenus() { instance = this; }

DebugMenus::~DebugMenus()
{
    if (instance == this)
        instance = nullptr;
}

DebugMenus& DebugMenus::Instance() { return Need(instance); }

void DebugMenus::Remove(const std::shared_ptr<DebugMenu>& menu) { std::erase(menus, menu); }

std::string MessageOf(const std::exception_ptr& error)
{
    try
    {
        std::rethrow_exception(error);
    }
    catch (const Exception& known)
    {
        return known.Message().empty() ? Describe(error) : known.Message();
    }
    catch (...)
    {
        return Describe(error);
    }
}

Task<> RunDebugAction(std::shared_ptr<DebugMenu> menu, DebugAction action)
{
    try
    {
        if (const std::optional<Task<>> task = action())
            co_await *task;
    }
    catch (const CanceledException&) // The action was ended on purpose, so this is no error.
    {
    }
    catch (...)
    {
        const std::exception_ptr error = std::current_exception();
        Host::WriteLog(Host::LogKind::Warning, menu->TabButtonText() + ": " + Describe(error));
        if (instance)
            instance->OnFailed.Raise(error);
    }
}

}
