#include "Tovrask.Bravadon.Controllers/Permissions/ComplianceStateController.h"

#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

ComplianceStateController::ComplianceStateController(Controllers::Context& context, bool isPreferenceMode)
    : StateController(context, "ComplianceState", ScreenType::Transparent), IsPreferenceMode(isPreferenceMode)
{
    PopStateOnBackButtonPressed = false;
}

void ComplianceStateController::OnCreate()
{
    StateController::OnCreate();
    Plinthor::ComplianceManager& compliance = Context().ManagerFactory.ComplianceModel;
    Listen(compliance.OnUserCompliancePreferencesCollected, &ComplianceStateController::OnAnswered);
    if (IsPreferenceMode)
        compliance.ShowComplianceSettings();
    else
        compliance.CollectUserCompliancePreferences();
}

void ComplianceStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (isAnswered)
        PopState();
}

// The exit question may cover it just then.
void ComplianceStateController::OnAnswered()
{
    isAnswered = true;
    if (Machine().CurrentState() == this && Machine().PendingTransitions().empty())
        PopState();
}

}
