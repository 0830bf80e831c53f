#include "Tovrask.Bravadon.Controllers/Screens/StateBreadcrumbsLogger.h"

#include "Base/Json.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

struct StateBreadcrumbMetadata : Record
{
    std::string stateName;
    std::string rootStateName;
    RECORD_TYPE
};
RECORD(StateBreadcrumbMetadata, Record,
    FIELD(stateName),
    FIELD(rootStateName))

std::string NameOfState(const ScreenStack::IStateBase& state)
{
    const auto named = dynamic_cast<const IStateDisplayName*>(&state);
    return named ? named->DisplayName() : state.Id();
}

void StateBreadcrumbsLogger::OnCurrentStateDidChange(
    const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState)
{
    if (!newState)
        return;

    StateBreadcrumbMetadata metadata;
    metadata.stateName = NameOfState(*newState);
    metadata.rootStateName = NameOfState(*stateStack.RootState());
    Native::TraceMetadata::ReportBreadcrumb("State changed", WriteJson(&metadata, {.memberNames = true}));
    Native::TraceMetadata::AddMetadata("CurrentScreen", metadata.stateName);
}

}
