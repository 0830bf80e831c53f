#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerDocumentUpgraders.h"

namespace Tovrask::Bravadon::Storage
{

namespace
{

template<class Battle, class Change>
void ForEachArmyIn(const List<Ref<Battle>>& battles, const Change& change)
{
    for (const auto& battle : Present(battles))
        if (battle->Army)
            change(*battle->Army);
}

template<class Change>
void ForEachArmyOf(const List<Ref<TournamentOpponentDocument>>& opponents, const Change& change)
{
    for (const auto& opponent : Present(opponents))
        ForEachArmyIn(opponent->Battles, change);
}

// ---- 1.1.20 ----

void PlaceChampions(ArmyDocument& army)
{
    for (const auto& champion : Present(army.Champions))
    {
        champion->Position = New<ChampionPositionDocument>();
        champion->Position->X = champion->X;
        champion->Position->Y = champion->Y;
    }
}

void PlaceAllChampions(PlayerUserDocument& document, const UpgradeSources&)
{
    if (document.Army)
        PlaceChampions(*document.Army);
    if (document.CurrentTournament)
        ForEachArmyOf(document.CurrentTournament->Opponents, PlaceChampions);
    for (const auto& snapshot : Present(document.PlayerSnapshots))
        ForEachArmyIn(snapshot->Battles, PlaceChampions);
}

Ref<CurrencyDocument> MakeCurrency(const std::string& id, int amount)
{
    auto currency = New<CurrencyDocument>();
    currency->Id = id;
    currency->Amount = amount;
    return currency;
}

void MovePricesOfDailyDeals(PlayerUserDocument& document, const UpgradeSources&)
{
    for (const auto& deal : Present(document.DailyDeals))
    {
        deal->Price = MakeCurrency(deal->PriceCurrencyId, deal->PriceAmount);
        if (const auto currencyDeal = dynamic_cast<CurrencyDailyDealDocument*>(deal.Get()))
            currencyDeal->Reward = MakeCurrency(currencyDeal->RewardCurrencyId, currencyDeal->RewardAmount);
    }
}

void MoveTutorialStep(PlayerUserDocument& document, const UpgradeSources&)
{
    document.Tutorial = New<TutorialDocument>();
    document.Tutorial->DoneTutorialSteps = document.TutorialStep;
}

// ---- 1.1.50 ----

void NameTournamentType(PlayerUserDocument& document, const UpgradeSources&)
{
    switch (document.TournamentType)
    {
    case TournamentTypeDocument::Classic:
        document.TournamentTypeId = "classic";
        break;
    case TournamentTypeDocument::Gauntlet:
        document.TournamentTypeId = "gauntlet";
        break;
    case TournamentTypeDocument::GauntletSingleOpponent:
        document.TournamentTypeId = "gauntletSingleOpponent";
        break;
    }
}

// Old versions only saved which artifacts were seen. Each seen artifact counts as claimed once.
void CountSeenArtifacts(PlayerUserDocument& document, const UpgradeSources&)
{
    auto& statistics = GetOrCreate(document.Statistics).ArtifactStatistics;
    for (const std::string& id : document.SeenArtifacts)
        if (!statistics.Contains(id))
            GetOrCreate(statistics[id]).ClaimedCount = 1;
}

void MoveNumberOfTournaments(PlayerUserDocument& document, const UpgradeSources&)
{
    StatisticsDocument& statistics = GetOrCreate(document.Statistics);
    GameModeStatisticsDocument& ofMode = GetOrCreate(statistics.GameModeStatistics[document.TournamentTypeId]);
    GetOrCreate(ofMode.GeneralStatistics).TournamentsPlayed = document.NumberOfTournamentsPlayed;
    GetOrCreate(statistics.GlobalStatistics).TournamentsPlayed = document.NumberOfTournamentsPlayed;
}

// Unlocks all entries. If `unlocked` is empty, the player also equips the first entry.
template<class Document, class Entry>
void Unlock(List<Ref<Document>>& unlocked, const std::vector<const Entry*>& entries)
{
    for (const Entry* entry : entries)
    {
        auto document = New<Document>();
        document->Id = Need(entry).id;
        document->IsEquipped = unlocked.empty();
        document->IsNew = !unlocked.empty();
        unlocked.Add(document);
    }
}

void UnlockAvatarsOfLeagues(PlayerUserDocument& document, const UpgradeSources& sources)
{
    document.UnlockedAvatars = List<Ref<AvatarDocument>>::New();
    document.UnlockedAvatarFrames = List<Ref<AvatarFrameDocument>>::New();
    if (!document.LeagueDocument)
        return;

    for (const std::string& id : document.LeagueDocument->UnlockedLeagues)
        if (const auto* league = Need(sources.catalogs.LeaguesCatalog).GetEntry(id))
        {
            Unlock(document.UnlockedAvatars, league->avatarsUnlock);
            Unlock(document.UnlockedAvatarFrames, league->avatarFramesUnlock);
        }
}

void MoveMatchmakingStatistics(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Matchmaking || document.Matchmaking->TournamentStatistics.empty())
        return;

    auto statistics = New<MatchmakingTournamentStatisticsDocument>();
    statistics->TournamentStatistics = document.Matchmaking->TournamentStatistics;
    document.Matchmaking->MatchmakingTournamentStatistics = {{document.TournamentTypeId, statistics}};
}

void GiveBattlesAnArmy(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.CurrentTournament)
        return;

    for (const auto& battle : Present(document.CurrentTournament->Battles))
    {
        battle->Army = New<ArmyDocument>();
        battle->Army->Hero = New<HeroDocument>();
        battle->Army->Hero->Id = battle->HeroUsedId;
    }
}

// ---- 1.1.60 ----

void ListUnlockables(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.GameModesData)
        return;

    if (!document.UnlockedUnlockablesIdList)
        document.UnlockedUnlockablesIdList = List<std::string>::New();
    if (document.GameModesData->HasUserSeenRankUnlock)
        document.UnlockedUnlockablesIdList.Add("ranked-mode");
    if (document.GameModesData->RotationalSlotsUnlocked >= 1)
        document.UnlockedUnlockablesIdList.Add("rotational-slot-1");
}

void GiveTournamentParameters(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.CurrentTournament)
        return;

    document.CurrentTournament->Parameters = New<TournamentParametersDocument>();
    document.CurrentTournament->Parameters->TournamentTypeId = document.TournamentTypeId;
}

void MakeArmyDecks(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Army)
        return;

    // The current army becomes the first of three decks.
    const auto emptyArmy = New<ArmyDocument>();
    emptyArmy->Hero = document.Army->Hero;
    document.ArmyDecks = New<ArmyDeckDocument>();
    document.ArmyDecks->Decks = {Clone(document.Army), Clone(emptyArmy), Clone(emptyArmy)};
}

// ---- 1.1.65 ----

int ConvertLevel(int level)
{
    constexpr int NewLevels[] = {1, 2, 3, 4, 5, 6, 7, 9, 11, 14, 17, 22, 30, 40, 50};
    return level >= 1 && level <= static_cast<int>(std::size(NewLevels)) ? NewLevels[level - 1] : level;
}

void ConvertLevels(ArmyDocument& army)
{
    for (const auto& champion : Present(army.Champions))
        champion->Level = ConvertLevel(champion->Level);
}

void ConvertAllChampionLevels(PlayerUserDocument& document, const UpgradeSources&)
{
    if (document.Army)
        ConvertLevels(*document.Army);
    if (document.ArmyDecks)
        for (const auto& army : Present(document.ArmyDecks->Decks))
            ConvertLevels(*army);

    const TournamentDocument* tournament = document.CurrentTournament.Get();
    if (tournament && tournament->Battles && tournament->Opponents)
    {
        ForEachArmyIn(tournament->Battles, ConvertLevels);
        ForEachArmyOf(tournament->Opponents, ConvertLevels);
    }
    if (document.Events)
        for (const auto& event : Present(document.Events->Events))
            ForEachArmyOf(event->Opponents, ConvertLevels);
    for (const auto [id, champion] : document.UnlockedChampionLevels)
        if (champion)
            champion->Level = ConvertLevel(champion->Level);
}

// ---- 1.1.70 ----

void MoveRankedMode(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.ClassicRank)
        return;

    document.RankedMode = New<RankedModeDocument>();
    document.RankedMode->ClassicRank = document.ClassicRank;
    document.RankedMode->ClassicRankedSeasonsHistory = document.ClassicRankedSeasonsHistory;
    document.RankedMode->CurrentRankedSeasonId = document.CurrentRankedSeasonId;
    document.RankedMode->ClassicRankedLeaderboard = document.ClassicRankedLeaderboard;
    document.RankedMode->RankChangeQueue = document.RankChangeQueue;
}

std::string ArenaOf(const Config::LeagueCatalogEntry* league)
{
    return league && league->arena ? league->arena->id : "";
}

void SetArenas(PlayerUserDocument& document, const UpgradeSources& sources)
{
    if (!document.LeagueDocument)
        return;

    // If the saved id is the league's backend id, only the tournament gets an arena.
    const std::string& active = document.LeagueDocument->ActiveLeagueId;
    const Config::LeaguesCatalog& leagues = Need(sources.catalogs.LeaguesCatalog);
    const Config::LeagueCatalogEntry* byId = leagues.GetEntry(active);
    if (document.CurrentTournament && document.CurrentTournament->Parameters)
    {
        const auto* byBackendId = Config::Lookup::FirstOrNull(
            leagues.entries, [&](const auto& league) { return league.backendId == active; });
        document.CurrentTournament->Parameters->ArenaId = ArenaOf(byBackendId ? byBackendId : byId);
    }
    if (document.Events && byId)
        for (const auto& event : Present(document.Events->Events))
            if (event->TournamentParameters)
                event->TournamentParameters->ArenaId = ArenaOf(byId);
}

void MoveAppUsage(PlayerUserDocument& document, const UpgradeSources& sources)
{
    document.AppUsage = New<AppUsageDocument>();
    document.AppUsage->LastActiveDay = sources.preferences.GetDateTime("lAD", DateTime());
    document.AppUsage->AppInstallationDateTime = sources.preferences.GetDateTime("aIDT", DateTime());
    document.AppUsage->ActiveDaysSinceInstall = sources.preferences.GetInt("aDSI", 0);
    document.AppUsage->ActiveDaysSinceRestore = document.AppUsage->ActiveDaysSinceInstall;
}

void RewardEventsWithTokens(PlayerUserDocument& document, const UpgradeSources&)
{
    if (document.Events)
        for (const auto& event : Present(document.Events->Events))
            event->AmountOfTokenReward = 100;
}

// ---- 1.1.71 ----

// If a tournament had ended with the hero's death, the saved numbers of the battle and the round could be one too high.
// Every number that does not fit the saved battles counts as too high.
void CorrectLastBattle(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<TournamentDocument>& tournament = document.CurrentTournament;
    if (!tournament || tournament->Step != Data::TournamentStep::PostBattle || !document.Army || !document.Army->Hero)
        return;

    const bool isEliminated = document.Army->Hero->HealthRatio <= 0; // false if the ratio is not a number
    const int nextBattle = static_cast<int>(tournament->Battles.size()) + 1;
    if (!isEliminated || tournament->NumberOfCurrentBattle == nextBattle)
        return;

    tournament->NumberOfCurrentBattle--;
    tournament->NumberOfCurrentRound--;
    tournament->CurrentOpponentId.clear();
}

void RemoveDailyChest(PlayerUserDocument& document, const UpgradeSources&) { document.DailyChest = nullptr; }

// ---- 1.1.75 ----

void BenchArmyDecks(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Events || IsBlank(document.Events->EventInProgress))
        return;

    document.Events->LastEventInProgress = document.Events->EventInProgress;
    document.Events->BenchedArmyDeck = Clone(document.ArmyDecks);
}

}

std::vector<StorageUpgradeEntry> GetFirstUpgrades()
{
    return {
        {"1.1.20", {PlaceAllChampions, MovePricesOfDailyDeals, MoveTutorialStep}},
        {"1.1.50", {NameTournamentType, CountSeenArtifacts, MoveNumberOfTournaments, UnlockAvatarsOfLeagues,
                       MoveMatchmakingStatistics, GiveBattlesAnArmy}},
        {"1.1.60", {ListUnlockables, GiveTournamentParameters, MakeArmyDecks}},
        {"1.1.65", {ConvertAllChampionLevels}},
        {"1.1.70", {MoveRankedMode, SetArenas, MoveAppUsage, RewardEventsWithTokens}},
        {"1.1.71", {CorrectLastBattle, RemoveDailyChest}},
        {"1.1.75", {BenchArmyDecks}},
    };
}

}
