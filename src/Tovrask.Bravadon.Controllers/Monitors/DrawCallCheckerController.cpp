#include "Tovrask.Bravadon.Controllers/Monitors/DrawCallCheckerController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float CheckIntervalSeconds = 0.5f;

// Counts visible items, because Qt does not report its draw calls.
int CountDrawnItems(const QQuickItem& item)
{
    if (!item.isVisible() || item.opacity() == 0)
        return 0;

    int count = item.flags().testFlag(QQuickItem::ItemHasContents) ? 1 : 0;
    for (const QQuickItem* child : item.childItems())
        count += CountDrawnItems(*child);
    return count;
}

}

DrawCallCheckerController::DrawCallCheckerController(Context& context, ScreenStack::ScreenMachine& screenMachine)
    : context(context), screenMachine(screenMachine)
{
    const auto timer = timerFactory.NewTimer(CheckIntervalSeconds);
    timer->Repeat = true;
    timer->AddListener([this] { CheckDrawCalls(); });
    timer->Start();
}

void DrawCallCheckerController::CheckDrawCalls()
{
    IStateBase& state = Need(screenMachine.CurrentState());
    const auto* const entry = context.Application.Catalogs.ScreenStatesCatalog->GetEntry(state.Id());
    const bool hasLimit = entry && entry->drawCallLimit >= 0;
    // A screen is not checked twice in a row. Otherwise, the same message would appear as soon as it is closed.
    if (!hasLimit || state.Id() == lastCheckedState)
        return;

    lastCheckedState = state.Id();
    const int count = CountDrawnItems(Host::Stage::Current().Root());
    if (count <= entry->drawCallLimit)
        return;

    state.PushState(MessageBoxFactory::CreateDiagnosticMessage(context, MessageBoxType::DrawCallLimitExceeded,
        "DRAW CALL LIMIT EXCEEDED",
        Format("Number of draw calls: {0} \nLimit: {1} \nStateName: {2}!", count, entry->drawCallLimit, state.Id())));
}

}
