#include "Tovrask.Bravadon.Logic/Tournaments/TournamentEndStateModel.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/GameSettings.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

TournamentEndStateModel::TournamentEndStateModel(
    ApplicationContext& application, Ref<Data::PlayerUserData> player, Networking::ApiClientInfo clientInfo)
    : SocialTournamentModel(SocialTournamentModel::TryCreate(application, player)),
      application(application),
      currentPlayer(std::move(player)),
      tournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      playerSnapshotHandler(currentPlayer, application, std::move(clientInfo), *tournamentConfig)
{
}

TournamentEndStateModel::~TournamentEndStateModel() { EndTasks(); }

Task<RequestTaskStatus> TournamentEndStateModel::SendSnapshot()
{
    if (CanSendSnapshot() && co_await playerSnapshotHandler.CreateAndSendSnapshot() == RequestTaskStatus::Failed)
        co_return RequestTaskStatus::Failed;

    // The tournament also continues if it needs no snapshot.
    SetTournamentRewardStep();
    co_return RequestTaskStatus::Completed;
}

void TournamentEndStateModel::SetTournamentRewardStep()
{
    TryUnlockSeasonAvatarRewards();
    application.Tournament.Handler.SetTournamentStep(Data::TournamentStep::TournamentReward, *tournamentConfig);
}

bool TournamentEndStateModel::CanSendSnapshot() const
{
    const bool isOfGuilds = tournamentConfig->CatalogEntry.IsOfGuilds();
    return currentPlayer->Onboarding->IsInitialTutorialDone() && tournamentConfig->SendSnapshot() &&
           (isOfGuilds ? application.Tournament.Social->IsRemoteServer() : GetGameSettings(application).SendSnapshots);
}

void TournamentEndStateModel::TryUnlockSeasonAvatarRewards()
{
    if (!tournamentConfig->CatalogEntry.IsRanked())
        return;

    const auto* season =
        application.Catalogs.SeasonsCatalog->GetEntry(currentPlayer->RankedMode->CurrentRankedSeasonId);
    if (season && season->avatarReward)
        UnlockAvatar(*currentPlayer, season->avatarReward->id);
    if (season && season->avatarFrameReward)
        UnlockAvatarFrame(*currentPlayer, season->avatarFrameReward->id);
}

}
