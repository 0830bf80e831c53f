#pragma once

#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotHandler.h"

namespace Tovrask::Bravadon::Logic
{

class SocialTournamentModel;

// The step between the last standings and the reward. Some kinds of tournaments send their result to the backend here.
class TournamentEndStateModel : public TaskOwner
{
public:
    TournamentEndStateModel(
        ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer, Networking::ApiClientInfo clientInfo);
    ~TournamentEndStateModel();

    bool RetryTournamentEnd = false; // If true, the result is sent again when the screen is in front.
    // Null unless the tournament is against a friend.
    const std::unique_ptr<Logic::SocialTournamentModel> SocialTournamentModel;

    // If the result is Completed, the tournament is now at its reward step. Otherwise, nothing has changed.
    Task<RequestTaskStatus> SendSnapshot();
    void SetTournamentRewardStep();

private:
    bool NeedsSnapshot() const;
    void TryUnlockSeasonAvatarRewards();

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const std::unique_ptr<TournamentConfig> tournamentConfig;
    PlayerSnapshotHandler playerSnapshotHandler;
};

}
