#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardStateModel.h"

#include "Base/Guid.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterRewardFactory.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewards.h"
#include "Tovrask.Bravadon.Logic/Rewards/CoinReplacementAmountList.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::CdnItemConfigs;

namespace
{

constexpr int FirstReRollPrice = 5;
constexpr int MostDraws = 20;

// The seed is saved, so that a restart of the game does not change the rewards.
int GetOrDrawRoundRewardsSeed(TournamentData& tournament)
{
    if (!tournament.RoundRewardsSeed)
        tournament.RoundRewardsSeed =
            Random::Range(std::numeric_limits<int32_t>::min(), std::numeric_limits<int32_t>::max());
    return *tournament.RoundRewardsSeed;
}

Ref<ObtainedRewardData> MakeObtainedReward(const std::string& id, RewardType type, int amount)
{
    auto obtained = New<ObtainedRewardData>();
    obtained->Id = id;
    obtained->Type = type;
    obtained->Amount = amount;
    obtained->Tier = -1; // Only artifacts have a tier.
    return obtained;
}

// If the player cannot use a champion's cards, coins replace them. The title then says "reward" instead of "champion".
void RenameIfCoinsReplaceCards(const BattleRewardStateModel::Rewards& rewards)
{
    const auto isMaxLevel = [](const auto& reward)
    {
        const auto* champion = dynamic_cast<const ChampionBattleReward*>(reward.get());
        return champion && champion->RewardData.IsMaxLevel;
    };
    if (std::ranges::any_of(rewards, isMaxLevel))
        for (const auto& reward : rewards)
            reward->LocalizedRewardType = Localizer::Instance().GetText("reward.choice_reward");
}

}

BattleRewardStateModel::BattleRewardStateModel(
    ApplicationContext& application, Ref<PlayerUserData> player, const Config::BattleRewardStateConfig& config)
    : ReRollCount(player->CurrentTournament()->RoundRewardsRerolls),
      application(application),
      currentPlayer(std::move(player)),
      config(config),
      tournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      battleRewards(tournamentConfig->GetBattleRewardsList()),
      hasLockedRewards(!LockedRewardData::Rewards.empty()),
      randomWithSeed(GetOrDrawRoundRewardsSeed(CurrentTournament())),
      banker(application.Banker),
      reRoll(banker, config.currencyForReRoll, FirstReRollPrice,
          GetArtifactCount(currentPlayer->Army->Artifacts,
              Need(application.Configurations.SpecialArtifactsConfig().freeRewardReRoll).id) > 0,
          ReRollCount)
{
    // Saves the seed. Otherwise a restart of the game would draw other rewards.
    application.Players.SavePlayerSoon(currentPlayer);
    // If a developer has chosen the rewards, the first draw uses up this choice. So there is only one draw in this
    // case.
    for (int draw = hasLockedRewards ? ReRollCount : 0; draw <= ReRollCount; ++draw)
        GenerateRewards();
}

BattleRewardStateModel::~BattleRewardStateModel() = default;

TournamentData& BattleRewardStateModel::CurrentTournament() const { return *currentPlayer->CurrentTournament(); }

const Reward& BattleRewardStateModel::GetRewardByGuid(std::string_view rewardGuid) const
{
    const auto found = std::ranges::find(rewards, rewardGuid, [](const auto& reward) { return reward->RewardGuid; });
    if (found == rewards.end())
        throw ArgumentException("There is no such reward.", "rewardGuid");

    return **found;
}

BattleRewardType BattleRewardStateModel::GetRewardTypeForCurrentRound() const
{
    if (CurrentTournament().Parameters->UseChampionsStamina)
        return BattleRewardType::Stamina;

    const int round = CurrentTournament().NumberOfCurrentRound - 1; // The table of rewards counts from 0.
    return battleRewards.GetRewardTypeForRound(round);
}

void BattleRewardStateModel::GenerateRewards()
{
    const std::vector<BattleReward> drawn = DrawNewRewards();
    rewards.clear();
    offeredIds.clear();
    for (const BattleReward& reward : drawn)
    {
        offeredIds.insert(reward.RewardId);
        rewards.push_back(MakeReward(reward));
        rewards.back()->RewardGuid = NewGuid();
    }
    RenameIfCoinsReplaceCards(rewards);
}

// If a reroll repeats one of the rewards that it replaces, all rewards are drawn again. Rewards that a developer has
// chosen are kept, because the first draw uses up this choice.
std::vector<BattleReward> BattleRewardStateModel::DrawNewRewards()
{
    const bool areChosen = !LockedRewardData::Rewards.empty();
    std::vector<BattleReward> drawn;
    const auto wasOffered = [this](const BattleReward& reward) { return offeredIds.contains(reward.RewardId); };
    for (int draw = 0; draw < MostDraws; ++draw)
    {
        drawn = GenerateBattleRewards(*currentPlayer, application, battleRewards, randomWithSeed);
        if (areChosen || std::ranges::none_of(drawn, wasOffered))
            break;
    }
    return drawn;
}

std::shared_ptr<Reward> BattleRewardStateModel::MakeReward(const BattleReward& drawn) const
{
    switch (drawn.RewardType)
    {
    case BattleRewardType::Champion:
        return MakeChampionReward(drawn.RewardId, drawn.RewardCount);
    case BattleRewardType::Artifact:
        return MakeArtifactReward(drawn.RewardId, drawn.RewardCount);
    case BattleRewardType::Stamina:
        return MakeStaminaReward(drawn.RewardId, drawn.RewardCount);
    case BattleRewardType::Chest:
        break;
    }
    throw NotImplementedException("A chest cannot be one of several rewards.");
}

std::shared_ptr<Reward> BattleRewardStateModel::MakeChampionReward(const std::string& championId, int cards) const
{
    const PlayerUserData& player = *currentPlayer;
    const Config::ChampionCatalogEntry& champion = Need(application.Catalogs.ChampionsCatalog->GetEntry(championId));
    const Config::RaritiesCatalogEntry& rarity = Need(champion.rarity);
    const CoinReplacementAmountList coins(application.Configurations.Get(&CdnItemConfigs::CoinReplacementAmountList));

    auto reward = std::make_shared<ChampionBattleReward>();
    reward->LocalizedRewardType = Localizer::Instance().GetText("reward.choice_champion");
    reward->ChampionCatalogEntry = &champion;
    reward->CurrencyRewardAmount = coins.GetAmountByRarityId(rarity.backendId) * cards;
    reward->RewardData = CharacterRewardFactory(player, application)
                             .GetChampionRewardData(champion, cards, /*hasRewardBeenApplied=*/false);
    reward->RewardData.ViewCardBalance = cards + reward->RewardData.CardCurrencyBalance;
    reward->RewardData.IsMaxLevel = !NeedsCards(player, application, champion);
    return reward;
}

std::shared_ptr<Reward> BattleRewardStateModel::MakeArtifactReward(const std::string& artifactId, int count) const
{
    const Config::ArtifactsCatalogEntry& artifact = Need(application.Catalogs.ArtifactsCatalog->GetEntry(artifactId));
    const Simulation::ArtifactSpecification& specification = artifact.Specification();
    const int owned = GetArtifactCount(currentPlayer->Army->Artifacts, artifactId);
    const auto* statistics = currentPlayer->Statistics->ArtifactStatistics.TryGet(artifactId);

    auto reward = std::make_shared<ArtifactBattleReward>();
    reward->LocalizedRewardType = Localizer::Instance().GetText("reward.choice_artifact");
    reward->ArtifactCatalogEntry = &artifact;
    reward->CurrentTier = specification.GetArtifactTier(owned);
    reward->PotentialTier = specification.GetArtifactTier(owned + count);
    reward->ArtifactRewardCount = count;
    reward->HasPlayerSeenArtifactBefore = owned > 0 || (statistics && (*statistics)->ClaimedCount > 0);
    reward->HasActiveSynergy = std::ranges::any_of(currentPlayer->Army->Champions,
        [&](const auto& placed)
        {
            const auto& champion = Need(application.Catalogs.GetChampionOrMinionEntry(placed->Id));
            return specification.ArtifactType && specification.ArtifactType->IsAffected(champion.specificationConfig);
        });
    return reward;
}

std::shared_ptr<Reward> BattleRewardStateModel::MakeStaminaReward(const std::string& championId, int amount) const
{
    auto reward = std::make_shared<StaminaBattleReward>();
    reward->LocalizedRewardType = Localizer::Instance().GetText("reward.regain_stamina");
    reward->Champion = application.Catalogs.ChampionsCatalog->GetEntry(championId);
    reward->ChampionLevel = GetChampionLevelInTournament(*currentPlayer, championId);
    reward->ChampionStamina = Clone(GetChampionStaminaData(CurrentTournament(), championId));
    reward->StaminaAmount = amount;
    return reward;
}

bool BattleRewardStateModel::CanRewardsBeUsed() const
{
    // When the time of a dungeon is over, the dungeon ends after the next battle. The player can then no longer reroll
    // the rewards.
    const bool endsAfterNextBattle =
        IsDungeonEventInProgress(currentPlayer->Events) &&
        ShouldEnd(currentPlayer->Events->DungeonEvent.Get(),
            GetDungeonCycleConfig(application.Configurations.InitializationConfig.Get()).Get());
    return !endsAfterNextBattle;
}

bool BattleRewardStateModel::TryReRollRewards()
{
    if (hasLockedRewards) // A developer has chosen the rewards.
        return false;

    const int price = reRoll.GetReRollPrice(); // TryReRoll changes the price.
    if (!reRoll.TryReRoll())
        return false;

    ++ReRollCount;
    CurrentTournament().RoundRewardsRerolls = ReRollCount;
    const Rewards previous = rewards;
    GenerateRewards();
    OnReRollRewards.Raise({
        .ReRollCount = ReRollCount,
        .ReRollPrice = price,
        .ReRollCurrency = config.currencyForReRoll,
        .PreviousRewards = previous,
        .NewRewards = rewards,
    });
    return true;
}

void BattleRewardStateModel::ClaimReward(std::string_view rewardGuid, Host::Vector2 screenPosition)
{
    std::visit([&](const auto* reward) { Claim(*reward, screenPosition); }, GetRewardByGuid(rewardGuid).Kind());
    GoOnToBattle();
}

void BattleRewardStateModel::GoOnToBattle()
{
    CurrentTournament().RoundRewardsSeed.reset();
    CurrentTournament().RoundRewardsRerolls = 0;
    application.Tournament.Handler.SetTournamentStep(TournamentStep::PreBattle, *tournamentConfig);
}

void BattleRewardStateModel::Claim(const ChampionBattleReward& reward, Host::Vector2 screenPosition)
{
    const CharacterRewardData& data = reward.RewardData;
    const CurrencyData currency =
        data.IsMaxLevel ? CurrencyData(config.maxLevelCurrencyReward, reward.CurrencyRewardAmount)
                        : CurrencyData(reward.ChampionCatalogEntry->upgradeCurrency, data.CardAmount);
    Logic::ClaimReward(*currentPlayer, banker, currency);
    LetFlyIn(currency, screenPosition);

    const auto obtained = MakeObtainedReward(data.CharacterId, RewardType::Champion, data.CardAmount);
    obtained->Obtained = data.IsNewCard;
    application.Tournament.Handler.AddObtainedReward(obtained);
}

void BattleRewardStateModel::Claim(const ArtifactBattleReward& reward, Host::Vector2 screenPosition)
{
    const std::string& id = reward.ArtifactCatalogEntry->id;
    // The player gets one artifact. Only rewards that are made for screenshots have a higher ArtifactRewardCount, and
    // they are never claimed.
    AddAndShowArtifact(*currentPlayer, application.Catalogs, id, screenPosition);
    const auto obtained = MakeObtainedReward(id, RewardType::Artifact, reward.ArtifactRewardCount);
    obtained->Tier = reward.PotentialTier;
    application.Tournament.Handler.AddObtainedReward(obtained);
}

void BattleRewardStateModel::Claim(const StaminaBattleReward& reward, Host::Vector2 screenPosition)
{
    GetChampionStaminaData(CurrentTournament(), reward.Champion->id)->Current += reward.StaminaAmount;
    LetFlyIn(CurrencyData(reward.Champion->upgradeCurrency, 0), screenPosition); // a picture only, without new cards
    // Saved games and analytics list stamina as an artifact, because RewardType has no value for stamina.
    application.Tournament.Handler.AddObtainedReward(
        MakeObtainedReward(reward.Champion->id, RewardType::Artifact, reward.StaminaAmount));
}

void BattleRewardStateModel::LetFlyIn(const CurrencyData& currency, Host::Vector2 screenPosition)
{
    const std::shared_ptr<HubReward> hubReward = GetHubReward(currency);
    hubReward->StartPosition = screenPosition;
    EnqueueHubReward(*currentPlayer, hubReward);
}

// The player is about to get an artifact. Opponents that would then have fewer artifacts than the player get one of the
// offered artifacts, too.
void BattleRewardStateModel::GenerateMissingOpponentArtifactRewards()
{
    if (GetRewardTypeForCurrentRound() != BattleRewardType::Artifact || rewards.empty())
        return;

    const TournamentData& tournament = CurrentTournament();
    const int playersArtifacts = currentPlayer->Army->GetNumberOfArtifacts() + 1; // with the new artifact
    for (const Ref<TournamentOpponentData>& opponent : tournament.Opponents)
    {
        if (!IsAliveInRound(*opponent, tournament.NumberOfCurrentRound))
            continue;
        ArmyData& army = *GetBattleForRound(*opponent, tournament.NumberOfCurrentRound)->Army;
        if (army.GetNumberOfArtifacts() >= playersArtifacts)
            continue;
        const auto& drawn = Random::Pick(rewards);
        AddArtifact(army.Artifacts, dynamic_cast<const ArtifactBattleReward&>(*drawn).ArtifactCatalogEntry->id, 1);
    }
    // Saves the drawn artifacts, so that a restart of the game does not draw other ones.
    application.Players.SavePlayerSoon(currentPlayer);
}

}
