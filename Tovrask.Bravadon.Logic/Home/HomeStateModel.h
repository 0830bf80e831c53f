#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct LeagueCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{
class HubModel;
struct ApplicationContext;

// Where the player prepares for the next tournament. One that was left open has ended.
class HomeStateModel
{
public:
    HomeStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer);
    ~HomeStateModel();

    std::unique_ptr<Logic::HubModel> HubModel;

    const Config::LeagueCatalogEntry& CurrentLeague() const;
    const std::string& GetCurrentLeagueArenaId() const;

    Ref<Data::TournamentParametersData> GetCurrentTournamentParameters() const; // for matchmaking
    // The army has grown since the player was last told.
    bool HasNewRecruit() const;

    void UpdateBattlePass(); // The next one takes the place of one that has expired.
    void MarkModeAsPlayed(); // The selection of modes shows which ones are new.

private:
    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
};
}
