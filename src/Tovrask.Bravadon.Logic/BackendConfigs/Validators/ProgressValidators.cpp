#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/Validators.h"

namespace Tovrask::Bravadon::Logic::Validators
{

using namespace BackendConfigs;

namespace
{

// Reports an unknown task and returns null.
const Config::GameTaskCatalogEntry* GetTaskOrReport(
    const GameTaskConfig& quest, ValidationResult& result, const Config::Catalogs& catalogs)
{
    try
    {
        return &Need(catalogs.GameTasksCatalog).GetByBackendId(quest.Id);
    }
    catch (const ArgumentException& error)
    {
        result.AddValidationError("QuestConfigurationsValidator",
            Format("Daily quest with id {0} is not found in catalog:\n {1}: {2}", quest.Id, Describe(error),
                error.Message()));
        return nullptr;
    }
}

// Starting quests must have no requirements. Only the first quest with requirements is reported.
void ValidateStartingQuests(
    const List<Ref<GameTaskConfig>>& quests, ValidationResult& result, const Config::Catalogs& catalogs)
{
    for (size_t i = 0; i < quests.size(); i++)
    {
        const auto* task = GetTaskOrReport(*quests[i], result, catalogs);
        if (task && task->requirements != Config::GameTaskRequirements::None)
            return result.AddValidationError("ValidateStartingQuests",
                Format("Starting quest {0} at index {1} has requirements, this is not allowed!", task->id, i));
    }
}

// Stops after the first faulty quest, because the errors of all quests have the same text.
void ValidateAmountsAndIds(const std::vector<Ref<GameTaskConfig>>& quests, ValidationResult& result)
{
    for (const auto& quest : quests)
    {
        const bool hasAmount = quest->Amount > 0;
        const bool hasId = !quest->Id.empty();
        result.Expect(hasAmount, "IsGameTaskValid", "Value must be greater than 0");
        result.Expect(hasId, "IsGameTaskValid", "Value cannot be null or empty");
        if (!hasAmount || !hasId)
            return;
    }
}

void ValidateMilestones(
    const LeagueIntermediateMilestones& league, ValidationResult& result, const Config::Catalogs& catalogs)
{
    std::vector<Ref<LeagueReward>> rewards(league.IntermediateRewards.begin(), league.IntermediateRewards.end());
    std::ranges::stable_sort(rewards, {}, [](const auto& reward) { return reward->ProgressionAmount; });

    const std::string ofLeague = " from milestone " + league.Id;
    for (size_t i = 0; i < rewards.size(); i++)
    {
        const LeagueReward& reward = *rewards[i];
        const std::string& id = reward.Reward->Id;
        result.Expect(IsKnown(*reward.Reward, catalogs), "currentReward",
            std::string(NameOfValue(reward.Reward->Type)) + " Reward Id " + id + ofLeague + "  is invalid!");
        result.Expect(reward.ProgressionAmount >= league.MinimumPrestigePoints &&
                          reward.ProgressionAmount <= league.MaximumPrestigePoints + 1,
            "currentReward", "Reward " + id + ofLeague + "  is outside league prestige limit.");
        if (i == 0 || reward.Amount < 1 || reward.NormalizedValue < 0)
            continue;

        const auto wrong = std::ranges::find_if(rewards,
            [&](const auto& other) {
                return other->ProgressionAmount < reward.ProgressionAmount &&
                       other->NormalizedValue > reward.NormalizedValue;
            });
        if (wrong != rewards.end())
            result.AddValidationError("wrongNormalizedEntry",
                "Reward " + (*wrong)->Reward->Id + ofLeague + " should have higher prestige points than " + id +
                    ofLeague + ".");

        const LeagueReward& previous = *rewards[i - 1];
        result.Expect(previous.Amount < 1 || previous.NormalizedValue <= reward.NormalizedValue, "previousReward",
            "Reward " + id + ofLeague + " normalized value should be higher than " + previous.Reward->Id + ofLeague +
                ".");
    }
}

}

void Validate(const QuestsConfig* config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    if (!config)
        return;

    ValidateStartingQuests(config->StartingQuestList, result, catalogs);
    std::vector<Ref<GameTaskConfig>> quests;
    for (const auto* groups : {&config->DailyQuestGroups, &config->WeeklyQuestsGroups, &config->GuildQuestsGroups})
        for (const auto& group : *groups)
            quests.insert(quests.end(), group.begin(), group.end());
    ValidateAmountsAndIds(quests, result);
    for (const auto& quest : quests)
        GetTaskOrReport(*quest, result, catalogs); // reports unknown tasks; the returned task is not needed
}

void Validate(
    const List<Ref<LeagueIntermediateMilestones>>& leagues, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "milestone";
    std::vector<Ref<LeagueIntermediateMilestones>> sorted(leagues.begin(), leagues.end());
    for (const auto& league : sorted)
        result.Expect(league->MinimumPrestigePoints <= league->MaximumPrestigePoints, Name,
            "Milestone " + league->Id + " prestige points are wrong.");

    std::ranges::stable_sort(sorted, {}, [](const auto& league) { return league->MinimumPrestigePoints; });
    if (!sorted.empty())
        result.Expect(sorted[0]->MinimumPrestigePoints >= 0, Name,
            "Milestone " + sorted[0]->Id + " should start at 0 prestige points.");
    for (size_t i = 1; i < sorted.size(); i++)
    {
        result.Expect(sorted[i - 1]->MaximumPrestigePoints <= sorted[i]->MinimumPrestigePoints, Name,
            "Milestone " + sorted[i]->Id + " should have higher prestige points than " + sorted[i - 1]->Id + ".");
        ValidateMilestones(*sorted[i], result, catalogs);
    }
}

}
