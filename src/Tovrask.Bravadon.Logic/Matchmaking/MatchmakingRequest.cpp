#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingRequest.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace Networking;

namespace
{

using Request = BravadonMatchingRequestSchema;
using Levels = Map<std::string, Ref<CharacterLevelData>>;

constexpr std::string_view DraftDuelEventMode = "draft_duel";

// DescribeOwnArmy sends the number of tournaments since the last upgrade. All other requests contain 0.
template<class Schema>
void AddCharacter(List<Ref<Schema>>& characters, const std::string& id, int level, bool isSelected,
    std::optional<int64_t> tournamentsSinceUpgrade = 0)
{
    const auto character = New<Schema>();
    character->Id = id;
    character->Level = level;
    character->Selected = isSelected;
    character->TournamentsSinceLastUpgrade = tournamentsSinceUpgrade;
    characters.Add(character);
}

std::optional<int64_t> TournamentsSince(const PlayerUserData& player, std::optional<int> tournamentNumber)
{
    if (!tournamentNumber)
        return std::nullopt;
    return player.NumberOfTournamentsPlayed() - *tournamentNumber;
}

// Adds every character that has a level, also those that the player has never used.
void DescribeOwnArmy(Request& request, const PlayerUserData& player)
{
    const auto sinceUpgrade = [&](const Map<std::string, Ref<CharacterData>>& characters, const std::string& id)
    {
        const Ref<CharacterData>* character = characters.TryGet(id);
        return TournamentsSince(player, character ? (*character)->LastUpgradedTournamentNumber : std::nullopt);
    };
    const ArmyData& army = *player.Army;
    for (const auto& [id, level] : player.UnlockedChampionLevels)
        AddCharacter(
            request.Champions, id, level->Level, army.ContainsChampion(id), sinceUpgrade(player.Champions, id));
    for (const auto& [id, level] : player.UnlockedHeroLevels)
        AddCharacter(
            request.Heroes, id, level->Level, army.Hero && army.Hero->Id == id, sinceUpgrade(player.Heroes, id));
}

// The player has not placed an army of these characters yet. The request selects the first hero, and the first
// champions until the army is full. Without a limit, the highest hero level is the size of the army.
void DescribeDraft(Request& request, const ArmyCollectionData& draft, std::optional<int> sizeLimit)
{
    int highestHeroLevel = 0;
    for (const Ref<ArmyCharacterData>& hero : draft.Heroes)
    {
        AddCharacter(request.Heroes, hero->Id, hero->Level, /*isSelected=*/hero->Id == draft.Heroes.front()->Id);
        highestHeroLevel = std::max(highestHeroLevel, hero->Level);
    }
    const int armySize = sizeLimit.value_or(highestHeroLevel);
    for (int index = 0; const Ref<ArmyCharacterData>& champion : draft.Champions)
    {
        AddCharacter(request.Champions, champion->Id, champion->Level, /*isSelected=*/index < armySize);
        ++index;
    }
}

// If several characters have the highest level, the last one is returned.
std::pair<std::string, int> GetHighest(const Levels& levels)
{
    std::pair<std::string, int> highest;
    for (const auto& [id, level] : levels)
        if (level->Level >= highest.second)
            highest = {id, level->Level};
    return highest;
}

// The player may place the best champion several times. So all selected champions are sent with the level of the best
// champion. Without a limit, the hero's level is the size of the army.
void DescribeDuplicates(Request& request, const PlayerUserData& player, std::optional<int> sizeLimit)
{
    const auto [bestHero, highestHeroLevel] = GetHighest(player.UnlockedHeroLevels);
    const int highestChampionLevel = GetHighest(player.UnlockedChampionLevels).second;
    const int armySize = sizeLimit.value_or(highestHeroLevel);
    for (int index = 0; const auto& [id, level] : player.UnlockedChampionLevels)
    {
        const bool isSelected = index < armySize;
        AddCharacter(request.Champions, id, isSelected ? highestChampionLevel : level->Level, isSelected);
        ++index;
    }
    for (const auto& [id, level] : player.UnlockedHeroLevels)
        AddCharacter(request.Heroes, id, level->Level, /*isSelected=*/id == bestHero);
}

// The player will fight with the opponents' armies, so the request contains the same army for all players.
void DescribeMirror(Request& request, const Config::Catalogs& catalogs)
{
    constexpr int NumberOfChampions = 21;
    constexpr int ChampionLevel = 15;
    constexpr int ArmySize = 10; // the number of selected champions
    constexpr int NumberOfHeroes = 2;
    constexpr int HeroLevel = 10;
    for (int index = 0; index < NumberOfChampions; index++)
        AddCharacter(request.Champions, catalogs.ChampionsCatalog->GetEntryAt(index)->id, ChampionLevel,
            /*isSelected=*/index < ArmySize);
    for (int index = 0; index < NumberOfHeroes; index++)
        AddCharacter(
            request.Heroes, catalogs.HeroesCatalog->GetEntryAt(index)->id, HeroLevel, /*isSelected=*/index == 0);
}

bool IsCasual(const Request& request)
{
    return request.TournamentMode == BravadonSnapshotSchemaTournamentMode::Classic &&
           request.TournamentEventMode != DraftDuelEventMode;
}

void DescribeArmy(Request& request, const PlayerUserData& player, const ApplicationContext& application,
    const MatchmakingParameters& parameters)
{
    if (parameters.CustomArmyCollection)
        DescribeDraft(request, *parameters.CustomArmyCollection, parameters.CustomArmySizeLimit);
    else if (parameters.MirrorOpponentFormation)
        DescribeMirror(request, application.Catalogs);
    else if (parameters.AllowChampionDuplication)
        DescribeDuplicates(request, player, parameters.CustomArmySizeLimit);
    else
        DescribeOwnArmy(request, player);

    if (IsCasual(request)) // The backend uses the heroes' levels as the size of the army.
        for (const Ref<HeroSchema>& hero : request.Heroes)
            hero->Level = GetUnlockedArmySize(player, application);
}

Ref<Request> NewGuildRequest(const TournamentSocial& social)
{
    const auto request = New<BravadonGuildMatchingRequestSchema>();
    if (const GuildInfoBase* guild = social.GetGuild())
        request->GuildId = guild->GuildId;
    request->GuildSeasonIndex = social.GetGuildWeek().Season;
    request->GuildSeasonWeekIndex = social.GetGuildWeek().Week;
    return request;
}

// Returns the player's earlier tournaments of the current type. The oldest tournament comes first.
List<Ref<TournamentStatisticsSchema>> GetEarlierTournaments(const PlayerUserData& player)
{
    const auto* played = player.Matchmaking->MatchmakingTournamentStatistics.TryGet(player.TournamentTypeId());
    auto tournaments = ToTournamentStatisticsSchemaList(played ? (*played)->TournamentStatistics : nullptr);
    std::ranges::sort(tournaments, {}, [](const auto& tournament) { return tournament->TournamentNumber; });
    return tournaments;
}

}

Ref<Request> CreateMatchmakingRequest(const PlayerUserData& player, const ApplicationContext& application,
    const TournamentConfig& config, const MatchmakingParameters& parameters)
{
    const bool isOfGuilds = config.CatalogEntry.IsOfGuilds();
    const Ref<Request> request = isOfGuilds ? NewGuildRequest(*application.Tournament.Social) : New<Request>();
    const Config::LeagueCatalogEntry& league = GetActiveLeague(player, application.Catalogs);
    request->DebugSchemaVersion = parameters.DebugSchemaVersion;
    request->CatalogVersion = parameters.CatalogVersion;
    request->PlayerName = player.User->Name;
    request->TournamentMode = parameters.TournamentType;
    request->TournamentNumber = parameters.TournamentNumber;
    request->TournamentEventMode = config.MatchmakingEventId();
    request->BoardWidth = parameters.BoardWidth;
    request->BoardHeight = parameters.BoardHeight;
    request->LeagueId = league.backendId;
    request->PrestigePoints = GetCurrencyBalance(player, Need(league.progressionCurrency).id);
    request->TournamentsSinceLastIAP = TournamentsSince(player, player.Matchmaking->LastIapBoughtTournamentNumber);
    request->TournamentStatistics = GetEarlierTournaments(player);
    DescribeArmy(*request, player, application, parameters);
    return request;
}

}
