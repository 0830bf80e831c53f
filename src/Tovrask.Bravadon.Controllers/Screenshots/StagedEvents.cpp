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

Ref<Data::EventData> NewEvent(EventState state, const char* creativeId, const std::string& arenaId)
{
    auto event = New<Data::EventData>(state);
    event->EventCreativeId = creativeId;
    event->ChestRewardId = Content::EventChest;
    event->TournamentParameters = New<Data::TournamentParametersData>(Content::SingleBattle, arenaId);
    return event;
}

}

// Sets the state directly, because SetEventCompleted would also advance the player's quests.
void StageEvent(Data::EventData& event, EventState state, const Data::PlayerUserData& player)
{
    event.State = state;
    if (state != EventState::Active)
        return;

    event.EndDate = player.NextDailyRewardResetTime;
    event.StartDate = event.EndDate;
    if (event.StartDate)
        event.StartDate = *event.StartDate - TimeSpan::FromDays(1);
}

std::vector<Ref<Data::EventData>> NewStagedEvents(const Context& context)
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    const std::string arenaId =
        context.Application.Tournament.ConfigurationProvider.GetCurrentConfig()->GetDefaultArenaId();

    std::vector<Ref<Data::EventData>> events;
    for (const EventState state : {EventState::Active, EventState::Completed, EventState::InProgress})
        for (const bool hasEnded : {false, true})
        {
            events.push_back(NewEvent(state, Content::EventCreative, arenaId));
            events.back()->HasEventEnded = hasEnded;
        }

    const auto addChallenge =
        [&](const Config::TournamentModifierCatalogEntry& entry, const std::string& classOriginId, int championLimit)
    {
        BackendConfigs::TournamentModifierConfig config;
        config.Id = entry.id;
        config.ClassOriginId = classOriginId;
        config.AllowedChampions = championLimit;
        config.Amount = entry.id == Content::ArmySizeOverride ? 10 : 500;
        const auto challenge = NewEvent(EventState::Active, Content::ChallengeCreative, arenaId);
        challenge->TournamentParameters->Modifiers.Add(
            Logic::GenerateTournamentModifier(config, *catalogs.TournamentModifiersCatalog));
        events.push_back(challenge);
    };
    const std::string& originId = At(catalogs.OriginsCatalog->entries, 0)->id;
    const std::string& classId = At(catalogs.ClassesCatalog->entries, 0)->id;
    for (const Config::TournamentModifierCatalogEntry* entry : catalogs.TournamentModifiersCatalog->entries)
    {
        addChallenge(*entry, originId, 3);
        addChallenge(*entry, classId, 3);
        if (dynamic_cast<const Config::ClassOriginLimitModifierConfig*>(entry->config))
        {
            addChallenge(*entry, originId, 1);
            addChallenge(*entry, classId, 1);
        }
    }
    return events;
}

Ref<Data::DungeonNodeData> NewStagedNode(const Config::DungeonIslandCatalogEntry& island)
{
    auto artifact = New<Data::BattleRewardData>();
    artifact->Reward = ToStringValue(Data::BattleRewardType::Artifact);
    artifact->Common = 1;

    const auto parameters =
        New<Data::TournamentParametersData>(Content::SingleBattle, island.arenaEntry ? island.arenaEntry->id : "");
    parameters->MatchmakingParameters = New<Data::MatchmakingParametersData>();
    parameters->MatchmakingParameters->SendSnapshot = false;
    parameters->Modifiers.Add(New<Data::AddBattleModifierData>(Content::BoostModifier, Content::BoostedClass, 20));
    parameters->Modifiers.Add(New<Data::ClassOriginNotAllowedData>("ClassNotAllowed", Content::ForbiddenClass));
    parameters->Modifiers.Add(New<Data::ArmySizeLimitOverrideData>(5));
    parameters->OverridenBattleRewards.Add(artifact);

    auto node = New<Data::DungeonNodeData>();
    node->Id = "Test";
    node->IslandId = island.id;
    node->NodeState = Data::DungeonNodeState::Potential;
    node->ArmySizeLimit = 5;
    node->Position = New<Data::VectorIntData>();
    node->TournamentParameters = parameters;
    node->DungeonNodeRewards = New<Data::DungeonNodeRewardsData>();
    node->DungeonNodeRewards->HasArtifactReward = true;
    node->DungeonNodeRewards->CurrencyAmount = 500;
    node->DungeonNodeRewards->CurrencyId = Content::Tokens;
    node->DungeonNodeRewards->HealthRewardAmount = 0.5f;
    return node;
}

}
