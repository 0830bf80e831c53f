#include "Tovrask.Bravadon.Logic/Onboarding/PvpUnlockedPopupModel.h"

#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

PvpUnlockedPopupModel::PvpUnlockedPopupModel(const UserContext& user, ApplicationContext& application)
    : user(user), application(application)
{
    DequeueAllSpeechDialog(*user.CurrentPlayer());
}

bool PvpUnlockedPopupModel::IsDue(const UserContext& user, const ApplicationContext& application)
{
    return application.OnboardingContext.WasPrologueDone() && !user.CurrentPlayer()->Onboarding->HasSeenUnlockedPvp;
}

void PvpUnlockedPopupModel::MarkUnlockedPvpAsSeen() { user.CurrentPlayer()->Onboarding->HasSeenUnlockedPvp = true; }

Ref<Data::TournamentParametersData> PvpUnlockedPopupModel::GetCurrentTournamentParameters() const
{
    return New<Data::TournamentParametersData>(user.CurrentPlayer()->SelectedTournamentTypeId,
        application.Tournament.ConfigurationProvider.GetCurrentConfig()->GetDefaultArenaId());
}

}
