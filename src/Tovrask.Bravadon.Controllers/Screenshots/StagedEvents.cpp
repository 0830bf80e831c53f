#include "Tovrask.Bravadon.Controllers/Screenshots/StagedEvents.h"

#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"

namespace Tovrask::Bravadon::Controllers
{

namespace Content = Logic::MenuContent;
using Data::EventState;

namespace
{

constexpr int DungeonArmySize = 5;
constexpr int ChallengeArmySize = 10;
constexpr int ChallengeBoostPercent = 500;

Ref<Data::EventData> NewEvent(EventState state, const char* creativeId, const std::string& arenaId)
{
    auto event = New<Data::EventData>(state);
    event->EventCreativeId = creativeId;
    event->ChestRewardId = Content::EventChest;
    event->TournamentParameters = New<Data::TournamentParametersData>(Content::SingleBattle, arenaId);
    return event;
}

// `championLimit` only matters for modifiers that limit the champions of a class or origin.
Ref<Data::EventData> NewChallenge(const std::string& modifierId, const std::string& classOriginId, int championLimit,
    const Config::TournamentModifiersCatalog& catalog, const std::string& arenaId)
{
    BackendConfigs::TournamentModifierConfig config;
    config.Id = modifierId;
    config.ClassOriginId = classOriginId;
    config.AllowedChampions = championLimit;
    config.Amount = modifierId == Content::ArmySizeOverride ? ChallengeArmySize : ChallengeBoostPercent;
    auto challenge = NewEvent(EventState::Active, Content::ChallengeCreative, arenaId);
    challenge->TournamentParameters->Modifiers.Add(Logic::GenerateTournamentModifier(config, catalog));
    return challenge;
}

Ref<Data::BattleRewardData> NewCommonArtifactReward()
{
    auto reward = New<Data::BattleRewardData>();
    reward->Reward = ToStringValue(Data::BattleRewardType::Artifact);
    reward->Common = 1; // Only common artifacts have a weight, so the reward is always common.
    return reward;
}

Ref<Data::TournamentParametersData> NewDungeonParameters(const Config::DungeonIslandCatalogEntry& island)
{
    auto parameters =
        New<Data::TournamentParametersData>(Content::SingleBattle, island.arenaEntry ? island.arenaEntry->id : "");
    parameters->MatchmakingParameters = New<Data::MatchmakingParametersData>();
    parameters->MatchmakingParameters->SendSnapshot = false;
    parameters->Modifiers.Add(
        New<Data::AddBattleModifierData>(Content::BoostModifier, Content::BoostedClass, /*amount=*/20));
    parameters->Modifiers.Add(New<Data::ClassOriginNotAllowedData>(Content::ClassNotAllowed, Content::ForbiddenClass));
    parameters->Modifiers.Add(New<Data::ArmySizeLimitOverrideData>(DungeonArmySize));
    parameters->OverridenBattleRewards.Add(NewCommonArtifactReward());
    return parameters;
}

std::vector<Ref<Data::EventData>> NewChallenges(const Config::Catalogs& catalogs, const std::string& arenaId)
{
    const Config::TournamentModifiersCatalog& modifiers = *catalogs.TournamentModifiersCatalog;
    const std::string& originId = At(catalogs.OriginsCatalog->entries, 0)->id;
    const std::string& classId = At(catalogs.ClassesCatalog->entries, 0)->id;
    std::vector<Ref<Data::EventData>> challenges;
    // The popup shows the affected origin or class, so each modifier needs two challenges.
    const auto addForOriginAndClass = [&](const std::string& modifierId, int championLimit)
    {
        challenges.push_back(NewChallenge(modifierId, originId, championLimit, modifiers, arenaId));
        challenges.push_back(NewChallenge(modifierId, classId, championLimit, modifiers, arenaId));
    };
    for (const Config::TournamentModifierCatalogEntry* entry : modifiers.entries)
    {
        addForOriginAndClass(entry->id, /*championLimit=*/3);
        if (dynamic_cast<const Config::ClassOriginLimitModifierConfig*>(entry->config))
            addForOriginAndClass(entry->id, /*championLimit=*/1); // For one champion, the text is in the singular.
    }
    return challenges;
}

}

// Sets the state directly, because SetEventCompleted would also advance the player's quests.
void StageEvent(Data::EventData& event, EventState state, const Data::PlayerUserData& player)
{
    event.State = state;
    if (state != EventState::Active)
        return;

    event.EndDate = player.NextDailyRewardResetTime;
    event.StartDate.reset();
    if (event.EndDate)
        event.StartDate = *event.EndDate - TimeSpan::FromDays(1);
}

std::vector<Ref<Data::EventData>> NewStagedEvents(const Context& context)
{
    const std::string arenaId =
        context.Application.Tournament.ConfigurationProvider.GetCurrentConfig()->GetDefaultArenaId();
    std::vector<Ref<Data::EventData>> events;
    for (const EventState state : {EventState::Active, EventState::Completed, EventState::InProgress})
    {
        for (const bool hasEnded : {false, true})
        {
            events.push_back(NewEvent(state, Content::EventCreative, arenaId));
            events.back()->HasEventEnded = hasEnded;
        }
    }

    const auto challenges = NewChallenges(context.Application.Catalogs, arenaId);
    events.insert(events.end(), challenges.begin(), challenges.end());
    return events;
}

Ref<Data::DungeonNodeData> NewStagedNode(const Config::DungeonIslandCatalogEntry& island)
{
    auto node = New<Data::DungeonNodeData>();
    node->Id = "Test";
    node->IslandId = island.id;
    node->NodeState = Data::DungeonNodeState::Potential;
    node->ArmySizeLimit = DungeonArmySize;
    node->Position = New<Data::VectorIntData>();
    node->TournamentParameters = NewDungeonParameters(island);
    node->DungeonNodeRewards = New<Data::DungeonNodeRewardsData>();
    node->DungeonNodeRewards->HasArtifactReward = true;
    node->DungeonNodeRewards->CurrencyAmount = 500;
    node->DungeonNodeRewards->CurrencyId = Content::Tokens;
    node->DungeonNodeRewards->HealthRewardAmount = 0.5f;
    return node;
}

}
