#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Home/HomeStateConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;

namespace
{

// Replaces an id that the catalog does not contain. Returns true if the id was replaced.
template<class Catalog>
bool ReplaceUnknownId(std::string& id, const Catalog& catalog, const Config::CatalogEntry* substitute)
{
    if (catalog.GetEntry(id))
        return false;

    Report(std::make_exception_ptr(ArgumentException("Home cannot show the unknown '" + id + "'.")));
    id = Need(substitute).id;
    return true;
}

}

HomeStateModel::HomeStateModel(
    const UserContext& user, ApplicationContext& application, const Config::HomeStateConfig& config)
    : GameModeSelectionModel(user, application.Catalogs, application.Configurations),
      UnlockablesUnlockModel(user, application.Catalogs, application.Configurations),
      EventsUnlockModel(user, application.Catalogs, application.Configurations),
      user(user),
      application(application),
      config(config)
{
    // The end of the tournaments also restores the player's own army, because a tournament may have used another one.
    application.Tournament.Handler.FinishAllTournaments();
    ReplaceUnknownIds();
    CheckAndUnlockAll(application, Player());
    TryActivateNewBattlePass(Player(), application, application.Banker);
    SetAllHeroMaxHealths(Player(), *application.Catalogs.HeroesCatalog); // The backend may have changed these values.
    HubModel = std::make_unique<Logic::HubModel>(application, user.CurrentPlayer(), Player().Army, HubModelParams());
}

HomeStateModel::~HomeStateModel() = default;

bool HomeStateModel::IsBattlePassVisible() const { return application.OnboardingContext.WasQuestsIntroduced(); }

void HomeStateModel::UpdateBattlePass() { UpdateBattlePassStatus(Player(), application, application.Banker); }

bool HomeStateModel::IsPlayingRankedMode() const
{
    return IsUserInRankedMode(Player(), *application.Catalogs.TournamentsCatalog);
}

bool HomeStateModel::CanPushSeasonStartState() const
{
    return IsSeasonActive() && Player().RankedMode->CurrentRankedSeasonId.empty();
}

std::string HomeStateModel::GetCurrentModeId() const { return Player().TournamentTypeId(); }

const Config::TournamentCatalogEntry& HomeStateModel::GetCurrentTournamentEntry() const
{
    return Need(application.Catalogs.TournamentsCatalog->GetEntry(GetCurrentModeId()));
}

bool HomeStateModel::CanStartSelectedMode() const
{
    return GameModeSelectionModel.IsValidGameModeSelected() &&
           (!GameModeSelectionModel.GetSelectedTournamentEntry().IsRanked() || IsSeasonActive());
}

Ref<Data::TournamentParametersData> HomeStateModel::GetCurrentTournamentParameters() const
{
    return CreateDefaultTournamentParameters(Player(), application);
}

void HomeStateModel::TrySetModeAsPlayed()
{
    List<std::string>& seen = Player().GameModesData->SeenGameModes;
    if (!seen.Contains(GetCurrentModeId()))
        seen.Add(GetCurrentModeId());
}

void HomeStateModel::IncreaseGamesModeCounter() { Player().GameModesData->TournamentsPlayedBeforeModeChange++; }

void HomeStateModel::ResetGamesPlayedInMode() { Player().GameModesData->TournamentsPlayedBeforeModeChange = 0; }

// True only between the first and the second tournament. The prologue counts as a tournament, too.
bool HomeStateModel::ShouldShowNavigationTutorial() const { return Player().NumberOfTournamentsPlayed() == 2; }

const Config::LeagueCatalogEntry& HomeStateModel::CurrentLeague() const
{
    return GetActiveLeague(Player(), application.Catalogs);
}

const std::string& HomeStateModel::GetCurrentLeagueArenaId() const { return Need(CurrentLeague().arena).id; }

bool HomeStateModel::ShowAfterTournamentEventsPopup() const
{
    return Player().Events && Player().Events->ShowEventsNotificationOnHome;
}

void HomeStateModel::SetEventsNotificationShown() { Player().Events->ShowEventsNotificationOnHome = false; }

Ref<Data::EventBaseData> HomeStateModel::GetFirstActiveEventData() const
{
    for (const Ref<Data::EventBaseData>& event : GetAllEvents(Player().Events))
        if (event->State == Data::EventState::Active)
            return event;
    return nullptr;
}

bool HomeStateModel::ShouldShowNotificationBadge() const { return IsAnyAvatarOrFrameNew(Player()); }

bool HomeStateModel::ShouldShowVaultCurrencyPanel() const
{
    const BackendConfigs::VaultConfig& rules = *application.Configurations.Get(&CdnItemConfigs::VaultConfig);
    const Data::VaultData& vault = *Player().Vault;
    if (!IsVaultEnabled(rules, application.StoreInfo, *application.Catalogs.IapsCatalog) ||
        !HasNotProcessedCurrencies(*vault.NotProcessedCurrenciesData))
        return false;

    const bool isVaultFull = GetVaultProgress(*vault.StoredVaultInterest, Player(), application) >= 1;
    return !isVaultFull;
}

bool HomeStateModel::IsTokenShopAvailable() const
{
    return Logic::IsTokenShopAvailable(application.Configurations.InitializationConfig.Get());
}

bool HomeStateModel::HandlePersistUnlockedStateForGuilds()
{
    const std::string& id = Need(application.Catalogs.UnlockablesCatalog->guilds).id;
    return UnlockablesUnlockModel.IsUnlocked(id) && PersistUnlockedState(Player(), id);
}

bool HomeStateModel::IsHacker() const
{
    for (const auto& [id, currency] : Player().Currencies)
        if (currency->Balance < 0) // Only a manipulated save contains a negative balance.
            return true;
    return false;
}

// After an error, the game returns to the home screen. So this screen must open even if the player's data contains
// unknown ids.
void HomeStateModel::ReplaceUnknownIds()
{
    const Config::Catalogs& catalogs = application.Catalogs;
    ReplaceUnknownId(Player().League->ActiveLeagueId, *catalogs.LeaguesCatalog, catalogs.LeaguesCatalog->GetEntryAt(0));
    ReplaceUnknownId(
        Player().SelectedTournamentTypeId, *catalogs.TournamentsCatalog, config.casualGameModeCatalogEntry);

    Data::HeroData& hero = *Player().Army->Hero;
    const Config::HeroCatalogEntry* startingHero = GetStartingHero(Player(), *catalogs.HeroesCatalog);
    const bool isHeroReplaced = ReplaceUnknownId(hero.Id, *catalogs.HeroesCatalog, startingHero);
    if (isHeroReplaced)
        hero.Level = std::max(1, GetHeroLevel(Player(), hero.Id)); // The player may not have unlocked this hero.
}

Data::PlayerUserData& HomeStateModel::Player() const { return *user.CurrentPlayer(); }

}
