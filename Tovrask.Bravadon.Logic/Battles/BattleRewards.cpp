#include "Tovrask.Bravadon.Logic/Battles/BattleRewards.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;
using Config::ArtifactsCatalogEntry;
using Config::ChampionCatalogEntry;

namespace
{
constexpr size_t MostRewards = 3;
constexpr int RarityAttempts = 10;
constexpr int HighestTier = 3;

// Draws a rarity, then one of the entries of it, and takes that out of the pool. Where the drawn rarities stay empty,
// any will do.
template<class Entry, class GetRarity, class GetWeight>
const Entry& TakeOne(std::vector<const Entry*>& pool, const RewardWeights& weights,
    const Config::RaritiesCatalog& rarities, const GetRarity& getRarity, const GetWeight& getWeight,
    FixedPoint::Random& random)
{
    const auto rarityWeights = weights.ConstructRarityWeightDictionary(rarities);
    std::vector<std::pair<const Entry*, float>> candidates;
    for (int attempt = 0; candidates.empty(); attempt++)
    {
        const auto* rarity = DrawByWeight(rarityWeights, random);
        for (const Entry* entry : pool)
            if (attempt == RarityAttempts || getRarity(*entry) == rarity)
                candidates.emplace_back(entry, getWeight(*entry));
    }
    const Entry* drawn = DrawByWeight(candidates, random);
    std::erase(pool, drawn);
    return *drawn;
}

class Generator
{
public:
    Generator(const PlayerUserData& player, const ApplicationContext& application,
        const BattleRewardList& battleRewards, FixedPoint::Random& random)
        : player(player),
          application(application),
          battleRewards(battleRewards),
          random(random),
          round(player.CurrentTournament()->NumberOfCurrentRound - 1)
    {
    }

    std::vector<BattleReward> Generate()
    {
        if (player.CurrentTournament()->Parameters->UseChampionsStamina)
            return GenerateStamina();

        const BattleRewardType type = battleRewards.GetRewardTypeForRound(round);
        std::vector<BattleReward> rewards;
        for (const std::string& id : battleRewards.TryGetRewardIdsForRound(round))
            rewards.push_back({id, type});
        if (!rewards.empty())
            return rewards;
        return type == BattleRewardType::Champion ? GenerateChampions() : GenerateArtifacts();
    }

private:
    std::vector<BattleReward> GenerateStamina()
    {
        std::vector<std::string> tired;
        for (const auto& [champion, stamina] : player.CurrentTournament()->ChampionsStamina)
            if (stamina->Current < stamina->Max)
                tired.push_back(champion);

        std::vector<BattleReward> rewards;
        while (rewards.size() < MostRewards && !tired.empty())
        {
            const std::string drawn = DrawAny(tired, random);
            std::erase(tired, drawn);
            rewards.push_back({drawn, BattleRewardType::Stamina});
        }
        return rewards;
    }

    // New ones are more likely.
    std::vector<BattleReward> GenerateChampions()
    {
        const BackendRewardProvider rewardProvider(player, application.Catalogs);
        auto pool = application.Catalogs.ChampionsCatalog->GetAllUnlocked(
            [&](const ChampionCatalogEntry& champion) { return rewardProvider.IsRewardableChampion(champion); });
        const auto getWeight = [&](const ChampionCatalogEntry& champion)
        { return IsChampionObtained(player, champion.id) ? 1.0f : 5.0f; };
        const BattleRewardChampionAmountList amounts(
            application.Configurations.Get(&BackendConfigs::CdnItemConfigs::BattleRewardChampionAmountList));
        const std::string& league =
            Need(application.Catalogs.LeaguesCatalog->GetEntry(player.League->ActiveLeagueId)).backendId;

        std::vector<BattleReward> rewards;
        while (rewards.size() < MostRewards && !pool.empty())
        {
            const ChampionCatalogEntry& champion = TakeOne(
                pool, battleRewards.GetChampionRewardWeightsForRound(round), *application.Catalogs.RaritiesCatalog,
                [](const ChampionCatalogEntry& entry) { return entry.rarity; }, getWeight, random);
            const auto amount = amounts.GetRewardAmountByRarityAndLeague(Need(champion.rarity), league);
            rewards.push_back({champion.id, BattleRewardType::Champion,
                random.Next(amount.MinRewardAmount, amount.MaxRewardAmount + 1)});
        }
        return rewards;
    }

    // Those that the player collects are more likely. At most one serves a class or origin only.
    std::vector<BattleReward> GenerateArtifacts()
    {
        auto pool = application.Catalogs.ArtifactsCatalog->GetAllByUnlockLeagueIds(GetArtifactLeagues());
        std::erase_if(pool, [this](const auto* artifact) { return !IsOffered(*artifact); });
        const auto getWeight = [this](const ArtifactsCatalogEntry& artifact)
        { return GetArtifactCount(player.Army->Artifacts, artifact.id) > 0 ? 1.3f : 1.0f; };

        std::vector<BattleReward> rewards;
        while (rewards.size() < MostRewards && !pool.empty())
        {
            const ArtifactsCatalogEntry& artifact = TakeOne(
                pool, battleRewards.GetArtifactRewardWeightsForRound(round), *application.Catalogs.RaritiesCatalog,
                [](const ArtifactsCatalogEntry& entry) { return entry.rarityEntry; }, getWeight, random);
            rewards.push_back({artifact.id, BattleRewardType::Artifact});
            if (IsForClassOrOrigin(artifact))
                std::erase_if(pool, [](const auto* other) { return IsForClassOrOrigin(*other); });
        }
        return rewards;
    }

    std::vector<std::string> GetArtifactLeagues() const
    {
        std::vector<std::string> leagues(player.League->UnlockedLeagues.begin(), player.League->UnlockedLeagues.end());
        for (const ChampionCatalogEntry* champion : application.Catalogs.ChampionsCatalog->entries)
            if (champion->unlockLeague && IsChampionUnlocked(player, champion->id))
                leagues.push_back(champion->unlockLeague->id);
        return leagues;
    }

    bool IsOffered(const ArtifactsCatalogEntry& artifact) const
    {
        const int count = GetArtifactCount(player.Army->Artifacts, artifact.id);
        return !artifact.excludeFromRoundRewards && artifact.Specification().GetArtifactTier(count) < HighestTier &&
               (!IsForClassOrOrigin(artifact) || AffectsAnyChampion(artifact));
    }

    static bool IsForClassOrOrigin(const ArtifactsCatalogEntry& artifact)
    {
        return Simulation::IsKind(artifact.Specification().ArtifactType, Simulation::ArtifactKind::ClassOrigin);
    }

    bool AffectsAnyChampion(const ArtifactsCatalogEntry& artifact) const
    {
        return std::ranges::any_of(application.Catalogs.ChampionsCatalog->entries,
            [&](const ChampionCatalogEntry* champion)
            {
                return IsChampionObtained(player, champion->id) &&
                       artifact.Specification().ArtifactType->IsAffected(champion->specificationConfig);
            });
    }

    const PlayerUserData& player;
    const ApplicationContext& application;
    const BattleRewardList& battleRewards;
    FixedPoint::Random& random;
    const int round; // The one that was played.
};
}

std::vector<BattleReward> GenerateBattleRewards(const PlayerUserData& player, const ApplicationContext& application,
    const BattleRewardList& battleRewards, FixedPoint::Random& random)
{
    return Generator(player, application, battleRewards, random).Generate();
}
}
