#include "Tovrask.Bravadon.Analytics/Events/EventAnalyticHelper.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"

namespace Tovrask::Bravadon::Analytics
{

using Data::DungeonBlockData;
using Data::DungeonEventData;
using Data::DungeonMapData;
using Data::DungeonNodeData;

namespace
{

constexpr const char* NormalBattle = "battle";

const char* GetBattleType(const DungeonMapData& map, const DungeonBlockData& block, const DungeonNodeData& node)
{
    const bool isLastBlock = block.BlockId == map.Blocks.back()->BlockId;
    if (isLastBlock && node.Id == Logic::FindLastNode(block)->Id)
        return "boss-battle";
    if (Logic::IsMiniBoss(map, block, node))
        return "mini-boss";
    return node.AreSpecialOpponents ? "encounter" : NormalBattle;
}

int GetStageNumber(const DungeonMapData& map, const DungeonBlockData& block) // from 1
{
    const auto isSame = [&](const Ref<DungeonBlockData>& other) { return other->BlockId == block.BlockId; };
    return static_cast<int>(std::ranges::find_if(map.Blocks, isSame) - map.Blocks.begin()) + 1;
}

Ref<Schema::DungeonLastBattleInfo> GetNodeBattleInfo(
    const DungeonMapData& map, const DungeonBlockData& block, const DungeonNodeData& node)
{
    const auto info = New<Schema::DungeonLastBattleInfo>();
    info->Stage = GetStageNumber(map, block);
    info->Node = node.Id;
    info->BattleType = GetBattleType(map, block, node);
    return info;
}

// For a normal battle, the backend expects the id of the first opponent. For all other battles, it expects the ids of
// the block and the node.
std::string GetFormationId(const DungeonBlockData& block, const DungeonNodeData& node, std::string_view battleType)
{
    if (battleType != NormalBattle)
        return block.BlockId + "_" + node.Id;
    return node.Opponents.empty() ? "" : node.Opponents.front()->Id;
}

bool IsWon(const Ref<DungeonNodeData>& node) { return node->NodeState == Data::DungeonNodeState::Won; }

int GetHealthPercentageLeft(const DungeonEventData& dungeon) { return static_cast<int>(dungeon.HeroHealthRatio * 100); }

List<Ref<Schema::DungeonBattleStats>> GetBattleStats(const DungeonMapData& map)
{
    auto stats = List<Ref<Schema::DungeonBattleStats>>::New();
    for (const Ref<DungeonBlockData>& block : map.Blocks)
    {
        if (block->IsLocked)
            continue;

        for (const Ref<DungeonNodeData>& node : block->Nodes)
        {
            if (!Logic::IsNodeCleared(*node))
                continue;

            Schema::DungeonBattleStats& entry =
                GetOrAdd(stats, &Schema::DungeonBattleStats::Type, GetBattleType(map, *block, *node));
            entry.NodesCount++;
            if (IsWon(node)) // A lost node is cleared, too.
                entry.Wins++;
        }
    }
    return stats;
}

Ref<Schema::DungeonAdventureInfo> GetAdventureInfo(const DungeonEventData& dungeon)
{
    const DungeonMapData& map = *dungeon.Map;
    const auto isCleared = [](const Ref<DungeonBlockData>& block) { return block->IsCleared; };
    const auto info = New<Schema::DungeonAdventureInfo>();
    info->Stage = static_cast<int>(std::ranges::count_if(map.Blocks, isCleared));
    info->NodeTypeStats = GetBattleStats(map);

    const Logic::DungeonNodes passedNodes = Logic::GetPassedNodeList(map);
    info->Node = static_cast<int>(passedNodes.size());
    for (const Ref<DungeonNodeData>& node : passedNodes)
    {
        // A node with a lost battle is passed, too, but it gives no tokens.
        if (IsWon(node) && node->DungeonNodeRewards)
            info->Tokens += node->DungeonNodeRewards->CurrencyAmount;
    }
    return info;
}

// Returns null for null, because an event leaves out a null list, but not an empty list.
template<class T>
List<std::string> GetTexts(const List<Ref<T>>& modifiers)
{
    if (!modifiers)
        return nullptr;

    auto texts = List<std::string>::New();
    for (const Ref<T>& modifier : modifiers)
        texts.Add(modifier->ToString());
    return texts;
}

}

std::string GetEventAnalyticsId(const Controllers::Context& context, const Data::EventBaseData& event)
{
    return Need(context.Application.Catalogs.EventsCatalog->GetEntry(event.EventCreativeId)).analyticsId;
}

Ref<Schema::EventData> GetAnalyticsEventData(
    const Controllers::Context& context, const Data::EventBaseData& event, const EventDataParts& parts)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const auto data = New<Schema::EventData>();
    data->Type = parts.AnalyticsId;
    data->Conditions = GetEventConditions(event);
    // The number of the next tournament in this mode.
    data->ModeTournamentNumber = GetTournamentsPlayed(player, player.TournamentTypeId()) + 1;
    data->ArmySize = Logic::GetUnlockedArmySize(player, context.Application);
    if (parts.LogStatus)
        data->Status = NameOfValue(event.State);
    if (const auto* tournament = dynamic_cast<const Data::EventData*>(&event))
        data->TournamentMode = Need(tournament->TournamentParameters).TournamentTypeId;
    return data;
}

List<std::string> GetEventConditions(const Data::EventBaseData& event)
{
    if (const auto* dungeon = dynamic_cast<const DungeonEventData*>(&event))
        return GetTexts(dungeon->GlobalModifiers);

    const auto* tournament = dynamic_cast<const Data::EventData*>(&event);
    if (!tournament)
        return nullptr;

    List<std::string> conditions = GetTexts(Need(tournament->TournamentParameters).Modifiers);
    if (!tournament->OpponentsGenerationId.empty())
        conditions.Add("opponentConfig: " + tournament->OpponentsGenerationId); // creates the list if it is null
    return conditions;
}

Ref<Schema::DungeonEventInfo> GetDungeonEventInfo(const DungeonEventData& dungeon, std::optional<int> hpRestored)
{
    const Ref<DungeonBlockData> block = Logic::GetCurrentBlockData(*dungeon.Map);
    const Ref<DungeonNodeData> node = Logic::GetCurrentNodeData(*block);
    const auto info = New<Schema::DungeonEventInfo>();
    info->Stage = block->BlockId; // Here, the backend expects the id of the stage, not its number.
    info->Node = node->Id;
    info->BattleType = GetBattleType(*dungeon.Map, *block, *node);
    info->HpRestored = hpRestored;
    return info;
}

Ref<Schema::DungeonLastBattleInfo> GetLastMoveInfo(const DungeonEventData& dungeon)
{
    const Data::DungeonMoveData& move = Need(dungeon.LastDungeonMoveData);
    const Ref<DungeonBlockData> block = Logic::GetBlockDataById(*dungeon.Map, move.BlockIdTo);
    return GetNodeBattleInfo(*dungeon.Map, *block, *Logic::GetNodeDataByNodeId(*block, move.NodeIdTo));
}

Ref<Schema::DungeonEventContinueInfo> GetDungeonContinueInfo(const DungeonEventData& dungeon)
{
    const Ref<DungeonBlockData> block = Logic::GetCurrentBlockData(*dungeon.Map);
    const auto info = New<Schema::DungeonEventContinueInfo>();
    info->Wins = static_cast<int>(std::ranges::count_if(Logic::GetPassedNodeList(*dungeon.Map), IsWon));
    info->Conditions = GetEventConditions(dungeon);
    info->Stage = GetStageNumber(*dungeon.Map, *block);
    info->Node = Logic::GetCurrentNodeData(*block)->Id;
    info->HeroHealthPercentageLeft = GetHealthPercentageLeft(dungeon);
    return info;
}

Ref<Schema::DungeonEventEndedInfo> GetDungeonEndedInfo(const DungeonEventData& dungeon)
{
    const Ref<DungeonBlockData> block = Logic::GetCurrentBlockData(*dungeon.Map);
    const Ref<DungeonNodeData> node = Logic::GetCurrentNodeData(*block);
    const Ref<Schema::DungeonLastBattleInfo> battle = GetNodeBattleInfo(*dungeon.Map, *block, *node);
    battle->FormationId = GetFormationId(*block, *node, battle->BattleType);

    const auto info = New<Schema::DungeonEventEndedInfo>();
    info->AdventureInfo = GetAdventureInfo(dungeon);
    info->AdventureInfo->LastBattleInfo = battle;
    return info;
}

Ref<Schema::DungeonCompletedEventData> GetDungeonCompletedInfo(
    const Controllers::Context& context, const DungeonEventData& dungeon)
{
    const auto info = New<Schema::DungeonCompletedEventData>();
    info->EventData = GetAnalyticsEventData(context, dungeon);
    info->AdventureInfo = GetAdventureInfo(dungeon);
    info->AdventureInfo->Revives = dungeon.RevivesCount;
    info->AdventureInfo->HpPercLeft = GetHealthPercentageLeft(dungeon);
    return info;
}

void AddAdventureRewardEvent(const Controllers::Context& context, const Data::CurrencyData& reward)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    if (!player.Events->DungeonEvent) // Null if a developer opened the screen from a menu.
        return;

    const std::string& id = Need(reward.Entry).id;
    const auto tokenShop = Logic::GetTokenCycle(context.Application);
    const auto* ownedCurrency = player.Currencies.TryGet(id);
    Post("gc", "adventure-reward",
        {.p1 = id,
            .p2 = tokenShop ? std::optional(tokenShop->TokenCreativeId) : std::nullopt,
            .p3 = reward.Amount,
            .p4 = ownedCurrency ? std::optional<int64_t>((*ownedCurrency)->Balance) : std::nullopt,
            .data = GetDungeonEventInfo(*player.Events->DungeonEvent)});
}

}
