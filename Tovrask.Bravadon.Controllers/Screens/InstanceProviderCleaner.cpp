#include "Tovrask.Bravadon.Controllers/Screens/InstanceProviderCleaner.h"

#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"

namespace Tovrask::Bravadon::Controllers
{

void InstanceProviderCleaner::OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState)
{
    if (dynamic_cast<TournamentStateController*>(newState))
        context.HomeInstanceProvider.DestroyAllInstances();
    if (!dynamic_cast<HomeStateController*>(newState))
        return;

    context.TournamentInstanceProvider.DestroyAllInstances();
    context.TournamentInstanceProvider.ForceGrowInstances(false);
}

}
