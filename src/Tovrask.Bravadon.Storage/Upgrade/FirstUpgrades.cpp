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
void ChangeArmiesOfBattles(const List<Ref<Battle>>& battles, const Change& change)
{
    for (const auto& battle : WithoutNulls(battles))
        if (battle->Army)
            change(*battle->Army);
}

template<class Change>
void ChangeArmiesOfOpponents(const List<Ref<TournamentOpponentDocument>>& opponents, const Change& change)
{
    for (const auto& opponent : WithoutNulls(opponents))
        ChangeArmiesOfBattles(opponent->Battles, change);
}

// ---- 1.1.20 ----

// The position became a record of its own. Before, X and Y were members of the champion.
void FillPositions(ArmyDocument& army)
{
    for (const auto& champion : WithoutNulls(army.Champions))
    {
        champion->Position = New<ChampionPositionDocument>();
        champion->Position->X = champion->X;
        champion->Position->Y = champion->Y;
    }
}

void FillPositionsOfAllChampions(PlayerUserDocument& document, const UpgradeSources&)
{
    if (document.Army)
        FillPositions(*document.Army);
    if (document.CurrentTournament)
        ChangeArmiesOfOpponents(document.CurrentTournament->Opponents, FillPositions);
    for (const auto& snapshot : WithoutNulls(document.PlayerSnapshots))
        ChangeArmiesOfBattles(snapshot->Battles, FillPositions);
}

Ref<CurrencyDocument> MakeCurrency(const std::string& id, int amount)
{
    auto currency = New<CurrencyDocument>();
    currency->Id = id;
    currency->Amount = amount;
    return currency;
}

// Prices and rewards became records of their own. Before, their ids and amounts were members of the deal.
void FillPricesAndRewardsOfDailyDeals(PlayerUserDocument& document, const UpgradeSources&)
{
    for (const auto& deal : WithoutNulls(document.DailyDeals))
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

// Tournament types got ids as texts. Before, the type was saved as a number.
void SetTournamentTypeId(PlayerUserDocument& document, const UpgradeSources&)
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

// Old versions did not count the tournaments of each type separately. All of them now count for the current type.
void MoveNumberOfTournaments(PlayerUserDocument& document, const UpgradeSources&)
{
    StatisticsDocument& statistics = GetOrCreate(document.Statistics);
    GameModeStatisticsDocument& currentType = GetOrCreate(statistics.GameModeStatistics[document.TournamentTypeId]);
    GetOrCreate(currentType.GeneralStatistics).TournamentsPlayed = document.NumberOfTournamentsPlayed;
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

// Each tournament type got its own statistics. The old statistics now belong to the current type.
void MoveMatchmakingStatistics(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Matchmaking || document.Matchmaking->TournamentStatistics.empty())
        return;

    auto statistics = New<MatchmakingTournamentStatisticsDocument>();
    statistics->TournamentStatistics = document.Matchmaking->TournamentStatistics;
    document.Matchmaking->MatchmakingTournamentStatistics = {{document.TournamentTypeId, statistics}};
}

// Battles now save the player's army. Old versions only saved the hero's id, so these armies have no champions.
void FillArmiesOfBattles(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.CurrentTournament)
        return;

    for (const auto& battle : WithoutNulls(document.CurrentTournament->Battles))
    {
        battle->Army = New<ArmyDocument>();
        battle->Army->Hero = New<HeroDocument>();
        battle->Army->Hero->Id = battle->HeroUsedId;
    }
}

// ---- 1.1.60 ----

// Unlocked parts of the game are now saved in one list. Before, each part had its own member in GameModesData.
void FillUnlockables(PlayerUserDocument& document, const UpgradeSources&)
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

void CreateTournamentParameters(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.CurrentTournament)
        return;

    document.CurrentTournament->Parameters = New<TournamentParametersDocument>();
    document.CurrentTournament->Parameters->TournamentTypeId = document.TournamentTypeId;
}

// Players now have three decks. The current army becomes the first deck.
void CreateArmyDecks(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Army)
        return;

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
    for (const auto& champion : WithoutNulls(army.Champions))
        champion->Level = ConvertLevel(champion->Level);
}

// The levels of champions got new numbers. For example, level 15 became level 50.
void ConvertAllChampionLevels(PlayerUserDocument& document, const UpgradeSources&)
{
    if (document.Army)
        ConvertLevels(*document.Army);
    if (document.ArmyDecks)
        for (const auto& army : WithoutNulls(document.ArmyDecks->Decks))
            ConvertLevels(*army);

    const TournamentDocument* tournament = document.CurrentTournament.Get();
    if (tournament && tournament->Battles && tournament->Opponents) // An incomplete tournament stays as it is.
    {
        ChangeArmiesOfBattles(tournament->Battles, ConvertLevels);
        ChangeArmiesOfOpponents(tournament->Opponents, ConvertLevels);
    }
    if (document.Events)
        for (const auto& event : WithoutNulls(document.Events->Events))
            ChangeArmiesOfOpponents(event->Opponents, ConvertLevels);
    for (const auto [id, champion] : document.UnlockedChampionLevels)
        if (champion)
            champion->Level = ConvertLevel(champion->Level);
}

// ---- 1.1.70 ----

// The ranked mode became a record of its own. Before, its data were members of the player.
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

std::string GetArenaId(const Config::LeagueCatalogEntry* league)
{
    return league && league->arena ? league->arena->id : "";
}

// Tournaments now save their arena. Before, they took place in the arena of the player's league.
void SetArenaOfTournament(PlayerUserDocument& document, const UpgradeSources& sources)
{
    const Ref<TournamentDocument>& tournament = document.CurrentTournament;
    if (!document.LeagueDocument || !tournament || !tournament->Parameters)
        return;

    // The saved id is either the league's backend id or its id in the catalog.
    const std::string& leagueId = document.LeagueDocument->ActiveLeagueId;
    const Config::LeaguesCatalog& leagues = Need(sources.catalogs.LeaguesCatalog);
    const Config::LeagueCatalogEntry* league =
        Config::Lookup::FirstOrNull(leagues.entries, [&](const auto& entry) { return entry.backendId == leagueId; });
    if (!league)
        league = leagues.GetEntry(leagueId);
    tournament->Parameters->ArenaId = GetArenaId(league);
}

void SetArenasOfEvents(PlayerUserDocument& document, const UpgradeSources& sources)
{
    if (!document.LeagueDocument || !document.Events)
        return;

    const Config::LeagueCatalogEntry* league =
        Need(sources.catalogs.LeaguesCatalog).GetEntry(document.LeagueDocument->ActiveLeagueId);
    if (!league) // If the saved id is the league's backend id, the events stay as they are.
        return;

    for (const auto& event : WithoutNulls(document.Events->Events))
        if (event->TournamentParameters)
            event->TournamentParameters->ArenaId = GetArenaId(league);
}

// Old versions saved these values under short keys in the preferences of the device.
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
    constexpr int TokensForEachEvent = 100;
    if (document.Events)
        for (const auto& event : WithoutNulls(document.Events->Events))
            event->AmountOfTokenReward = TokensForEachEvent;
}

// ---- 1.1.71 ----

// After the hero's death, old versions could count one battle and one round too many. Every number that does not fit
// the saved battles counts as too high.
void CorrectLastBattle(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<TournamentDocument>& tournament = document.CurrentTournament;
    if (!tournament || tournament->Step != Data::TournamentStep::PostBattle || !document.Army || !document.Army->Hero)
        return;

    const bool isEliminated = document.Army->Hero->HealthRatio <= 0;
    // After a battle, NumberOfCurrentBattle is already the number of the next battle.
    const int nextBattle = static_cast<int>(tournament->Battles.size()) + 1;
    if (!isEliminated || tournament->NumberOfCurrentBattle == nextBattle)
        return;

    tournament->NumberOfCurrentBattle--;
    tournament->NumberOfCurrentRound--;
    tournament->CurrentOpponentId.clear(); // An eliminated player has no next opponent.
}

void RemoveDailyChest(PlayerUserDocument& document, const UpgradeSources&) { document.DailyChest = nullptr; }

// ---- 1.1.75 ----

// Events got their own decks. During an event, ArmyDecks now contains the event's decks, and BenchedArmyDeck keeps the
// player's own decks. An event in progress begins with a copy of the player's decks.
void SeparateDecksOfEvent(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Events || IsBlank(document.Events->EventInProgress))
        return;

    document.Events->BenchedArmyDeck = Clone(document.ArmyDecks);
    // The event's decks are kept if the player repeats this event.
    document.Events->LastEventInProgress = document.Events->EventInProgress;
}

}

std::vector<StorageUpgradeEntry> GetFirstUpgrades()
{
    return {
        {"1.1.20", {FillPositionsOfAllChampions, FillPricesAndRewardsOfDailyDeals, MoveTutorialStep}},
        {"1.1.50", {SetTournamentTypeId, CountSeenArtifacts, MoveNumberOfTournaments, UnlockAvatarsOfLeagues,
                       MoveMatchmakingStatistics, FillArmiesOfBattles}},
        {"1.1.60", {FillUnlockables, CreateTournamentParameters, CreateArmyDecks}},
        {"1.1.65", {ConvertAllChampionLevels}},
        {"1.1.70", {MoveRankedMode, SetArenaOfTournament, SetArenasOfEvents, MoveAppUsage, RewardEventsWithTokens}},
        {"1.1.71", {CorrectLastBattle, RemoveDailyChest}},
        {"1.1.75", {SeparateDecksOfEvent}},
    };
}

}
