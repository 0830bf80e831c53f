#pragma once

#include "Base/Event.h"
#include "Host/Scene/Geometry.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/RerollModel.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.FixedPoint/Random.h"

#include <set>

namespace Tovrask::Bravadon::Config
{
struct BattleRewardStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct PlayerUserData;
struct TournamentData;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;
struct BattleReward;

// The rewards that the player can choose from before a round. They stay the same until the player chooses one or
// rerolls them.
class BattleRewardStateModel
{
public:
    using Rewards = std::vector<std::shared_ptr<Data::Reward>>;

    BattleRewardStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        const Config::BattleRewardStateConfig& config);
    ~BattleRewardStateModel();

    struct ReRollRewardsEventArgs
    {
        int ReRollCount = 0;
        int ReRollPrice = 0; // the price that was paid
        const Config::CurrencyCatalogEntry* ReRollCurrency = nullptr;
        Rewards PreviousRewards;
        Rewards NewRewards;
    };
    Event<const ReRollRewardsEventArgs&> OnReRollRewards;

    const Rewards& GetRewards() const { return rewards; }
    const Data::Reward& GetRewardByGuid(std::string_view rewardGuid) const; // throws if no such reward is offered
    Data::BattleRewardType GetRewardTypeForCurrentRound() const;

    int ReRollCount; // number of rerolls of this round's rewards, including those before a restart of the game
    int GetReRollPrice() const { return reRoll.GetReRollPrice(); }
    std::string GetReRollFreeText() const { return reRoll.GetReRollFreeText(); }
    // False if the player is in a dungeon whose time is over. The dungeon then ends after the next battle, so the
    // player can no longer reroll the rewards.
    bool CanRewardsBeUsed() const;
    bool TryReRollRewards(); // False when the player cannot pay, or a developer has chosen the rewards.

    // Claims the reward, continues the tournament and saves the player.
    void ClaimReward(std::string_view rewardGuid, Host::Vector2 screenPosition);

    void GoOnToBattle(); // Continues the tournament without a reward. ClaimReward also continues it.

    // Gives artifacts to opponents, so that they keep up with the player.
    void GenerateMissingOpponentArtifactRewards();

private:
    void GenerateRewards();
    std::vector<BattleReward> DrawNewRewards();
    std::shared_ptr<Data::Reward> MakeReward(const BattleReward& drawn) const;
    std::shared_ptr<Data::Reward> MakeChampionReward(const std::string& championId, int cards) const;
    std::shared_ptr<Data::Reward> MakeArtifactReward(const std::string& artifactId, int count) const;
    std::shared_ptr<Data::Reward> MakeStaminaReward(const std::string& championId, int amount) const;
    void Claim(const Data::ChampionBattleReward& reward, Host::Vector2 screenPosition);
    void Claim(const Data::ArtifactBattleReward& reward, Host::Vector2 screenPosition);
    void Claim(const Data::StaminaBattleReward& reward, Host::Vector2 screenPosition);
    void LetFlyIn(const Data::CurrencyData& currency, Host::Vector2 screenPosition);
    Data::TournamentData& CurrentTournament() const;

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::BattleRewardStateConfig& config;
    const std::unique_ptr<TournamentConfig> tournamentConfig;
    const BattleRewardList battleRewards;
    const bool hasLockedRewards;
    FixedPoint::Random randomWithSeed;
    Rewards rewards;
    std::set<std::string> offeredIds;
    NoVaultBanker banker; // With this banker, neither the rewards nor the price of a reroll earn interest in the vault.
    RerollModel reRoll;
};

}
