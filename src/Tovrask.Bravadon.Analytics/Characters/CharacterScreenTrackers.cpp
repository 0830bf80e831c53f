#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/ChampionDetailsStateController.h"
#include "Tovrask.Bravadon.Controllers/Characters/HeroDetailsStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Leaves both fields empty outside a tournament, and before the first battle of a tournament.
template<class T>
void SetTournamentAndRound(T& data, const Data::PlayerUserData& player)
{
    const Ref<Data::TournamentData> tournament = player.CurrentTournament();
    if (!tournament || tournament->NumberOfCurrentBattle == 0)
        return;

    data.RoundId = tournament->NumberOfCurrentBattle;
    data.TournamentNumber = player.NumberOfTournamentsPlayed();
}

// Halves are rounded to the even number: 2.5 becomes 2, and 3.5 becomes 4.
int64_t GetRoundedMilliseconds(const Stopwatch& time) { return std::llrint(time.TotalMilliseconds()); }

template<class TController>
class CharacterScreenTracker : public ScreenTracker<TController>
{
protected:
    using ScreenTracker<TController>::ScreenTracker;
    using ScreenTracker<TController>::Player;

    std::optional<std::string> LeagueId() const { return NoneIfEmpty(Player().League->ActiveLeagueId); }

    Schema::BattleData GetBattleData() const
    {
        Schema::BattleData data;
        SetTournamentAndRound(data, Player());
        return data;
    }

    // An upgrade costs cards, and sometimes a second currency. The second currency is reported first.
    void AddUpgradePriceEvents(
        const std::optional<Logic::UpgradePrice>& price, const std::string& characterId, const char* characterKind)
    {
        if (!price)
            return;

        if (const Data::CurrencyData* const secondary = price->SecondaryCurrencyData())
            AddPaymentEvent(*secondary, characterId, characterKind);
        AddPaymentEvent(price->DuplicateCurrencyData(), characterId, characterKind);
    }

private:
    void AddPaymentEvent(const Data::CurrencyData& paid, const std::string& characterId, const char* characterKind)
    {
        Post("gc", "upgrade",
            {.p1 = GetAnalyticsCurrencyType(Need(paid.Entry)),
                .p2 = characterId,
                .p3 = -paid.Amount,
                .p4 = Logic::GetCurrencyBalance(Player(), paid.Id()),
                .p5 = characterKind});
    }
};

class HeroDetailsScreenTracker : public CharacterScreenTracker<Controllers::HeroDetailsStateController>
{
    using CharacterScreenTracker::CharacterScreenTracker;

    void AfterCreated() override
    {
        Observe(Model().OnChangeHero, &HeroDetailsScreenTracker::HandleHeroSelect);
        Observe(Model().OnUpgradeHero, &HeroDetailsScreenTracker::HandleHeroUpgrade);
        Observe(UiView().OnSwitchHeroSignalReceived, [this] { heroesCheckedCount++; });
        FillUnlockedHeroInfo();
        HandleScreenOpened();
        screenEnterTime.Restart();
    }

    void AfterDestroy() override
    {
        for (const Ref<Schema::HeroInfo>& info : unlockedHeroInfo)
        {
            const int levelBefore = info->HeroLevel;
            FillUpgradeState(*info, Need(Context().Application.Catalogs.HeroesCatalog->GetEntry(info->HeroId)));
            // For a lent hero, levelBefore is -1. The backend then expects the hero's level + 1.
            info->HeroUpgrades = info->HeroLevel - levelBefore;
        }
        Post("hero-screen", "screen-exit",
            {.elapsedMilliseconds = GetRoundedMilliseconds(screenEnterTime),
                .p3 = heroesCheckedCount,
                .p4 = heroesUpgradedCount,
                .p5 = LeagueId(),
                .data = GetHeroScreenData()});
    }

    Logic::HeroDetailsStateModel& Model() { return StateController().Model(); }

    void FillUnlockedHeroInfo()
    {
        const bool areHeroesLent = !StateController().StateArgs.HeroesList.empty();
        for (const Data::HeroDetailsLevelData& hero : Model().AvailableHeroes())
        {
            const auto info = New<Schema::HeroInfo>();
            info->HeroId = hero.HeroCatalogEntry->id;
            FillUpgradeState(*info, *hero.HeroCatalogEntry);
            if (areHeroesLent)
                info->HeroLevel = -1; // The backend expects -1 for a lent hero.
            unlockedHeroInfo.Add(info);
        }
    }

    void HandleScreenOpened()
    {
        // The backend expects one of only two screens in p2, even if the player came from another screen.
        Post("hero-screen", "screen-enter",
            {.p1 = Model().SelectedHeroCatalogEntry().id,
                .p2 = Player().IsInTournament() ? "TournamentStateController" : "HomeStateController",
                .p3 = CountObtainedHeroes(),
                .p5 = LeagueId(),
                .data = GetHeroScreenData()});
    }

    int64_t CountObtainedHeroes() const
    {
        const auto isObtained = [this](const Config::HeroCatalogEntry& hero)
        { return Logic::IsHeroObtained(Player(), hero.id); };
        return static_cast<int64_t>(Context().Application.Catalogs.HeroesCatalog->GetAllUnlocked(isObtained).size());
    }

    void FillUpgradeState(Schema::HeroInfo& info, const Config::HeroCatalogEntry& hero)
    {
        info.HeroLevel = Model().GetHeroLevel(hero);
        // The backend expects the number of cards that the last upgrade cost, or -1 if there is no such price.
        const auto lastPrice = Model().Upgrader().GetPreviousCharacterUpgradePrice(hero);
        info.HeroDuplicates = lastPrice ? lastPrice->DuplicateCurrencyData().Amount : -1;
        info.UpgradeAvailable = Model().HasEnoughDuplicatesToUpgrade(hero);
        info.UpgradePossible = Model().IsUpgradable() && Model().Upgrader().CanUpgradeCharacter(hero);
    }

    Schema::HeroScreenData GetHeroScreenData() const
    {
        Schema::HeroScreenData data;
        data.HerosInfo = unlockedHeroInfo;
        SetTournamentAndRound(data, Player());
        return data;
    }

    void HandleHeroSelect()
    {
        const Data::HeroData& hero = Need(Model().Army->Hero);
        const Ref<Data::ArmyData>& previousArmy = Model().LastArmyData;
        Schema::HeroChangeData data;
        SetTournamentAndRound(data, Player());
        // In the guild arena, the hero leads another army. The backend still expects the player's main army here.
        data.CurrentHeroStats = BuildHeroStatsData(*Player().Army);
        data.PreviousHeroStats = BuildHeroStatsData(*previousArmy);
        Post("hero-info", "select",
            {.p1 = hero.Id, .p2 = Need(previousArmy->Hero).Id, .p3 = hero.Level, .p5 = LeagueId(), .data = data});
    }

    Ref<Schema::HeroStatsData> BuildHeroStatsData(const Data::ArmyData& army) const
    {
        const Data::HeroData& hero = Need(army.Hero);
        const auto stats = New<Schema::HeroStatsData>();
        stats->Level = hero.Level;
        stats->HeroHealth = hero.Health();
        // In this event, the backend expects a limit that depends on the hero's level.
        stats->Units = Logic::GetArmyLimit(army, *Context().Application.Catalogs.ArtifactsCatalog);
        return stats;
    }

    void HandleHeroUpgrade()
    {
        const std::string& id = Model().SelectedHeroCatalogEntry().id;
        Post("hero-info", "upgrade",
            {.p1 = id,
                .p3 = Logic::GetHeroLevel(Player(), id),
                .p4 = Logic::GetUnlockedArmySize(Player(), Context().Application),
                .p5 = LeagueId(),
                .data = GetBattleData()});
        AddUpgradePriceEvents(Model().GetHeroPreviousUpgradePrice(), id, "hero");
        heroesUpgradedCount++;
    }

    Stopwatch screenEnterTime;
    int heroesCheckedCount = 0;
    int heroesUpgradedCount = 0;
    List<Ref<Schema::HeroInfo>> unlockedHeroInfo = List<Ref<Schema::HeroInfo>>::New();
};

class ChampionDetailsScreenTracker : public CharacterScreenTracker<Controllers::ChampionDetailsStateController>
{
    using CharacterScreenTracker::CharacterScreenTracker;

    void AfterCreated() override
    {
        screenEnterTime.Restart();
        Observe(StateController().OnChampionUpgraded, &ChampionDetailsScreenTracker::HandleUpgrade);
        Observe(StateController().OnUseChampionButtonClicked,
            [this](const std::string& id, int level) { AddChampionEvent("select", id, level); });
        Observe(UiView().OnPageRequested, [this] { championsCheckedCount++; });
        Observe(UiView().Card().FavoriteButton().OnFavoriteButtonClicked(),
            &ChampionDetailsScreenTracker::AddChampionFavoriteEvent);
        HandleScreenOpened();
    }

    void AfterDestroy() override
    {
        Post("champion-screen", "screen-exit",
            {.elapsedMilliseconds = GetRoundedMilliseconds(screenEnterTime),
                .p3 = championsCheckedCount,
                .p4 = championsUpgradedCount,
                .p5 = LeagueId(),
                .data = GetBattleData()});
    }

    const Logic::ChampionDetailsStateModel& Model() const { return StateController().Model(); }
    const std::string& ChampionId() const { return Model().ChampionCatalogEntry().id; }

    void HandleScreenOpened()
    {
        const Controllers::ChampionDetailsStateArgs& args = StateController().StateArgs;
        // For an opponent's champion, the backend expects 0 instead of the number of champions.
        Post("champion-screen", "screen-enter",
            {.p1 = ChampionId(),
                .p2 = args.PreviousStateId,
                .p3 = args.UseOpponentChampionInfo ? 0 : CountUnlockedChampions(),
                .p4 = Model().IsNavigationAvailable() ? StateController().ChampionPageIndex() : 0,
                .p5 = LeagueId(),
                .data = GetChampionScreenData(args)});
    }

    int64_t CountUnlockedChampions() const
    {
        const auto isUnlocked = [this](const Config::ChampionCatalogEntry& champion)
        { return Logic::IsChampionUnlocked(Player(), champion.id); };
        return static_cast<int64_t>(Context().Application.Catalogs.ChampionsCatalog->GetAllUnlocked(isUnlocked).size());
    }

    Schema::ChampionScreenData GetChampionScreenData(const Controllers::ChampionDetailsStateArgs& args) const
    {
        Schema::ChampionScreenData data;
        data.Level = args.ChampionLevel;
        SetTournamentAndRound(data, Player());
        if (args.IsUpgradeButtonEnabled && !args.UseOpponentChampionInfo)
            SetUpgradeData(data);
        return data;
    }

    void SetUpgradeData(Schema::ChampionScreenData& data) const
    {
        const Config::ChampionCatalogEntry& champion = Model().ChampionCatalogEntry();
        if (!champion.upgradeCurrency)
            return; // This champion has no cards, so it has no upgrades.

        const int ownedCards = Logic::GetCurrencyBalance(Player(), champion.upgradeCurrency->id);
        const int hasEnoughSecondaryCurrency = Model().Upgrader().HasEnoughSecondaryCurrencyToUpgrade(champion) ? 1 : 0;
        data.UpgradeCurr = {ownedCards, hasEnoughSecondaryCurrency};
        if (const std::optional<Logic::UpgradePrice> price = Model().GetChampionUpgradePrice())
            data.Duplicates = {ownedCards, price->DuplicateCurrencyData().Amount};
        else
            data.Duplicates = {0, 0}; // There is no next upgrade.
    }

    void HandleUpgrade(const std::string& id, int newLevel)
    {
        AddChampionEvent("upgrade", id, newLevel);
        AddUpgradePriceEvents(Model().GetChampionPreviousUpgradePrice(), id, "champion");
        championsUpgradedCount++;
    }

    void AddChampionEvent(const char* eventId, const std::string& id, int level)
    {
        Post("champion-info", eventId, {.p1 = id, .p3 = level, .p5 = LeagueId(), .data = GetBattleData()});
    }

    // Called after the screen has changed the favorite state. A locked champion is reported without a level.
    void AddChampionFavoriteEvent()
    {
        const Ref<Data::TournamentData> tournament = Player().CurrentTournament();
        Schema::ChampionFavoriteStateData data;
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
        data.RoundId = tournament ? std::optional(tournament->NumberOfCurrentBattle) : std::nullopt;
        const int level = Logic::GetChampionLevel(Player(), ChampionId());
        Post("champion-info", "favorite",
            {.p1 = ChampionId(),
                .p2 = Model().GetChampionFavoriteState() ? "enable" : "disable",
                .p3 = level >= 0 ? std::optional(level) : std::nullopt,
                .p5 = LeagueId(),
                .data = data});
    }

    Stopwatch screenEnterTime;
    int championsCheckedCount = 0;
    int championsUpgradedCount = 0;
};

}

void AddCharacterTrackers(ScreenTrackerTable& table)
{
    table.Add<HeroDetailsScreenTracker>();
    table.Add<ChampionDetailsScreenTracker>();
}

}
