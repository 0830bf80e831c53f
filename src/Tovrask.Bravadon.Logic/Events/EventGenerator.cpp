#include "Tovrask.Bravadon.Logic/Events/EventGenerator.h"

#include "Base/Guid.h"
#include "Base/RecordMapper.h"
#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Opponents/OpponentsGenerator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;

namespace
{

struct DrawnModifiers
{
    List<Ref<TournamentModifierData>> modifiers;
    std::vector<std::string> cooldownIds;
};

Ref<OpponentsGenerationConfig> DrawOpponentsConfig(
    const TournamentEventConfig& config, const std::string& tournamentTypeId, FixedPoint::Random& random)
{
    std::vector<Ref<OpponentsGenerationConfig>> fitting;
    for (const Ref<OpponentsGenerationConfig>& opponents : config.OpponentsGenerationConfigs)
        if (opponents->TournamentTypeId == tournamentTypeId)
            fitting.push_back(opponents);
    return fitting.empty() ? nullptr : DrawAny(fitting, random);
}

// Returns an empty id if the tournament type chooses the arena.
std::string GetArenaId(const TournamentEventConfig& config, bool hasOwnOpponents, const PlayerUserData& player,
    const Config::Catalogs& catalogs)
{
    if (!IsBlank(config.ForceArenaId))
        return config.ForceArenaId;
    if (!hasOwnOpponents)
        return {};
    // The event's own opponents are placed on a board now, so the arena cannot be chosen later.
    return Need(GetActiveLeague(player, catalogs).arena).id;
}

ModifierConfigs GetAvailableModifiers(const ModifierConfigs& templates, const EventHistoryData& history,
    const PlayerUserData& player, const Config::Catalogs& catalogs)
{
    std::vector<std::string> modifiersOnCooldown;
    for (const auto [id, eventsSince] : history.ModifierCooldowns)
        modifiersOnCooldown.push_back(id);
    return GetAllAvailableModifiers(templates, modifiersOnCooldown, player, catalogs);
}

// Draws at most one modifier for each class and origin. If `armySizeLimit` is set, this limit counts as a modifier.
DrawnModifiers DrawModifiers(const ModifierConfigs& available, int amount, int armySizeLimit,
    const Config::Catalogs& catalogs, FixedPoint::Random& random)
{
    DrawnModifiers drawn;
    if (armySizeLimit >= 1)
        drawn.modifiers.Add(New<ArmySizeLimitOverrideData>(armySizeLimit));

    std::vector<Ref<TournamentModifierConfig>> candidates(available.begin(), available.end());
    Shuffle(candidates, random);
    std::set<std::string> usedTypes; // the classes and origins of the drawn modifiers
    const auto isUsed = [&](const std::string& type) { return !type.empty() && usedTypes.contains(type); };
    for (const Ref<TournamentModifierConfig>& candidate : candidates)
    {
        if (std::ssize(drawn.modifiers) >= amount)
            break;
        if (isUsed(candidate->TargetOrigin) || isUsed(candidate->ClassOriginId))
            continue;

        drawn.modifiers.Add(GenerateTournamentModifier(*candidate, *catalogs.TournamentModifiersCatalog));
        // Unlike other modifiers, a limit of the army's size may be drawn again for the next event.
        if (!dynamic_cast<const ArmySizeLimitOverrideData*>(drawn.modifiers.back().Get()))
            drawn.cooldownIds.push_back(candidate->CooldownId());
        usedTypes.insert({candidate->TargetOrigin, candidate->ClassOriginId});
    }

    // An event without any available modifiers is valid.
    if (!available.empty() && std::ssize(drawn.modifiers) < amount)
        throw ArgumentException(Format("Only generated {0}/{1} eligible modifiers from {2} available ones.",
            drawn.modifiers.size(), amount, available.size()));
    return drawn;
}

// Returns null if the battles have their usual rewards. An empty list means that the battles have no rewards.
List<Ref<BattleRewardData>> GetRoundRewards(const EventTournamentParametersConfig& rules)
{
    auto rewards = RecordMapper().MapList<BattleRewardData>(rules.BattleRewardsOverride);
    // A reward that is unknown to this version of the game has an empty type.
    const size_t unknownRewards = rewards.RemoveIf([](const auto& reward) { return reward->Reward.empty(); });
    if (unknownRewards > 0 && rewards.empty())
        return nullptr; // The usual rewards replace the unknown ones.
    return rewards;
}

}

Ref<EventData> GenerateEvent(
    const TournamentEventConfig& config, PlayerUserData& player, const Config::Catalogs& catalogs)
{
    FixedPoint::Random random = NewRandom();
    const EventTournamentParametersConfig& rules = *config.EventTournamentParameters;
    const Ref<EventTournamentTypeConfig> type = DrawRow(rules.WeightedTournamentTypeConfigs)->Value;
    const Ref<OpponentsGenerationConfig> opponents = DrawOpponentsConfig(config, type->TournamentTypeId, random);
    const Ref<EventHistoryData> history = GetEventHistoryData(*player.Events, config.EventHistoryId());
    const DrawnModifiers drawn =
        DrawModifiers(GetAvailableModifiers(rules.ModifierTemplates, *history, player, catalogs),
            rules.AmountOfModifiers, opponents ? opponents->PlayerArmySizeLimit.value_or(0) : 0, catalogs, random);

    const auto parameters = New<TournamentParametersData>();
    parameters->TournamentTypeId = type->TournamentTypeId;
    parameters->ArenaId = GetArenaId(config, opponents != nullptr, player, catalogs);
    parameters->MatchmakingParameters =
        RecordMapper().Map<MatchmakingParametersData>(type->MatchmakingParameters.Get());
    parameters->Modifiers = drawn.modifiers;
    parameters->RewardParameters = GetRewardParameters(rules);
    parameters->TournamentTitleKey = rules.TournamentTitleOverrideKey;
    parameters->OverridenBattleRewards = GetRoundRewards(rules);

    const auto event = New<EventData>();
    event->Guid = NewGuid();
    event->EventId = config.Id;
    event->EventCreativeId = config.EventCreativeId;
    event->ChestRewardId = config.ChestRewardId;
    event->AmountOfTokenReward = config.AmountOfTokenReward;
    event->TournamentParameters = parameters;
    if (opponents)
    {
        const auto& board = Need(catalogs.ArenasCatalog->GetEntry(parameters->ArenaId)).BoardSpecification();
        event->OpponentsGenerationId = opponents->Guid;
        event->Opponents = GenerateOpponents(*opponents, board, player, catalogs);
    }

    for (const std::string& id : drawn.cooldownIds)
        AddModifierCooldown(*history, id);
    UpdateEventHistory(*history);
    return event;
}

List<Ref<TournamentRewardParameterData>> GetRewardParameters(const EventTournamentParametersConfig& config)
{
    return RecordMapper().MapList<TournamentRewardParameterData>(config.RewardParameters);
}

}
