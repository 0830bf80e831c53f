#pragma once

#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotHandler.h"

namespace Tovrask::Bravadon::Logic
{

class SocialTournamentModel;

// Between the last standings and the reward: the backend hears how some kinds of tournaments went.
class TournamentEndStateModel : public TaskOwner
{
public:
    TournamentEndStateModel(
        ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer, Networking::ApiClientInfo clientInfo);
    ~TournamentEndStateModel();

    bool RetryTournamentEnd = false;                                           // When the screen is in front again.
    const std::unique_ptr<Logic::SocialTournamentModel> SocialTournamentModel; // Null except against a friend.

    Task<RequestTaskStatus>
    SendSnapshot(); // Completed: the tournament has moved on to its reward. Else nothing changed.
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
