#include "Base/Format.h"
#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/Validators.h"

#include <set>

namespace Tovrask::Bravadon::Logic::Validators
{

using namespace BackendConfigs;

namespace
{

// How far a node, a decoration or a path may be from the middle of its block.
struct Area
{
    int x;
    int y;
};
constexpr Area NodeArea{300, 550};
constexpr Area DecorationArea{350, 600};
constexpr Area PathArea{1200, 1200};

bool IsInside(const Ref<VectorIntConfig>& position, Area area)
{
    return !position || (std::abs(position->X) <= area.x && std::abs(position->Y) <= area.y);
}

// Returns each id that occurs more than once.
template<class Items, class GetId>
std::vector<std::string> RepeatedIds(const Items& items, GetId getId)
{
    std::vector<std::string> ids;
    for (const auto& item : items)
        if (item)
            ids.push_back(getId(*item));

    std::vector<std::string> repeated;
    for (const std::string& id : ids)
        if (std::ranges::count(ids, id) > 1 && std::ranges::find(repeated, id) == repeated.end())
            repeated.push_back(id);
    return repeated;
}

void ValidateModifier(
    const TournamentModifierConfig* modifier, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "TournamentModifierConfig";
    if (!modifier)
        return result.AddValidationError(Name, "Tournament modifier should never be null.");

    result.Expect(!IsBlank(modifier->Id), Name, "Global modifier Id should never be null or whitespace.");
    result.Expect(IsBlank(modifier->TargetOrigin), Name, "Target origin is obsolete and shouldn't be used.");
    const auto* entry = Need(catalogs.TournamentModifiersCatalog).GetEntry(modifier->Id);
    if (!entry)
        return result.AddValidationError(Name, "Modifier id isn't found in the catalog. Id: " + modifier->Id);

    if (dynamic_cast<const Config::ArmySizeLimitOverrideModifierConfig*>(entry->config))
        result.AddValidationError(Name, "Modifier set can't be an army size limit, dungeons don't support it");
    else if (dynamic_cast<const Config::ClassOriginLimitModifierConfig*>(entry->config))
        result.Expect(
            modifier->AllowedChampions >= 1, Name, "Limit modifier can't have allowed champions less than 1.");
    else if (dynamic_cast<const Config::EnableBattleModifierConfig*>(entry->config))
        result.Expect(modifier->Amount != 0, Name, "Battle modifiers can't have amount equal to 0.");
}

void ValidateArtifactRarities(
    const DungeonEventConfig& config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "DungeonEventConfig";
    const auto& rarities = config.WeightedOpponentArtifactRarityIds;
    if (rarities.empty())
        return result.AddValidationError(Name, "WeightedOpponentArtifactRarityIds should never be null or empty.");

    result.Expect(rarities.size() == 4, Name,
        Format("There should always be 4 artifact rarity ids but there are only: {0}.", rarities.size()));
    for (const auto& rarity : rarities)
        result.Expect(Need(catalogs.RaritiesCatalog).GetEntry(rarity->Value) != nullptr, Name,
            "Invalid id for rarity: " + rarity->Value);
}

void ValidateEventId(const std::string& id, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "EventBaseConfig";
    result.Expect(!id.empty(), Name, "Event creative Id should never be null.");
    result.Expect(
        Need(catalogs.EventsCatalog).GetEntry(id) != nullptr, Name, "Event creative id is not valid. Id: " + id);
    result.Expect(
        id == "Dungeons", Name, "Event creative Id for dungeons event should always be Dungeons. Id is: " + id);
}

void ValidateEventRules(const DungeonEventConfig& config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "DungeonEventConfig";
    result.Expect(config.GlobalModifiers.size() == 1, Name,
        Format("There should always be one global modifier. There are: {0}", config.GlobalModifiers.size()));
    for (const auto& modifier : config.GlobalModifiers)
        ValidateModifier(modifier.Get(), result, catalogs);

    result.Expect(config.MaxNumberOfRevives >= -1, Name,
        Format("Number of revives value is not valid, it should be at least -1 (infinite). Value: {0}",
            config.MaxNumberOfRevives));
    result.Expect(config.ReviveHealthRestoreRatio > 0 && config.ReviveHealthRestoreRatio <= 1, Name,
        Format("Revive health restore ration should always be between 0 (exclusive) and 1 (inclusive). Value: {0}",
            config.ReviveHealthRestoreRatio));
    result.Expect(config.MaxAmountOfTokens >= 1, Name,
        Format("Max amount of tokens should always be higher than 0. Value: {0}", config.MaxAmountOfTokens));
}

// The last node of the dungeon must give the reward that the event promises.
void ValidateFinalReward(const DungeonEventConfig& config, ValidationResult& result)
{
    // If a part of the map is missing, ValidateMap reports the error.
    if (!config.Map || config.Map->Blocks.empty() || !config.Map->Blocks.back())
        return;

    const auto& nodes = config.Map->Blocks.back()->Nodes;
    const auto last = std::ranges::find_if(nodes, [](const auto& node) { return node->TransitionOuts.empty(); });
    if (last == nodes.end() || !(*last)->NodeRewards)
        return;

    const int amount = (*last)->NodeRewards->CurrencyAmount;
    result.Expect(amount == config.AmountOfTokenReward, "BattleRewardConfig",
        Format("Last node ({0}) should have the same reward amount defined as the event token reward ({1}).", amount,
            config.AmountOfTokenReward));
}

// Validates one node. Most messages name the node and the block.
class NodeValidator
{
public:
    NodeValidator(const DungeonNodeConfig& node, const std::string& blockId, ValidationResult& result)
        : node(node), blockId(blockId), name("Node " + node.NodeId + " from block " + blockId), result(result)
    {
    }

    void Validate(const Config::Catalogs& catalogs)
    {
        Expect(!IsBlank(node.NodeId),
            "Found empty node id in block " + blockId + ", please provide valid Ids for all nodes");
        Expect(IsInside(node.Position, NodeArea), name + " is outside available area");
        Expect(!IsBlank(node.IslandId),
            name + " has non-valid island Id, please add an island entry to node configuration");
        Expect(node.NodeDamage > 0 && node.NodeDamage <= 1,
            name + Format(" has a non-valid node Damage, it should be between 0 and 1, and current value is {0}",
                       node.NodeDamage));
        Expect(node.ArmySizeLimit >= 3 && node.ArmySizeLimit <= 10,
            name + Format(" has a non-valid army Size, it should be between 3 and 10, current is {0}",
                       node.ArmySizeLimit));
        Expect(node.PowerLevelAdjustment > 0,
            name + Format(" has a non-valid power level adjustment, it should positive and nonzero, current is {0}",
                       node.PowerLevelAdjustment));
        Expect(!node.AreSpecialOpponents || !node.OpponentsGenerationConfigs.empty(),
            name + " has a opponents generation config null or empty while having special opponents.");
        ValidateArtifactReward(node.DefaultArtifactReward.Get());
        ValidateTournamentParameters(catalogs);
        ValidateRewards();
        for (const auto& transition : node.TransitionOuts)
            ValidateTransition(*transition);
    }

private:
    void Expect(bool isGood, const std::string& error) { result.Expect(isGood, "DungeonNodeConfig", error); }

    void ValidateTournamentParameters(const Config::Catalogs& catalogs)
    {
        if (!node.EventTournamentParameters)
            return result.AddValidationError("DungeonNodeConfig", name + " has null tournament parameters.");

        for (const auto& modifier : node.EventTournamentParameters->ModifierTemplates)
            ValidateModifier(modifier.Get(), result, catalogs);
    }

    void ValidateRewards()
    {
        constexpr const char* ConfigName = "DungeonNodeRewardsConfig";
        if (!node.NodeRewards)
            return result.AddValidationError(ConfigName, name + " should always have not null reward config.");

        const bool hasArtifact = node.NodeRewards->HasArtifactReward;
        const BattleRewardConfig* artifact = node.NodeRewards->ArtifactReward.Get();
        result.Expect(!hasArtifact || artifact, ConfigName, name + " has artifact reward but no configuration for it.");
        result.Expect(
            hasArtifact || !artifact, ConfigName, name + " doesn't have artifact reward but has configuration for it.");
        ValidateArtifactReward(artifact);
    }

    void ValidateArtifactReward(const BattleRewardConfig* reward)
    {
        constexpr const char* ConfigName = "BattleRewardConfig";
        if (!reward)
            return;

        result.Expect(
            reward->Reward == "Artifact", ConfigName, name + " has wrong artifact reward id. Id: " + reward->Reward);
        const std::pair<const char*, float> weights[] = {{"Common", reward->Common}, {"Rare", reward->Rare},
            {"Legendary", reward->Legendary}, {"Mythic", reward->Mythic}};
        for (const auto& [rarity, weight] : weights)
            if (weight < 0)
                result.AddValidationError(ConfigName,
                    name + Format(" has wrong artifact reward weight for {0}. Weight: {1}", rarity, weight));

        if (reward->Common > 0 || reward->Rare > 0 || reward->Legendary > 0)
            return;

        const char* const reason =
            reward->Mythic > 0 ? "There should never be just Mythic reward since we can't guarantee to "
                                 "generate so many mythic artifact rewards."
                               : "There should be at least one rarity defined..";
        result.AddValidationError(ConfigName, name + " has wrong artifact reward weights. " + reason);
    }

    void ValidateTransition(const DungeonTransitionBackendConfig& transition)
    {
        Expect(!IsBlank(transition.NodeIdTo),
            name + " has a transition leading nowhere, this shouldn't be possible, contact dev team");
        for (const auto& point : transition.PathPoints)
            Expect(IsInside(point, PathArea),
                name + " with transition leading to " + transition.NodeIdTo + " has a pathpoint out of range");
    }

    const DungeonNodeConfig& node;
    const std::string& blockId;
    const std::string name;
    ValidationResult& result;
};

// Exactly one node must end the block.
void ValidateEnd(const DungeonBlockConfig& block, ValidationResult& result)
{
    constexpr const char* Name = "DungeonBlockConfig";
    const auto ends = std::ranges::count_if(block.Nodes, [](const auto& node) { return node->TransitionOuts.empty(); });
    result.Expect(ends <= 1, Name,
        "Block with id " + block.BlockId +
            " has one more than one node without transitions, only final node is allowed to have none");
    result.Expect(ends != 0, Name,
        "Block with id " + block.BlockId +
            " has no nodes without transitions, is this a circle?, one node needs to have no transitions");
}

// Exactly one node must start the block.
void ValidateStart(const DungeonBlockConfig& block, ValidationResult& result)
{
    constexpr const char* Name = "DungeonBlockConfig";
    std::set<std::string> reached;
    for (const auto& node : block.Nodes)
        for (const auto& transition : node->TransitionOuts)
            reached.insert(transition->NodeIdTo);

    const DungeonNodeConfig* start = nullptr;
    for (const auto& node : block.Nodes)
    {
        if (reached.contains(node->NodeId))
            continue;
        if (start)
            result.AddValidationError(Name,
                "block with id " + block.BlockId +
                    " has more than one node that has no transitions going to it! Ids: " + node->NodeId + " and " +
                    start->NodeId);
        start = node.Get();
    }
    result.Expect(start != nullptr, Name,
        "block with id " + block.BlockId + " has no nodes, without transitions going in! It's a circle!");
}

void ValidateDecorations(const DungeonBlockConfig& block, ValidationResult& result)
{
    for (const auto& decoration : block.Decorations)
        result.Expect(IsInside(decoration->Position, DecorationArea), "DungeonBlockConfig",
            "Decoration " + decoration->Id + " from block " + block.BlockId + " is outside available area");
}

void ValidateBlock(const DungeonBlockConfig* block, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "DungeonBlockConfig";
    if (!block)
        return result.AddValidationError(Name, "Block should never be null.");

    const std::string& id = block->BlockId;
    result.Expect(
        !IsBlank(id), Name, "Block Ids can't be empty or whitespaces alone, please provide valid Id for all blocks");
    result.Expect(!IsBlank(block->StageId), Name,
        "Stage Ids can't be empty or whitespaces alone, please provide valid Stage Id for block: " + id);
    result.Expect(!block->Nodes.empty(), Name,
        "Block with id " + id + " has no nodes! Empty blocks can't be serialised, please delete block if not needed");
    for (const auto& repeated : RepeatedIds(block->Nodes, [](const auto& node) { return node.NodeId; }))
        result.AddValidationError(Name, "Found nodes with same id, " + repeated + ", in block " + id +
                                            ", node ids need to be unique on block level");
    ValidateEnd(*block, result);
    ValidateDecorations(*block, result);
    ValidateStart(*block, result);
    for (const auto& node : block->Nodes)
        NodeValidator(*node, id, result).Validate(catalogs);
}

void ValidateMap(const DungeonMapConfig* map, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "DungeonMapConfig";
    if (!map)
        return result.AddValidationError(Name, "Map should never be null.");

    result.Expect(!map->Blocks.empty(), Name, "List of dungeon block should never be null or empty.");
    for (const auto& id : RepeatedIds(map->Blocks, [](const auto& block) { return block.BlockId; }))
        result.AddValidationError(
            Name, "Found blocks with same id, " + id + ", stage ids need to be unique at map level");
    for (const auto& block : map->Blocks)
        ValidateBlock(block.Get(), result, catalogs);
}

}

void Validate(const DungeonEventConfig* config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    if (!config)
        return;

    ValidateEventId(config->EventCreativeId, result, catalogs);
    ValidateEventRules(*config, result, catalogs);
    ValidateArtifactRarities(*config, result, catalogs);
    ValidateFinalReward(*config, result);
    ValidateMap(config->Map.Get(), result, catalogs);
}

}
