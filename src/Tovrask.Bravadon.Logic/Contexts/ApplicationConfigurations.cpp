#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

#include "Base/MendRecord.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"
#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/CharacterUpgradePriceListRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation.Balancing/GameModeSpecificationProvider.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

namespace
{

using Simulation::ReplayStorage::GameModeSpecificationOverride;

Ref<GameModeSpecificationOverride> ToOverride(const BackendConfigs::ZombiesApocalypseGameModeConfig& tuning)
{
    auto changes = New<GameModeSpecificationOverride>();
    if (tuning.SpawnTimerInSeconds)
        changes->SpawnTimerInSeconds = FixedPoint::Fix(ToInt32(*tuning.SpawnTimerInSeconds));
    changes->AttackIncreasePercentagePerWave = tuning.AttackIncreasePercentagePerWave;
    changes->DefenseIncreasePercentagePerWave = tuning.DefenseIncreasePercentagePerWave;
    changes->AttackRateIncreasePercentagePerWave = tuning.AttackRateIncreasePercentagePerWave;
    changes->MaxHealthIncreasePercentagePerWave = tuning.MaxHealthIncreasePercentagePerWave;
    changes->NumberOfZombiesToSpawn = tuning.NumberOfZombiesToSpawn;
    changes->MinimumZombiesAlive = tuning.MinimumZombiesAlive;
    changes->MaximumZombiesAlive = tuning.MaximumZombiesAlive;
    return changes;
}

// Adds the authored rows that the backend's table lacks. Each new row follows the row before it in the authored table.
// `keys` are the members that identify a row.
template<class Row, class... Keys>
void AddMissingRows(List<Ref<Row>>& rows, const List<Ref<Row>>& authored, Keys Row::*... keys)
{
    if (!rows) // The whole authored table is used.
        return;

    size_t insertIndex = 0;
    for (const Ref<Row>& authoredRow : authored)
    {
        const auto hasSameKeys = [&](const Ref<Row>& row)
        { return std::tie((*row).*keys...) == std::tie((*authoredRow).*keys...); };
        const auto found = std::ranges::find_if(rows, hasSameKeys);
        if (found != rows.end())
        {
            insertIndex = static_cast<size_t>(found - rows.begin()) + 1;
            continue;
        }
        rows.Insert(insertIndex, authoredRow);
        ++insertIndex;
    }
}

// Changes the prestige points of these authored leagues in proportion, so that the leagues fill a gap in the backend's
// table.
void FitIntoGap(List<Ref<LeagueIntermediateMilestones>>& leagues, int gapBegin, int gapEnd)
{
    const int authoredBegin = leagues.front()->MinimumPrestigePoints;
    // The maximum still belongs to a league, so the next league begins one point later.
    const int authoredEnd = leagues.back()->MaximumPrestigePoints + 1;
    const int gapSize = std::max(0, gapEnd - gapBegin); // The backend's leagues may overlap.
    const double scale = gapSize / static_cast<double>(authoredEnd - authoredBegin);
    const auto fit = [=](int points) { return gapBegin + ToInt32(scale * (points - authoredBegin)); };
    for (const Ref<LeagueIntermediateMilestones>& league : leagues)
    {
        const int beginOfNextLeague = fit(league->MaximumPrestigePoints + 1);
        league->MinimumPrestigePoints = fit(league->MinimumPrestigePoints);
        league->MaximumPrestigePoints = std::max(league->MinimumPrestigePoints, beginOfNextLeague - 1);
        for (const Ref<LeagueReward>& reward : league->IntermediateRewards)
            reward->ProgressionAmount = fit(reward->ProgressionAmount);
    }
}

// Adds the authored leagues that are missing in the backend's table. A newer server may have replaced these leagues
// with others that are unknown to this version. Nothing is added after the backend's last league, because the backend
// may have fewer leagues on purpose.
void AddMissingLeagues(
    List<Ref<LeagueIntermediateMilestones>>& leagues, const List<Ref<LeagueIntermediateMilestones>>& authored)
{
    List<Ref<LeagueIntermediateMilestones>> missing;
    int begin = 0;
    for (const Ref<LeagueIntermediateMilestones>& league : authored)
    {
        const auto found = std::ranges::find(leagues, league->Id, [](const auto& other) { return other->Id; });
        if (found == leagues.end())
        {
            missing.Add(Clone(league));
            continue;
        }
        const LeagueIntermediateMilestones& next = **found;
        if (!missing.empty())
        {
            FitIntoGap(missing, begin, next.MinimumPrestigePoints);
            auto place = static_cast<size_t>(found - leagues.begin());
            for (const Ref<LeagueIntermediateMilestones>& added : missing)
                leagues.Insert(place++, added);
            missing.Clear();
        }
        begin = next.MaximumPrestigePoints + 1;
    }
    if (missing.size() == authored.size())
        leagues = nullptr; // selects the authored table
}

// This version of the game may not have the rewards of some rows. Replaces such a row by the authored row of the same
// round, or removes the row if there is no authored row.
void ReplaceUnknownRewards(List<Ref<BattleRewardRow>>& rows, const List<Ref<BattleRewardRow>>& authored)
{
    // An unknown reward is empty, because unknown values were ignored when the table was read.
    const auto isUnknown = [](const Ref<BattleRewardRow>& row) { return row->Reward.empty(); };
    for (const Ref<BattleRewardRow>& authoredRow : authored)
    {
        for (Ref<BattleRewardRow>& row : rows)
            if (isUnknown(row) && row->Round == authoredRow->Round)
                row = authoredRow;
    }
    rows.RemoveIf(isUnknown);
    if (rows.empty())
        rows = nullptr; // selects the authored table
}

void AddMissingParts(VaultConfig& vault, const VaultConfig& authored)
{
    if (!vault.Coins)
        vault.Coins = authored.Coins;
    if (!vault.Gems)
        vault.Gems = authored.Gems;
    if (!vault.Vizodiz)
        vault.Vizodiz = authored.Vizodiz;
    if (!vault.Champions)
        vault.Champions = authored.Champions;
}

// Without one of these lists, tournaments would have no opponents.
bool HasAllLists(const TournamentBalancingBackendConfig& balancing)
{
    const auto hasNoSteps = [](const auto& league) { return league->DifficultyProgression.empty(); };
    return !balancing.PowerLevelPolynomialParams.empty() && !balancing.DifficultyProgressionList.empty() &&
           std::ranges::none_of(balancing.DifficultyProgressionList, hasNoSteps) &&
           !balancing.PersonalizationBalancingList.empty();
}

void CompleteTables(CdnItemConfigs& tables, const CdnItemConfigs& authored)
{
    // If a table is null, the authored one is used.
    if (tables.ChampionUpgradePriceList.empty())
        tables.ChampionUpgradePriceList = nullptr;
    if (tables.HeroUpgradePriceList.empty())
        tables.HeroUpgradePriceList = nullptr;
    if (tables.CasualTournamentBalancingConfig && !HasAllLists(*tables.CasualTournamentBalancingConfig))
        tables.CasualTournamentBalancingConfig = nullptr;

    if (tables.VaultConfig && authored.VaultConfig)
        AddMissingParts(*tables.VaultConfig, *authored.VaultConfig);
    ReplaceUnknownRewards(tables.BattleRewardList, authored.BattleRewardList);
    AddMissingLeagues(tables.LeagueIntermediateMilestonesList, authored.LeagueIntermediateMilestonesList);
    AddMissingRows(tables.BattleRewardChampionAmountList, authored.BattleRewardChampionAmountList,
        &BattleRewardChampionAmountRow::LeagueId, &BattleRewardChampionAmountRow::RarityId);
    AddMissingRows(
        tables.CoinReplacementAmountList, authored.CoinReplacementAmountList, &CoinReplacementAmountRow::RarityId);
    AddMissingRows(
        tables.ChestRewardsAmountConfigs, authored.ChestRewardsAmountConfigs, &ChestRewardsAmountConfig::ChestId);
    AddMissingRows(
        tables.ChestRewardsRarityConfigs, authored.ChestRewardsRarityConfigs, &ChestRewardsRarityConfig::ChestId);
    AddMissingRows(
        tables.LootRewardsRarityConfigs, authored.LootRewardsRarityConfigs, &LootRewardsRarityConfig::RewardId);
    if (tables.RankedSeasonRewardsConfig && authored.RankedSeasonRewardsConfig)
        AddMissingRows(tables.RankedSeasonRewardsConfig->RankRewards, authored.RankedSeasonRewardsConfig->RankRewards,
            &TierRankRewardConfig::RankGroupId);
}

}

ApplicationConfigurations::ApplicationConfigurations(const Config::StartupStateConfig& authored)
    : prologue(New<Config::PrologueConfig>(Need(authored.defaultPrologueConfig))),
      BattleConfig(Need(authored.battleConfig)),
      BattleSpecification(Need(authored.battleSpecificationConfig)),
      PrologueConfig(*prologue),
      authored(authored),
      defaults(authored.GetDefaultConfigs())
{
}

ApplicationConfigurations::~ApplicationConfigurations() = default;

void ApplicationConfigurations::ApplyCdnItemConfigs(Ref<BackendConfigs::CdnItemConfigs> tables)
{
    CdnItemConfigs = Clone(tables); // The original keeps its faults, because they are reported to developers.
    RemoveNullRecords(*CdnItemConfigs);
    CompleteTables(*CdnItemConfigs, *defaults);
    // An error in one of these tables is reported, but the game can still be played.
    GuardOnce([this] { OverridePrologue(); });
    GuardOnce([this] { OverrideHeroHealthMultipliers(); });
}

BattleRewardList ApplicationConfigurations::GetBattleRewardList(const Data::PlayerUserData& player) const
{
    return BattleRewardList(IsInIncursionEventTournament(player)
                                ? authored.incursionBattleRewardList
                                : Get(&BackendConfigs::CdnItemConfigs::BattleRewardList));
}

Ref<Config::TournamentBalancingConfiguration> ApplicationConfigurations::TournamentBalancingConfig() const
{
    const Config::TournamentBalancingConfiguration& balancing = Need(authored.tournamentBalancingConfig);
    const auto& backendConfig = Get(&BackendConfigs::CdnItemConfigs::CasualTournamentBalancingConfig);
    return backendConfig ? balancing.Override(*backendConfig) : Clone(&balancing);
}

const Config::SpecialArtifactsConfig& ApplicationConfigurations::SpecialArtifactsConfig() const
{
    return Need(authored.specialArtifactsConfig);
}

const Config::TutorialConfig& ApplicationConfigurations::GetTutorialConfiguration(std::string_view selectedHeroId) const
{
    for (const Config::TutorialConfig* choice : {authored.tutorialChoiceOneConfig, authored.tutorialChoiceTwoConfig})
        if (Need(Need(choice).playerHero).id == selectedHeroId)
            return *choice;
    throw ArgumentException("Tutorial configuration does not exist for id: " + std::string(selectedHeroId) + ".");
}

Ref<BackendConfigs::NewsConfigEntry> ApplicationConfigurations::NewsConfig() const
{
    const bool hasBackendEntries = CdnItemConfigs && !CdnItemConfigs->NewsConfig.empty();
    const auto& entries = hasBackendEntries ? CdnItemConfigs->NewsConfig : defaults->NewsConfig;
    const bool hasFirstEntry = !entries.empty() && entries.front();
    const auto config = hasFirstEntry ? Clone(entries.front()) : New<BackendConfigs::NewsConfigEntry>();
    if (newsPreload) // set after a warning of low memory
        config->EnablePreload = *newsPreload;
    return config;
}

const Simulation::GameModeSpecification& ApplicationConfigurations::GetTunedGameMode(
    const Simulation::GameModeSpecification& gameMode) const
{
    const auto& table = Get(&BackendConfigs::CdnItemConfigs::GameModesSystemConfig);
    const auto tuning = table ? table->ZombiesApocalypseGameModeConfig : nullptr;
    if (!tuning || !dynamic_cast<const Simulation::ZombieHordeGameModeSpecification*>(&gameMode))
        return gameMode;

    const auto tuned = Simulation::ApplyGameModeSpecificationOverrides(gameMode, ToOverride(*tuning).Get());
    if (tunedGameModes.empty() || !AreEqual(tunedGameModes.back().Get(), tuned.Get()))
        tunedGameModes.push_back(tuned);
    return *tunedGameModes.back();
}

List<Ref<BackendConfigs::BattlePassValues>> ApplicationConfigurations::BattlePassConfigs() const
{
    return CdnItemConfigs ? CdnItemConfigs->BattlePassConfigs : List<Ref<BackendConfigs::BattlePassValues>>();
}

void ApplicationConfigurations::OverridePrologue()
{
    // The authored prologue is restored first, because an earlier table may have changed it.
    const Config::PrologueConfig& original = *authored.defaultPrologueConfig;
    prologue->prologStages = original.prologStages;
    prologue->firstTournamentBattlesJson = original.firstTournamentBattlesJson;
    const auto& backend = Get(&BackendConfigs::CdnItemConfigs::PrologueConfig);
    if (!backend)
        return;

    for (const auto& stage : backend->StagesList)
    {
        const int index = original.GetStageIndex(stage->StageId);
        if (index < 0) // This version of the game does not have the stage.
            continue;

        // The list keeps the stages of earlier tables, too, because a screen may still show them.
        replacedStages.push_back(original.prologStages[index]->WithBackendOverride(*stage, *authored.catalogIndex));
        prologue->prologStages[index] = replacedStages.back().Get();
    }
    if (backend->FirstPvpBattles.empty()) // The first tournament needs opponents, so the authored ones stay.
        return;

    prologue->firstTournamentBattlesJson.clear();
    for (const auto& battle : backend->FirstPvpBattles)
        prologue->firstTournamentBattlesJson.push_back(&*battle);
}

// Changes the authored specification itself, because all heroes of all battles point to it. No other table changes
// authored content.
void ApplicationConfigurations::OverrideHeroHealthMultipliers()
{
    const auto& rows = Get(&BackendConfigs::CdnItemConfigs::HeroHealthMultipliers);
    if (rows.empty())
        return;

    std::vector<FixedPoint::SingleFix> multipliers;
    for (const auto& row : rows)
        multipliers.push_back(FixedPoint::SingleFix(FixedPoint::FixConst(double{row->HealthMultiplier})));
    const_cast<Simulation::HeroLevelMultipliersSpecification&>(Need(authored.heroLevelSpecification)).HealthMultiplier =
        std::move(multipliers);
}

const List<Ref<BackendConfigs::BattlePassValues>>& ApplicationConfigurations::DefaultBattlePass() const
{
    return defaults->BattlePassConfigs;
}

}
