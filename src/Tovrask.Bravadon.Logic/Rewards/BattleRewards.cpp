#include "Tovrask.Bravadon.Logic/Rewards/BattleRewards.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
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
constexpr int ArtifactDraws = 10;
constexpr int HighestTier = 3;

// A reward with twice the weight is drawn twice as often.
constexpr float WeightOfOwnedChampion = 1;
constexpr float WeightOfNewChampion = 5;
constexpr float WeightOfArtifact = 1;
constexpr float WeightOfCollectedArtifact = 1.3f;

using ArtifactWeights = std::vector<std::pair<const ArtifactsCatalogEntry*, float>>;

class Generator
{
public:
    Generator(const PlayerUserData& player, const ApplicationContext& application,
        const BattleRewardList& battleRewards, FixedPoint::Random& random)
        : player(player),
          application(application),
          battleRewards(battleRewards),
          random(random),
          round(player.CurrentTournament()->NumberOfCurrentRound - 1), // The table of rewards counts from 0.
          mode(application.Catalogs.TournamentsCatalog->GetEntry(
              player.CurrentTournament()->Parameters->TournamentTypeId))
    {
    }

    std::vector<BattleReward> Generate()
    {
        if (player.CurrentTournament()->Parameters->UseChampionsStamina)
            return GenerateStamina();

        const BattleRewardType type = battleRewards.GetRewardTypeForRound(round);
        std::vector<BattleReward> rewards;
        for (const std::string& id : battleRewards.TryGetRewardIdsForRound(round))
            rewards.push_back({.RewardId = id, .RewardType = type});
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
        for (const std::string& champion : TakeRandomElements(tired, std::min(MostRewards, tired.size()), random))
            rewards.push_back({.RewardId = champion, .RewardType = BattleRewardType::Stamina});
        return rewards;
    }

    std::vector<BattleReward> GenerateChampions()
    {
        const LootRewardGenerator loot(player, application);
        const RarityWeights rarities = GetChampionRarities(loot);
        size_t candidates = 0;
        for (const auto& [rarity, weight] : rarities)
            candidates += loot.GetRewardable(Config::CurrencyType::Champion, rarity).size();

        std::vector<BattleReward> rewards;
        while (rewards.size() < std::min(MostRewards, candidates))
        {
            const BattleReward drawn = DrawChampion(loot, rarities);
            if (!Offers(rewards, drawn.RewardId)) // A repeated champion is drawn again.
                rewards.push_back(drawn);
        }
        return rewards;
    }

    // Draws a rarity, a champion of this rarity, and the number of cards. Saved games contain seeds for these draws, so
    // their order must not change.
    BattleReward DrawChampion(const LootRewardGenerator& loot, const RarityWeights& rarities)
    {
        const Config::RaritiesCatalogEntry* rarity = DrawByWeight(rarities, random);
        std::vector<std::pair<std::string, float>> champions;
        for (const auto* champion : loot.GetRewardable(Config::CurrencyType::Champion, rarity))
            champions.emplace_back(
                champion->id, IsChampionObtained(player, champion->id) ? WeightOfOwnedChampion : WeightOfNewChampion);
        const std::string& id = DrawByWeight(champions, random);

        const BattleRewardChampionAmountList amounts(
            application.Configurations.Get(&BackendConfigs::CdnItemConfigs::BattleRewardChampionAmountList));
        const std::string& league =
            Need(application.Catalogs.LeaguesCatalog->GetEntry(player.League->ActiveLeagueId)).backendId;
        const auto amount = amounts.GetRewardAmountByRarityAndLeague(*rarity, league);
        const int cards = random.Next(amount.MinRewardAmount, amount.MaxRewardAmount + 1);
        return {.RewardId = id, .RewardType = BattleRewardType::Champion, .RewardCount = cards};
    }

    // Returns the rarities that have a weight in this round and a champion to give. If there are none, any rarity with
    // a champion can be drawn.
    RarityWeights GetChampionRarities(const LootRewardGenerator& loot) const
    {
        RarityWeights rarities = battleRewards.GetChampionRewardWeightsForRound(round).ConstructRarityWeightDictionary(
            *application.Catalogs.RaritiesCatalog);
        const Rarities available = GetRarities(loot.GetRewardable(Config::CurrencyType::Champion));
        std::erase_if(rarities,
            [&](const auto& entry) { return entry.second <= 0 || std::ranges::count(available, entry.first) == 0; });
        if (rarities.empty())
            for (const auto* rarity : available)
                rarities.emplace_back(rarity, 1.0f);
        return rarities;
    }

    std::vector<BattleReward> GenerateArtifacts()
    {
        const std::vector<std::string> leagues = GetArtifactLeagues();
        const RarityWeights rarities =
            battleRewards.GetArtifactRewardWeightsForRound(round).ConstructRarityWeightDictionary(
                *application.Catalogs.RaritiesCatalog);

        std::vector<BattleReward> rewards;
        for (int draw = 0; draw < ArtifactDraws && rewards.size() < MostRewards; draw++)
        {
            const ArtifactWeights pool = GetArtifactPool(leagues, DrawByWeight(rarities, random));
            if (!pool.empty())
                TryOffer(*DrawByWeight(pool, random), rewards);
        }
        if (rewards.size() < MostRewards)
            FillWithAnyArtifacts(leagues, rewards);
        return rewards;
    }

    // Artifacts that the player already collects have a higher weight.
    ArtifactWeights GetArtifactPool(
        const std::vector<std::string>& leagues, const Config::RaritiesCatalogEntry* rarity) const
    {
        ArtifactWeights pool;
        for (const auto* artifact : application.Catalogs.ArtifactsCatalog->GetAllUnlockedByRarity(leagues, rarity))
        {
            const int owned = GetArtifactCount(player.Army->Artifacts, artifact->id);
            const bool isCollected = owned == 1 || owned == 2; // Three are enough for the highest tier.
            if (!artifact->excludeFromRoundRewards && IsKindAllowed(*artifact))
                pool.emplace_back(artifact, isCollected ? WeightOfCollectedArtifact : WeightOfArtifact);
        }
        return pool;
    }

    // Draws one artifact of any rarity for each missing reward. These draws ignore excludeFromRoundRewards. If a draw
    // repeats an artifact of an earlier draw, or if the artifact would have no effect, there are fewer rewards. The
    // draws must stay as they are, because saved games contain their seed and must show the same rewards again.
    void FillWithAnyArtifacts(const std::vector<std::string>& leagues, std::vector<BattleReward>& rewards)
    {
        // The usual draws should find enough artifacts.
        Report(std::make_exception_ptr(InvalidOperationException("Could not generate artifacts!")));
        auto pool = application.Catalogs.ArtifactsCatalog->GetAllByUnlockLeagueIds(leagues);
        std::erase_if(pool, [&](const auto* artifact) { return Offers(rewards, artifact->id); });
        for (size_t missing = MostRewards - rewards.size(); missing > 0; missing--)
        {
            // At most one offered artifact may be for a class or origin, so the pool is checked before each draw.
            std::erase_if(pool, [this](const auto* artifact) { return !IsKindAllowed(*artifact); });
            if (!pool.empty())
                TryOffer(*DrawAny(pool, random), rewards);
        }
    }

    void TryOffer(const ArtifactsCatalogEntry& artifact, std::vector<BattleReward>& rewards)
    {
        const int tier =
            artifact.Specification().GetArtifactTier(GetArtifactCount(player.Army->Artifacts, artifact.id));
        if (tier >= HighestTier || Offers(rewards, artifact.id))
            return;
        if (IsForClassOrOrigin(artifact) && !AffectsAnyChampion(artifact)) // The artifact would have no effect.
            return;

        rewards.push_back({.RewardId = artifact.id, .RewardType = BattleRewardType::Artifact});
        offersClassOrOriginArtifact |= IsForClassOrOrigin(artifact);
    }

    // A champion may be unlocked while its league is still locked. The artifacts of such leagues are offered, too.
    std::vector<std::string> GetArtifactLeagues() const
    {
        std::vector<std::string> leagues(player.League->UnlockedLeagues.begin(), player.League->UnlockedLeagues.end());
        for (const ChampionCatalogEntry* champion : application.Catalogs.ChampionsCatalog->entries)
            if (champion->unlockLeague && IsChampionUnlocked(player, champion->id))
                leagues.push_back(champion->unlockLeague->id);
        return leagues;
    }

    static bool Offers(const std::vector<BattleReward>& rewards, const std::string& id)
    {
        return std::ranges::count(rewards, id, &BattleReward::RewardId) > 0;
    }

    bool IsKindAllowed(const ArtifactsCatalogEntry& artifact) const
    {
        return (!offersClassOrOriginArtifact || !IsForClassOrOrigin(artifact)) && IsUseful(artifact) &&
               !(IsOwned(artifact) && ActsOnlyOnce(artifact));
    }

    bool IsOwned(const ArtifactsCatalogEntry& artifact) const
    {
        return GetArtifactCount(player.Army->Artifacts, artifact.id) > 0;
    }

    // Returns true if a second copy of the artifact has no effect. An artifact that transforms all others has only one
    // tier, but works again with each copy.
    static bool ActsOnlyOnce(const ArtifactsCatalogEntry& artifact)
    {
        return artifact.Specification().Tiers.size() == 1 &&
               !dynamic_cast<const Config::ArtifactsTransformArtifactConfig*>(artifact.effectConfig);
    }

    // Returns false for artifacts that would have no effect in this tournament.
    bool IsUseful(const ArtifactsCatalogEntry& artifact) const
    {
        if (&artifact == application.Configurations.SpecialArtifactsConfig().freeRewardReRoll)
            return IsFreeReRollUseful();
        if (dynamic_cast<const Config::IncreaseArmyLimitArtifactConfig*>(artifact.effectConfig))
            return !IsArmyLent(); // No champion can join a lent army.
        if (dynamic_cast<const Config::PreBattleModifyArtifactsConfig*>(artifact.effectConfig))
            return LacksCurse();

        // Outside of the classic mode, each victory takes one life or all lives from the opponent, so additional damage
        // has no effect.
        return LogicType() == Config::TournamentLogicType::Classic ||
               !dynamic_cast<const Config::BattleEndDamageBoostArtifactConfig*>(artifact.effectConfig);
    }

    // The artifact allows a free reroll of the rewards after each later battle.
    bool IsFreeReRollUseful() const
    {
        if (IsArmyLent()) // Before the next battle, the next opponent's army replaces this army and its artifacts.
            return false;
        if (!application.OnboardingContext.WasShopIntroduced()) // The reroll button appears together with the shop.
            return false;

        const bool isSingleBattle = LogicType() == Config::TournamentLogicType::SingleBattle;
        const bool isDungeon = isSingleBattle && !mode->clearArtifacts; // a series of single battles with one army
        return !isSingleBattle || isDungeon; // After any other single battle, there are no later rewards.
    }

    // Returns true if there is a curse that the army does not have yet. PreBattleModifyArtifactsConfig adds such a
    // curse before each battle, drawn at random.
    bool LacksCurse() const
    {
        const auto& leagues = player.League->UnlockedLeagues;
        return std::ranges::any_of(
            application.Catalogs.ArtifactsCatalog->GetAllByUnlockLeagueIds({leagues.begin(), leagues.end()}),
            [this](const ArtifactsCatalogEntry* artifact)
            {
                return Simulation::IsKind(artifact->Specification().ArtifactType, Simulation::ArtifactKind::Curse) &&
                       !IsOwned(*artifact);
            });
    }

    static bool IsForClassOrOrigin(const ArtifactsCatalogEntry& artifact)
    {
        return Simulation::IsKind(artifact.Specification().ArtifactType, Simulation::ArtifactKind::ClassOrigin);
    }

    bool AffectsAnyChampion(const ArtifactsCatalogEntry& artifact) const
    {
        return std::ranges::any_of(application.Catalogs.ChampionsCatalog->entries,
            [&](const ChampionCatalogEntry* champion) {
                return CanFight(*champion) &&
                       artifact.Specification().ArtifactType->IsAffected(champion->specificationConfig);
            });
    }

    bool CanFight(const ChampionCatalogEntry& champion) const
    {
        if (IsArmyLent())
            return player.Army->ContainsChampion(champion.id);

        const auto forbids = [&](const ClassOriginLimit& limit)
        {
            return limit.AllowedChampions == 0 &&
                   Need(champion.specificationConfig)
                       .IsOfType(GetClassOrOriginSpecification(application.Catalogs, limit.ClassOriginId));
        };
        return IsChampionObtained(player, champion.id) &&
               std::ranges::none_of(GetClassOriginLimits(player.CurrentTournament()->Parameters->Modifiers), forbids);
    }

    Config::TournamentLogicType LogicType() const
    {
        return mode ? mode->tournamentLogicType : Config::TournamentLogicType::Classic;
    }

    bool IsArmyLent() const { return mode && mode->useOpponentsFormation; }

    const PlayerUserData& player;
    const ApplicationContext& application;
    const BattleRewardList& battleRewards;
    FixedPoint::Random& random;
    const int round; // 0 before the first battle
    const Config::TournamentCatalogEntry* const mode;
    bool offersClassOrOriginArtifact = false; // At most one such artifact is offered.
};

}

std::vector<BattleReward> GenerateBattleRewards(const PlayerUserData& player, const ApplicationContext& application,
    const BattleRewardList& battleRewards, FixedPoint::Random& random)
{
    // The rewards that a developer has chosen are only used for one draw.
    const std::vector<LockedRewardData> chosen = std::exchange(LockedRewardData::Rewards, {});
    if (chosen.empty())
        return Generator(player, application, battleRewards, random).Generate();

    std::vector<BattleReward> rewards;
    for (const LockedRewardData& reward : chosen)
        rewards.push_back(
            {.RewardId = reward.RewardId, .RewardType = reward.RewardType, .RewardCount = reward.RewardCount});
    return rewards;
}

}
