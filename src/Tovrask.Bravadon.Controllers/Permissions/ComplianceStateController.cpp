#include "Tovrask.Bravadon.Controllers/Permissions/ComplianceStateController.h"

#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"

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
    Listen(compliance.OnUserCompliancePreferencesCollected, [this] { WhenInFront([this] { PopState(); }); });
    if (IsPreferenceMode)
        compliance.ShowComplianceSettings();
    else
        compliance.CollectUserCompliancePreferences();
}

}
