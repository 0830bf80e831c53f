#include "Tovrask.Bravadon.Logic/Opponents/OpponentsGenerator.h"

#include "Base/Guid.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/DpsEnduranceAdjuster.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;

namespace
{

constexpr int MaxHeroLevel = 15;
constexpr int MaxChampionLevel = 50;

bool HasId(const Config::CatalogEntry* entry, const std::string& id) { return entry && entry->id == id; }

template<class Entry>
const Entry* TryDraw(const std::vector<const Entry*>& entries, FixedPoint::Random& random)
{
    return entries.empty() ? nullptr : DrawAny(entries, random);
}

bool Matches(CollectionGenerationFilter filter, const std::string& id, const Config::CatalogEntry& entry,
    const Config::CatalogEntry* rarity)
{
    switch (filter)
    {
    case CollectionGenerationFilter::Exact:
        return entry.id == id;
    case CollectionGenerationFilter::Random:
        return true;
    case CollectionGenerationFilter::RandomByRarity:
        return HasId(rarity, id);
    }
    throw ArgumentOutOfRangeException("filter");
}

bool Matches(const ChampionGenerationConfig& config, const Config::ChampionCatalogEntry& champion)
{
    switch (config.Filter)
    {
    case ChampionGenerationFilter::Exact:
        return champion.id == config.Id;
    case ChampionGenerationFilter::Random:
        return true;
    case ChampionGenerationFilter::RandomByOrigin:
        return HasId(champion.origin, config.Id);
    case ChampionGenerationFilter::RandomByClass:
        return HasId(champion.championClass, config.Id);
    case ChampionGenerationFilter::RandomByRarity:
        return HasId(champion.rarity, config.Id);
    }
    throw ArgumentOutOfRangeException("filter");
}

Ref<UserData> NewNumberedUser(std::string_view nameKey, size_t number)
{
    auto user = New<UserData>();
    user->Name = Format("{0} {1}", Localizer::Instance().GetText(nameKey), number);
    return user;
}

std::string TextOf(std::optional<int> coordinate) { return coordinate ? std::to_string(*coordinate) : ""; }

}

Ref<ArmyData> GetPotentialPlayerArmy(
    const PlayerUserData& player, const Config::Catalogs& catalogs, std::optional<int> armySizeLimit)
{
    auto army = New<ArmyData>();
    army->Hero = New<HeroData>();
    for (const auto [id, hero] : player.UnlockedHeroLevels)
    {
        if (hero->Level < army->Hero->Level)
            continue;
        army->Hero->Id = id;
        army->Hero->Level = hero->Level;
    }

    for (const auto [id, owned] : player.UnlockedChampionLevels)
        if (owned->Level > 0 && Need(catalogs.ChampionsCatalog).GetEntry(id)) // An update may remove champions.
            army->Champions.Add(New<PlacedChampionData>(id, owned->Level));
    std::ranges::stable_sort(army->Champions, std::greater(), [](const auto& champion) { return champion->Level; });
    const int size = armySizeLimit > 0 ? *armySizeLimit : army->Hero->Level;
    army->Champions.Resize(std::min(army->Champions.size(), static_cast<size_t>(size)));
    return army;
}

Ref<UserData> NewUserNamedAfterHero(const Config::HeroCatalogEntry& hero)
{
    auto user = New<UserData>();
    user->NameKey = hero.heroNameKey;
    user->Name = Localizer::Instance().GetText(user->NameKey);
    return user;
}

List<Ref<TournamentOpponentData>> GenerateOpponents(const OpponentsGenerationConfig& config,
    const Simulation::BoardSpecification& board, const PlayerUserData& player, const Config::Catalogs& catalogs)
{
    BattleGenerator battles(catalogs, board, GetPotentialPlayerArmy(player, catalogs, config.PlayerArmySizeLimit));
    const std::string& nameKey = config.OpponentNameOverrideLocalizationKey;

    auto opponents = List<Ref<TournamentOpponentData>>::New();
    for (const Ref<OpponentGenerationConfig>& opponentConfig : config.Opponents)
    {
        auto opponent = New<TournamentOpponentData>();
        opponent->Id = NewGuid();
        for (const Ref<BattleGenerationConfig>& battle : opponentConfig->Battles)
            opponent->Battles.Add(battles.Generate(*battle, static_cast<int>(opponent->Battles.size()) + 1));

        if (nameKey.empty())
            opponent->User = NewUserNamedAfterHero(
                Need(catalogs.HeroesCatalog->GetEntry(opponent->Battles.front()->Army->Hero->Id)));
        else
            opponent->User = NewNumberedUser(nameKey, /*number=*/opponents.size() + 1);
        opponents.Add(opponent);
    }
    return opponents;
}

BattleGenerator::BattleGenerator(
    const Config::Catalogs& catalogs, const Simulation::BoardSpecification& board, Ref<ArmyData> armyToMatch)
    : catalogs(catalogs), board(board), armyToMatch(std::move(armyToMatch)), random(NewRandom())
{
}

Ref<BattleData> BattleGenerator::Generate(const BattleGenerationConfig& config, int battleNumber)
{
    auto army = New<ArmyData>(List<Ref<PlacedChampionData>>::New());
    army->Hero = GenerateHero(*config.Hero);
    for (const Ref<ChampionGenerationConfig>& championConfig : config.Champions)
    {
        auto champion = New<PlacedChampionData>();
        champion->Level = GenerateLevel(championConfig->Level, MaxChampionLevel);
        champion->Id = GenerateChampion(*championConfig, *army, config.ForceUniqueChampions);
        champion->Position = GeneratePosition(*championConfig, *army);
        army->Champions.Add(champion);
    }
    if (armyToMatch && config.PowerAdjustment)
        DpsEnduranceAdjuster::AdjustPower(*config.PowerAdjustment, *army, *armyToMatch, catalogs);

    auto battle = New<BattleData>();
    battle->NumberOfCurrentRound = config.RoundNumber.value_or(battleNumber);
    battle->Army = army;
    return battle;
}

// Only dungeons use this function. In other events, generated opponents have no artifacts.
Ref<BattleData> BattleGenerator::GenerateWithArtifacts(const BattleGenerationConfig& config, int battleNumber)
{
    const Ref<BattleData> battle = Generate(config, battleNumber);
    for (const Ref<ArtifactGenerationConfig>& artifactConfig : config.Artifacts)
        if (Ref<ArtifactData> artifact = TryGenerateArtifact(*artifactConfig))
            battle->Army->Artifacts.Add(std::move(artifact));
    return battle;
}

Ref<HeroData> BattleGenerator::GenerateHero(const HeroGenerationConfig& config)
{
    const auto isCandidate = [&](const auto& hero) { return Matches(config.Filter, config.Id, hero, hero.rarity); };
    const auto* entry = TryDraw(Config::Lookup::All(catalogs.HeroesCatalog->entries, isCandidate), random);
    if (!entry)
        throw Exception(Format("Unable to generate hero with the specified config - filter: {0}, id: {1}.",
            NameOfValue(config.Filter), config.Id));

    const int level = GenerateLevel(config.Level, MaxHeroLevel);
    return New<HeroData>(entry->id, std::min(level, MaxHeroLevel)); // A configured level may be too high.
}

std::string BattleGenerator::GenerateChampion(
    const ChampionGenerationConfig& config, const ArmyData& army, bool forceUnique)
{
    const auto isCandidate = [&](const Config::ChampionCatalogEntry& champion)
    { return Matches(config, champion) && !(forceUnique && army.ContainsChampion(champion.id)); };
    const auto* entry = config.Filter == ChampionGenerationFilter::Exact
                            ? catalogs.GetChampionOrMinionEntry(config.Id)
                            : TryDraw(Config::Lookup::All(catalogs.ChampionsCatalog->entries, isCandidate), random);
    if (!entry)
        throw Exception(Format("Unable to generate champion with the specified config - filter: {0}, id: {1}.",
            NameOfValue(config.Filter), config.Id));
    return entry->id;
}

Ref<ChampionPositionData> BattleGenerator::GeneratePosition(
    const ChampionGenerationConfig& config, const ArmyData& army)
{
    const std::optional<int> wantedX = config.PositionX;
    const std::optional<int> wantedY = config.PositionY;
    const int rows = board.Height / 2;
    // If the configuration has one coordinate, it must also have the other one.
    const bool isInside = wantedX >= 0 && wantedX < board.Width && wantedY >= 0 && wantedY < rows;
    if ((wantedX || wantedY) && !isInside)
        throw Exception(Format("Unable to generate champion position with the specified config because the position "
                               "x: {0} y: {1} is not inside the board with size width: {2} height: {3}.",
            TextOf(wantedX), TextOf(wantedY), board.Width, rows));

    std::vector<std::pair<int, int>> candidates;
    for (int x = 0; x < board.Width; ++x)
        for (int y = 0; y < rows; ++y)
            if (x == wantedX.value_or(x) && y == wantedY.value_or(y) && !army.GetChampionAtTile(x, y))
                candidates.emplace_back(x, y);
    if (candidates.empty())
        throw Exception(Format("Unable to generate champion position with the specified config because the position "
                               "is already taken - x: {0} y: {1}.",
            TextOf(wantedX), TextOf(wantedY)));

    const auto [x, y] = DrawAny(candidates, random);
    return New<ChampionPositionData>(x, y);
}

// Returns null if there is no artifact to draw.
Ref<ArtifactData> BattleGenerator::TryGenerateArtifact(const ArtifactGenerationConfig& config)
{
    if (!config.Count)
        throw NotSupportedException("Through current flow there should be no nulls here, check artifact generator");

    const auto isCandidate = [&](const auto& artifact)
    { return Matches(config.Filter, config.Id, artifact, artifact.rarityEntry); };
    const auto* entry = TryDraw(Config::Lookup::All(catalogs.ArtifactsCatalog->entries, isCandidate), random);
    if (!entry)
        return nullptr;

    // Count only applies to artifacts that are chosen by id or by rarity.
    return New<ArtifactData>(entry->id, config.Filter == CollectionGenerationFilter::Random ? 1 : *config.Count);
}

int BattleGenerator::GenerateLevel(std::optional<int> configured, int maxLevel)
{
    return configured ? *configured : random.Next(1, maxLevel + 1);
}

}
