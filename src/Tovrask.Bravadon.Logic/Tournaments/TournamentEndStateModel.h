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

    bool RetryTournamentEnd = false; // true: tries again when the screen is in front
    // Null unless the tournament is against a friend.
    const std::unique_ptr<Logic::SocialTournamentModel> SocialTournamentModel;

    Task<RequestTaskStatus>
    SendSnapshot(); // Completed: the tournament is now at its reward step. Any other result: nothing has changed.
    void SetTournamentRewardStep();

private:
    bool CanSendSnapshot() const;
    void TryUnlockSeasonAvatarRewards();

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const std::unique_ptr<TournamentConfig> tournamentConfig;
    PlayerSnapshotHandler playerSnapshotHandler;
};

}
