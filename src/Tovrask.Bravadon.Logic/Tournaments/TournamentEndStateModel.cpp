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

// The tournament goes on to the reward only after the result was sent. Otherwise, the player can try again.
Task<RequestTaskStatus> TournamentEndStateModel::SendSnapshot()
{
    if (NeedsSnapshot())
    {
        const RequestTaskStatus status = co_await playerSnapshotHandler.CreateAndSendSnapshot();
        if (status == RequestTaskStatus::Failed)
            co_return status;
    }

    SetTournamentRewardStep();
    co_return RequestTaskStatus::Completed;
}

void TournamentEndStateModel::SetTournamentRewardStep()
{
    TryUnlockSeasonAvatarRewards();
    application.Tournament.Handler.SetTournamentStep(Data::TournamentStep::TournamentReward, *tournamentConfig);
}

bool TournamentEndStateModel::NeedsSnapshot() const
{
    if (!currentPlayer->Onboarding->IsInitialTutorialDone() || !tournamentConfig->SendSnapshot())
        return false;
    if (tournamentConfig->CatalogEntry.IsOfGuilds())
        return application.Tournament.Social->IsRemoteServer(); // Developers can also simulate guilds on the device.
    return GetGameSettings(application).SendSnapshots;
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
