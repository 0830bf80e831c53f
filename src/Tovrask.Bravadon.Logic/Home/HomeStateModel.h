#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/GameModes/GameModeSelectionModel.h"

namespace Tovrask::Bravadon::Config
{
struct HomeStateConfig;
struct LeagueCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct EventBaseData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

class HubModel;
struct ApplicationContext;

// The model of the home screen, where the player prepares for the next tournament. The constructor ends a tournament
// that was left open.
class HomeStateModel
{
public:
    HomeStateModel(const UserContext& user, ApplicationContext& application, const Config::HomeStateConfig& config);
    ~HomeStateModel();

    std::unique_ptr<Logic::HubModel> HubModel;
    Logic::GameModeSelectionModel GameModeSelectionModel;
    const Logic::UnlockablesUnlockModel UnlockablesUnlockModel;
    Logic::EventsUnlockModel EventsUnlockModel;

    // The battle pass becomes visible when quests have been introduced.
    bool IsBattlePassVisible() const;
    void UpdateBattlePass(); // Replaces an expired battle pass, unless the pass still has unclaimed rewards.

    bool IsPlayingRankedMode() const;
    bool IsSeasonActive() const { return GameModeSelectionModel.IsSeasonActive(); }
    bool CanPushSeasonStartState() const; // True if a season is running, but the player is in no season.

    std::string GetCurrentModeId() const;
    const Config::TournamentCatalogEntry& GetCurrentTournamentEntry() const;
    bool CanStartSelectedMode() const;
    Ref<Data::TournamentParametersData> GetCurrentTournamentParameters() const; // for matchmaking
    void TrySetModeAsPlayed();
    void IncreaseGamesModeCounter();
    void ResetGamesPlayedInMode();
    bool ShouldShowNavigationTutorial() const;

    const Config::LeagueCatalogEntry& CurrentLeague() const;
    const std::string& GetCurrentLeagueArenaId() const;

    bool IsEventsButtonInteractable() const { return EventsUnlockModel.IsAnyEventUnlockedThroughPersistence(); }
    bool ShowAfterTournamentEventsPopup() const;
    void SetEventsNotificationShown();
    Ref<Data::EventBaseData> GetFirstActiveEventData() const; // null if no event is active

    bool ShouldShowNotificationBadge() const; // the badge on the profile
    bool ShouldShowVaultCurrencyPanel() const;
    bool IsTokenShopAvailable() const;
    bool HandlePersistUnlockedStateForGuilds(); // If guilds are unlocked, saves this. Returns true only the first time.
    bool IsHacker() const;                      // used only in crash reports; the player is not blocked

private:
    Data::PlayerUserData& Player() const;
    void ReplaceUnknownIds();

    const UserContext& user;
    ApplicationContext& application;
    const Config::HomeStateConfig& config;
};

}
