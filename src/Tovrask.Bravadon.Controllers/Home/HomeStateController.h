#pragma once

#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/PacedCall.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"

namespace Tovrask::Bravadon::Config
{
struct HomeStateConfig;
struct TournamentCatalogEntry;
struct UnlockableCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{
class HomeStateModel;
}

namespace Tovrask::Bravadon::Controllers
{

class ArenaController;
class BattlePassCatchUpBannerController;
class ChampionFilterController;
class ChampionPanelController;
class GameModeSelectionController;
class HeroController;
class HubController;
class TokenShopEntryPointController;
class SocialEntryPointController;
class TooltipCreator;

// The home screen. The player's hero stands in the arena of the current league. Most other screens are reached from
// here.
class HomeStateController : public StateController<Views::HomeStateUiView>
{
public:
    HomeStateController(Controllers::Context& context, HomeStateArgs args);
    ~HomeStateController() override;

    Event<std::string, std::string> OnModeSelected; // the ids of the previous mode and of the new one
    Event<const Config::UnlockableCatalogEntry*> OnEventUnlock;

    Logic::HomeStateModel& Model() const { return *model; }
    // true if guilds were newly unlocked when this screen opened
    bool HasJustUnlockedGuilds() const { return hasJustUnlockedGuilds; }
    GameModeSelectionController& GameModeController() const { return *gameModeController; }
    Controllers::ChampionFilterController& ChampionFilterController() const { return *championFilter; }

    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::UsualCurrencyBar(); }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnIdle() override;
    void OnBackButtonPressed() override;

private:
    const Config::HomeStateConfig& StateConfig() const;
    void CreateArena();
    void CreateHub();
    void CreateChampionPanel();
    void CreateGameModeSelection();
    void CreateEntryPoints();
    void CreateEventsEntryPoint();
    void ShowTokenShopEntry();
    void WatchSeasons();
    void CheckSeasons();
    bool HasSeasonChanged() const;
    Task<> TryOpenNextSeason();
    Entries CreateSchedule();
    Entries::value_type NewRankedTutorialAutoOpen();

    void ShowHero();
    void RefreshPlayerAvatar();
    void ShowBattlePass();
    void NotifyAboutEvents();
    void ShowLatePurchase();
    void PresentHeroDetailsState();
    void PresentChampionDetailsState(const std::string& championId, int championLevel);

    void OnGameModeChanged(const Config::TournamentCatalogEntry* mode, const Config::TournamentCatalogEntry* previous);
    void ShowGameModeFlavour(bool isScreenOpening);
    void ShowRankedNotification();
    void StartTournament();

    const HomeStateArgs args;
    std::unique_ptr<Logic::HomeStateModel> model;
    bool wasRankedIntroduced = false;
    bool hasJustUnlockedGuilds = false;
    bool wasSeasonActive = false;
    Logic::PacedCall nextSeasonCall{TimeSpan::FromMinutes(1), [this] { Spawn(TryOpenNextSeason()); }};
    // the season's start screen; it can also open when the player selects or starts ranked mode
    Entries::value_type seasonStart;
    std::unique_ptr<TooltipCreator> tooltipCreator;
    std::unique_ptr<BattlePassCatchUpBannerController> catchUpBanner;
    std::unique_ptr<TokenShopEntryPointController> tokenShopEntry; // null until the player can use the token shop
    std::string tokenCycleId;                                      // the cycle of the shop that tokenShopEntry opens
    std::unique_ptr<SocialEntryPointController> socialEntryPoint;
    std::unique_ptr<ArenaController> arenaController;
    std::unique_ptr<HeroController> heroController;
    std::unique_ptr<HubController> hubController;
    std::unique_ptr<ChampionPanelController> championPanel;
    std::unique_ptr<Controllers::ChampionFilterController> championFilter;
    std::unique_ptr<GameModeSelectionController> gameModeController;
};

}
