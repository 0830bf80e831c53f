#include "LocalServer/Matchmaking/InventedArmies.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include <ranges>

namespace LocalServer
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using Config::ChampionCatalogEntry;
using Logic::DrawAny;

namespace
{

constexpr int ArtifactsOnOffer = 3;
constexpr int MostArtifactsOfAKind = 3;
// The heroes of these first leagues can appear in every league. Otherwise beginners would always meet the same hero.
constexpr size_t LeaguesWithHeroesForAll = 3;
constexpr size_t LeaguesWithoutSynergies = 2; // In these leagues, players have not discovered synergies yet.
constexpr double ShareInFront = 0.4;
// The next champion of a team has the highest sum of liking, synergy gain and, if it fits, the value of the needed row.
constexpr double HighestLiking = 2; // for a common champion
constexpr double ValueOfNeededRow = 2;

bool StandsInFront(const ChampionCatalogEntry& champion, const Simulation::BoardSpecification& board)
{
    return Logic::BottomTiles(board).Occupy(champion)->Y == board.Height / 2 - 1;
}

// The synergy of a class reaches its next tier with the second and the fourth champion. So the third champion counts
// less. The same values are used for origins, although their synergies reach the next tier with the second and the
// third champion.
double GetSynergyGain(const ChampionCatalogEntry& champion, const std::vector<const ChampionCatalogEntry*>& team)
{
    const auto gain = [](int64_t alike)
    {
        if (alike == 0)
            return 0.0;
        return alike % 2 == 1 ? 1 : 0.6;
    };
    return gain(std::ranges::count(team, champion.origin, &ChampionCatalogEntry::origin)) +
           gain(std::ranges::count(team, champion.championClass, &ChampionCatalogEntry::championClass));
}

bool IsOfUse(const Config::ArtifactsCatalogEntry& artifact, const ArmyData& army, const Config::Catalogs& catalogs)
{
    const auto* type = artifact.Specification().ArtifactType;
    if (!Simulation::IsKind(type, Simulation::ArtifactKind::ClassOrigin))
        return true;

    // An artifact for one class or origin is useless if the army has no such champion.
    const auto isAffected = [&](const Ref<PlacedChampionData>& champion)
    { return type->IsAffected(Need(catalogs.ChampionsCatalog->GetEntry(champion->Id)).specificationConfig); };
    return std::ranges::any_of(army.Champions, isAffected);
}

// Invented players never take artifacts with effects outside of battles, for example a larger army.
bool MayTake(const Config::ArtifactsCatalogEntry& artifact, const ArmyData& army, const Config::Catalogs& catalogs)
{
    return !artifact.excludeFromRoundRewards && !artifact.isObtainableWithBattlePass && !artifact.effectConfig &&
           Logic::GetArtifactCount(army.Artifacts, artifact.id) < MostArtifactsOfAKind &&
           IsOfUse(artifact, army, catalogs);
}

}

InventedArmies::InventedArmies(Rules rules, FixedPoint::Random& random) : rules(std::move(rules)), random(random) {}

List<Ref<Networking::BattleSchema>> InventedArmies::InventBattles(const Strength& strength, int rounds)
{
    const Ref<ArmyData> army = MakeArmy(strength);
    List<Ref<Networking::BattleSchema>> battles;
    for (int round = 1; round <= rounds; round++)
    {
        const auto battle = New<Networking::BattleSchema>();
        battle->RoundNumber = round;
        battle->FinalBattle = round == rounds;
        battle->Army = Logic::ToSchema<Networking::ArmySchema>(army.Get());
        battles.Add(battle);
        TakeReward(*army, round, strength.skill);
    }
    return battles;
}

Ref<ArmyData> InventedArmies::MakeArmy(const Strength& strength)
{
    const auto army = New<ArmyData>();
    army->Hero = New<HeroData>(ChooseHero(), strength.heroLevel);

    Logic::BottomTiles tiles(rules.board);
    const bool prefersTheOtherSide = random.Next(0, 2) == 1;
    for (const ChampionCatalogEntry* entry : ChooseTeam(strength.skill))
    {
        const double level =
            rules.levelOfAll > 0 ? rules.levelOfAll : strength.championPower / rules.powerPerLevel(entry->id);
        // The level is rounded up or down at random, so that the average is right.
        const int roundedLevel = static_cast<int>(level + random.NextDouble());
        const auto champion =
            New<PlacedChampionData>(entry->id, Logic::GetClampedLevel(roundedLevel), tiles.Occupy(*entry));
        if (prefersTheOtherSide)
            champion->Position->X = rules.board.Width - 1 - champion->Position->X;
        army->AddChampion(champion);
    }
    return army;
}

std::string InventedArmies::ChooseHero()
{
    std::vector<std::string> leagues;
    const size_t count = std::max(rules.leagues.size(), LeaguesWithHeroesForAll);
    for (const auto* league : rules.catalogs.LeaguesCatalog->entries | std::views::take(count))
        leagues.push_back(league->id);

    auto heroes = rules.catalogs.HeroesCatalog->GetAllByUnlockLeagueIds(leagues);
    std::erase_if(heroes, [this](const auto* hero) { return !MayChoose(hero->id); });
    return DrawAny(heroes, random)->id;
}

bool InventedArmies::MayChoose(const std::string& characterId) const
{
    return rules.lent.empty() || std::ranges::count(rules.lent, characterId) > 0;
}

std::vector<InventedArmies::Candidate> InventedArmies::FindCandidates()
{
    std::vector<Candidate> candidates;
    for (const auto* champion : rules.catalogs.ChampionsCatalog->GetAllByUnlockLeagueIds(rules.leagues))
        if (MayChoose(champion->id))
            candidates.push_back({
                .champion = champion,
                .standsInFront = StandsInFront(*champion, rules.board),
                // Rare champions have more power per level. They are chosen less often, because few players own them.
                .liking = HighestLiking * random.NextDouble() / rules.powerPerLevel(champion->id),
            });
    return candidates;
}

InventedArmies::Team InventedArmies::ChooseTeam(double skill)
{
    std::vector<Candidate> candidates = FindCandidates();
    const double wishForSynergies = rules.leagues.size() > LeaguesWithoutSynergies ? 0.5 + skill : 0;
    Team team;
    int inFront = 0;
    const int tiles = rules.board.Width * (rules.board.Height / 2); // An army stands on its half of the board.
    const int size = std::min(rules.armySize, tiles);
    while (std::ssize(team) < size && !candidates.empty())
    {
        const bool needsFront = inFront < ShareInFront * static_cast<double>(team.size() + 1);
        const auto valueOf = [&](const Candidate& candidate)
        {
            const double rowValue = candidate.standsInFront == needsFront ? ValueOfNeededRow : 0;
            return candidate.liking + wishForSynergies * GetSynergyGain(*candidate.champion, team) + rowValue;
        };
        const auto best = std::ranges::max_element(candidates, {}, valueOf);
        team.push_back(best->champion);
        inFront += best->standsInFront;
        candidates.erase(best);
    }
    return team;
}

void InventedArmies::TakeReward(ArmyData& army, int round, double skill)
{
    const BattleRewardType reward = rules.rewards.GetRewardTypeForRound(round);
    const bool canUpgrade = rules.levelOfAll == 0; // Otherwise, all champions have the same fixed level.
    if (reward == BattleRewardType::Artifact)
        TakeArtifact(army, round, skill);
    if (reward == BattleRewardType::Champion && canUpgrade)
    {
        // The cards of one reward are enough to upgrade a champion by one level.
        PlacedChampionData& upgraded = *DrawAny(army.Champions, random);
        upgraded.Level = Logic::GetClampedLevel(upgraded.Level + 1);
    }
}

// Draws a rarity, then an artifact. Returns null if the army cannot take any artifact of this rarity.
const Config::ArtifactsCatalogEntry* InventedArmies::DrawArtifact(const ArmyData& army, int round)
{
    const Logic::RewardWeights weights = rules.rewards.GetArtifactRewardWeightsForRound(round);
    const auto* rarity =
        Logic::DrawByWeight(weights.ConstructRarityWeightDictionary(*rules.catalogs.RaritiesCatalog), random);
    auto artifacts = rules.catalogs.ArtifactsCatalog->GetAllUnlockedByRarity(rules.leagues, rarity);
    std::erase_if(artifacts, [&](const auto* artifact) { return !MayTake(*artifact, army, rules.catalogs); });
    return artifacts.empty() ? nullptr : DrawAny(artifacts, random);
}

// Takes one of several offered artifacts. Skilled players prefer rare artifacts, and artifacts that they already have.
void InventedArmies::TakeArtifact(ArmyData& army, int round, double skill)
{
    const Config::ArtifactsCatalogEntry* best = nullptr;
    double bestValue = 0;
    for (int offer = 0; offer < ArtifactsOnOffer; offer++)
    {
        const Config::ArtifactsCatalogEntry* offered = DrawArtifact(army, round);
        if (!offered)
            continue;

        // The catalog begins with the common rarity, so common artifacts have the rareness 0.
        const int rareness = rules.catalogs.RaritiesCatalog->GetIndexOf(*offered->rarityEntry);
        const int owned = Logic::GetArtifactCount(army.Artifacts, offered->id);
        const double value = random.NextDouble() + skill * (rareness + owned);
        if (!best || value > bestValue)
        {
            best = offered;
            bestValue = value;
        }
    }
    if (best)
        Logic::AddArtifact(army.Artifacts, best->id, /*count=*/1);
}

}
