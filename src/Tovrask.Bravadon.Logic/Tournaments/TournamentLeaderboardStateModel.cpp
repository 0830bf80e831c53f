#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardStateModel.h"

#include "Host/Http.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

TournamentLeaderboardStateModel::TournamentLeaderboardStateModel(
    const ApplicationContext& application, const Data::PlayerUserData& player, bool isPopup)
    : TournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      TournamentAndLeagueHeaderModel(*TournamentConfig,
          Need(application.Catalogs.ArenasCatalog->GetEntry(player.CurrentTournament()->Parameters->ArenaId))),
      IsPopup(isPopup),
      AllowForfeit(TournamentConfig->CatalogEntry.allowForfeit),
      ShouldHideForfeitButton(!application.OnboardingContext.WasFirstPvpDone()),
      CanShowInfoButton(isPopup && player.Onboarding->IsInitialTutorialDone()),
      application(application)
{
}

bool TournamentLeaderboardStateModel::IsOnline()
{
    return Host::Platform::Current().http->GetReachability() != Host::Reachability::None;
}

bool TournamentLeaderboardStateModel::IsSocialAvailable() const
{
    return application.Social && application.Social->IsSocialAvailable();
}

}
