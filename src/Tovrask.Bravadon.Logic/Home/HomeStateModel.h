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

// Where the player prepares for the next tournament. Making it ends a tournament that was left open.
class HomeStateModel
{
public:
    HomeStateModel(const UserContext& user, ApplicationContext& application, const Config::HomeStateConfig& config);
    ~HomeStateModel();

    std::unique_ptr<Logic::HubModel> HubModel;
    Logic::GameModeSelectionModel GameModeSelectionModel;
    const Logic::UnlockablesUnlockModel UnlockablesUnlockModel;
    Logic::EventsUnlockModel EventsUnlockModel;

    // The battle pass counts once quests were introduced.
    bool IsBattlePassVisible() const;
    void UpdateBattlePass(); // The next one takes the place of an expired one that owes no rewards.

    bool IsPlayingRankedMode() const;
    bool IsSeasonActive() const { return GameModeSelectionModel.IsSeasonActive(); }
    bool CanPushSeasonStartState() const; // A season runs that the player has not joined.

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
    Ref<Data::EventBaseData> GetFirstActiveEventData() const; // Null for none.

    bool ShouldShowNotificationBadge() const; // on the profile
    bool ShouldShowVaultCurrencyPanel() const;
    bool IsTokenShopAvailable() const;
    bool HandlePersistUnlockedStateForGuilds(); // True the first time that they are unlocked.
    bool IsHacker() const;                      // Only for crash reports: it blocks nothing.

private:
    Data::PlayerUserData& Player() const;
    void ReplaceWhatIsUnknown();

    const UserContext& user;
    ApplicationContext& application;
    const Config::HomeStateConfig& config;
};

}
