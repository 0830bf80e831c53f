#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Controllers
{

Context::Context(
    const Config::StartupStateConfig& authored, ApplicationEvents::ApplicationEventsDispatcher& eventsDispatcher)
    : Application(authored, User, eventsDispatcher), NativeFactory(Nimbrel::NimbrelContext::Instance().storePlugin)
{
}

Context::~Context() = default;

}
