#include "Tovrask.Bravadon.Logic/Matchmaking/LocalMatchmakers.h"

#include "Base/Format.h"
#include "Base/Guid.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/RandomArmyProvider.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildInfoMockUserData.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr double SearchSeconds = 3;
constexpr int HighestHeroLevel = 15;
constexpr int HighestChampionLevel = 50;
constexpr int MostArtifactsOfAKind = 3;
constexpr int ArtifactAttempts = 10;
constexpr size_t GuildOpponents = 7;
constexpr int SmallBoardWidth = 5;
constexpr std::string_view PlayerNames[] = {
    "Bear", "Wolf", "Snake", "Shark", "Frog", "Cat", "Dog", "Turtle", "Chicken", "Sheep", "Tiger"};

Ref<BattleData> MakeBattle(int round, Ref<ArmyData> army)
{
    auto battle = New<BattleData>();
    battle->NumberOfCurrentRound = round;
    battle->Army = std::move(army);
    return battle;
}

// Returns the sum of the champions' levels. The first level is left out, because all champions have it.
int CountGainedLevels(const ArmyData& army)
{
    int levels = 0;
    for (const Ref<PlacedChampionData>& champion : army.Champions)
        levels += champion->Level - 1;
    return levels;
}

}

LocalMatchmaker::LocalMatchmaker(
    const PlayerUserData& player, const Config::Catalogs& catalogs, BattleRewardList battleRewards)
    : player(player),
      catalogs(catalogs),
      random(NewRandom()),
      battleRewards(std::move(battleRewards)),
      leagues(player.League->UnlockedLeagues.begin(), player.League->UnlockedLeagues.end()),
      champions(catalogs.ChampionsCatalog->GetAllByUnlockLeagueIds(leagues)),
      heroes(catalogs.HeroesCatalog->GetAllByUnlockLeagueIds(leagues))
{
}

Task<BaseMatchmaker::Opponents> LocalMatchmaker::MatchmakeInternal(MatchmakingParameters parameters)
{
    // The delay imitates a search on the server.
    co_await WithToken(Delay(TimeSpan::FromSeconds(SearchSeconds)), tokenSource.Token());
    Opponents opponents;
    for (int number = 1; number <= NumberOfOpponents(); number++)
        opponents.Add(GenerateOpponent(parameters, number));
    co_return opponents;
}

Ref<TournamentOpponentData> LocalMatchmaker::MakeOpponent(Battles battles)
{
    auto opponent = New<TournamentOpponentData>();
    opponent->Id = NewGuid();
    opponent->User = New<UserData>();
    opponent->User->Name = Format("Random {0} {1}", DrawAny(std::span(PlayerNames), random), random.Next(1000, 9999));
    opponent->User->FlagShortCode = DrawAny(std::span(Localization::CountryCodes::Countries), random);
    opponent->Battles = std::move(battles);
    return opponent;
}

Ref<ArmyData> LocalMatchmaker::MakeArmy(int heroLevel)
{
    if (heroes.empty())
        throw InvalidOperationException("The player's leagues have no hero for an opponent.");

    auto army = New<ArmyData>();
    army->Hero = New<HeroData>(DrawAny(heroes, random)->id, std::min(heroLevel, HighestHeroLevel));
    return army;
}

void LocalMatchmaker::WinArtifact(ArmyData& army, int round)
{
    if (battleRewards.GetRewardTypeForRound(round) != BattleRewardType::Artifact)
        return;

    const auto rarities = battleRewards.GetArtifactRewardWeightsForRound(round).ConstructRarityWeightDictionary(
        *catalogs.RaritiesCatalog);
    // If the army has enough of all artifacts of the drawn rarity, the rarity is drawn again. After the last attempt,
    // the army gets no artifact.
    for (int attempt = 0; attempt < ArtifactAttempts; attempt++)
    {
        auto artifacts = catalogs.ArtifactsCatalog->GetAllUnlockedByRarity(leagues, DrawByWeight(rarities, random));
        std::erase_if(artifacts, [&](const auto* artifact)
            { return GetArtifactCount(army.Artifacts, artifact->id) >= MostArtifactsOfAKind; });
        if (!artifacts.empty())
            return AddArtifact(army.Artifacts, DrawAny(artifacts, random)->id, 1);
    }
}

// Adds champions until the army is full. Each champion gets a random part of the level budget. If `shareEvenly` is
// true, this part is at most an equal share.
void LocalMatchmaker::AddChampions(ArmyData& army, int levelBudget, bool shareEvenly)
{
    const Simulation::BoardSpecification& board = Need(GetActiveLeague(player, catalogs).arena).BoardSpecification();
    const int ownTiles = board.Width * (board.Height / 2);
    const int fullSize =
        std::min({GetArmyLimit(army, *catalogs.ArtifactsCatalog), static_cast<int>(champions.size()), ownTiles});
    const int newChampions = fullSize - static_cast<int>(army.Champions.size());
    if (newChampions <= 0)
        return;

    const float equalShare = std::ceil(static_cast<float>(levelBudget) / static_cast<float>(newChampions));
    for (int i = 0; i < newChampions; i++)
    {
        auto champion = New<PlacedChampionData>();
        champion->Position = DrawFreeTile(army, board);
        champion->Id = DrawNewChampion(army);
        const int mostLevels = shareEvenly ? ToInt32(equalShare) : levelBudget;
        const int extraLevels = DrawLevels(mostLevels, levelBudget);
        champion->Level = 1 + extraLevels;
        levelBudget -= extraLevels;
        army.AddChampion(champion);
    }
}

Ref<ChampionPositionData> LocalMatchmaker::DrawFreeTile(
    const ArmyData& army, const Simulation::BoardSpecification& board)
{
    while (true)
    {
        const int x = random.Next(0, board.Width);
        const int y = random.Next(0, board.Height / 2);
        if (!army.GetChampionAtTile(x, y))
            return New<ChampionPositionData>(x, y);
    }
}

std::string LocalMatchmaker::DrawNewChampion(const ArmyData& army)
{
    // The loop ends, because AddChampions adds at most as many champions as there are.
    while (true)
    {
        const std::string& id = DrawAny(champions, random)->id;
        if (!army.ContainsChampion(id))
            return id;
    }
}

int LocalMatchmaker::DrawLevels(int limit, int levelBudget)
{
    const int most = std::clamp(limit, 0, HighestChampionLevel - 1);
    return std::min(random.Next(0, most + 1), std::max(levelBudget, 0));
}

Ref<TournamentOpponentData> ClassicLocalMatchmaker::GenerateOpponent(const MatchmakingParameters& parameters, int)
{
    constexpr int FewestBattles = 8;
    constexpr int MostBattles = 19;

    const int numberOfBattles = random.Next(FewestBattles, MostBattles + 1);
    int heroLevelUpRound = DrawRoundsUntilHeroLevelUp();
    // Opponents become stronger with each tournament of the player.
    const int heroLevel = random.Next(parameters.TournamentNumber, parameters.TournamentNumber + 2);
    const Ref<ArmyData> army = MakeArmy(heroLevel);
    AddChampions(*army, GetLevelBudget(*army), /*shareEvenly=*/true);
    Battles battles{MakeBattle(1, army)};
    while (static_cast<int>(battles.size()) < numberOfBattles)
        battles.Add(GenerateNextBattle(*battles.back(), heroLevelUpRound));

    const Ref<TournamentOpponentData> opponent = MakeOpponent(battles);
    if (isRanked)
        opponent->RankId = catalogs.RanksCatalog->GetRandomEntry()->id;
    return opponent;
}

// The hero gains a level after the round `heroLevelUpRound`. This parameter then becomes the round of the next level.
Ref<BattleData> ClassicLocalMatchmaker::GenerateNextBattle(const BattleData& previous, int& heroLevelUpRound)
{
    const int round = previous.NumberOfCurrentRound;
    const Ref<ArmyData> army = Clone(previous.Army);
    if (army->Hero->Level < HighestHeroLevel && round == heroLevelUpRound)
    {
        army->Hero->Level++;
        heroLevelUpRound = round + DrawRoundsUntilHeroLevelUp();
    }
    WinArtifact(*army, round);
    AddChampions(*army, GetLevelBudget(*army), /*shareEvenly=*/true);
    return MakeBattle(round + 1, army);
}

// Returns how many levels the army's champions may still gain until they have as many levels as the player's champions.
int ClassicLocalMatchmaker::GetLevelBudget(const ArmyData& army) const
{
    return CountGainedLevels(*player.Army) - CountGainedLevels(army);
}

Ref<TournamentOpponentData> GauntletLocalMatchmaker::GenerateOpponent(
    const MatchmakingParameters& parameters, int number)
{
    const int firstStrongHero = (NumberOfOpponents() + 1) * 6 / 10;
    const int firstFullBudget = (NumberOfOpponents() + 1) * 3 / 10;
    const Ref<ArmyData> army = MakeArmy(parameters.TournamentNumber + (number >= firstStrongHero ? 1 : 0));
    for (int round = 1; round < number; round++)
        WinArtifact(*army, round);
    AddChampions(*army, parameters.TournamentNumber - (number < firstFullBudget ? 1 : 0), /*shareEvenly=*/false);
    return MakeOpponent({MakeBattle(number, army)});
}

ClassicGuildLocalMatchmaker::ClassicGuildLocalMatchmaker(const Config::Catalogs& catalogs)
    : catalogs(catalogs), random(NewRandom())
{
}

Task<BaseMatchmaker::Opponents> ClassicGuildLocalMatchmaker::MatchmakeInternal(MatchmakingParameters)
{
    // The delay imitates a search on the server.
    co_await WithToken(Delay(TimeSpan::FromSeconds(SearchSeconds)), tokenSource.Token());
    auto arenas = catalogs.ArenasCatalog->entries;
    std::erase_if(arenas, [](const auto* arena) { return arena->BoardSpecification().Width <= SmallBoardWidth; });
    if (arenas.empty())
        throw InvalidOperationException("No arena is large enough for a guild tournament.");

    RandomArmyProvider armies({DrawAny(arenas, random)->BoardSpecification(), catalogs});
    Opponents opponents;
    for (size_t guildIndex = 0; guildIndex < GuildOpponents; guildIndex++)
        opponents.Add(MakeOpponent(guildIndex, armies.GetArmy()));
    co_return opponents;
}

Ref<TournamentOpponentData> ClassicGuildLocalMatchmaker::MakeOpponent(size_t guildIndex, Ref<ArmyData> army)
{
    const auto opponent = New<TournamentOpponentData>();
    opponent->Id = NewGuid();
    opponent->User = New<UserData>();
    opponent->User->Name = DrawAny(GuildInfoMockUserData::MockUsersName(), random);
    opponent->User->FlagShortCode = DrawAny(std::span(Localization::CountryCodes::Countries), random);
    opponent->AvatarId = DrawAny(catalogs.AvatarsCatalog->entries, random)->id;
    opponent->AvatarFrameId = DrawAny(catalogs.AvatarFramesCatalog->entries, random)->id;
    opponent->Battles = {MakeBattle(1, std::move(army))};

    opponent->GuildId = std::to_string(guildIndex);
    opponent->GuildName = GuildInfoMockUserData::MockGuildName.at(guildIndex);
    // If there are fewer crest parts than guilds, several guilds have the same part.
    const auto getCrestPart = [guildIndex](const auto* catalog)
    { return catalog->entries[guildIndex % catalog->entries.size()]->id; };
    opponent->GuildCrestFrameId = getCrestPart(catalogs.GuildCrestFrameCatalog);
    opponent->GuildCrestIconId = getCrestPart(catalogs.GuildCrestIconCatalog);
    opponent->GuildCrestPatternId = getCrestPart(catalogs.GuildCrestPatternCatalog);
    return opponent;
}

}
