#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"

#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::TournamentModifierConfig;
using Config::ClassOriginType;
using namespace Data;

namespace
{

NotImplementedException UnknownKind(std::string_view modifierId)
{
    return NotImplementedException(
        "Tournament modifier generator for type " + std::string(modifierId) + " is not implemented.");
}

// Returns null unless the modifier is a limit or a ban.
std::optional<ClassOriginType> GetClassOriginType(const Config::TournamentModifierConfig* config)
{
    if (const auto* limit = dynamic_cast<const Config::ClassOriginLimitModifierConfig*>(config))
        return limit->classOriginType;
    if (const auto* ban = dynamic_cast<const Config::ClassOriginNotAllowedModifierConfig*>(config))
        return ban->classOriginType;
    return std::nullopt;
}

// Returns the classes or origins of the champions that the player has, without duplicates.
std::vector<std::string> GetObtainedIds(
    const PlayerUserData& player, const Config::ChampionsCatalog& champions, ClassOriginType type)
{
    std::vector<std::string> ids;
    for (const auto& [championId, level] : player.UnlockedChampionLevels)
    {
        const Config::ChampionCatalogEntry* champion = champions.GetEntry(championId);
        if (!champion || !IsChampionObtained(player, championId))
            continue;
        const std::string& id =
            type == ClassOriginType::Class ? Need(champion->championClass).id : Need(champion->origin).id;
        if (std::ranges::count(ids, id) == 0)
            ids.push_back(id);
    }
    return ids;
}

// Adds a copy of the modifier for each class or each origin of the player's champions.
void AddVariations(ModifierConfigs& modifiers, const TournamentModifierConfig& modifier, ClassOriginType type,
    const PlayerUserData& player, const Config::ChampionsCatalog& champions)
{
    for (const std::string& id : GetObtainedIds(player, champions, type))
    {
        const Ref<TournamentModifierConfig> variation = Clone(&modifier);
        variation->ClassOriginId = id;
        variation->TargetOrigin.clear(); // ClassOriginId replaces this field of older data.
        modifiers.Add(variation);
    }
}

}

Ref<TournamentModifierData> GenerateTournamentModifier(
    const TournamentModifierConfig& config, const Config::TournamentModifiersCatalog& catalog)
{
    const Config::TournamentModifierCatalogEntry* entry = catalog.GetEntry(config.Id);
    if (!entry)
        throw ArgumentException("There is no catalog entry for " + config.Id + " modifier!");

    if (dynamic_cast<const Config::ClassOriginLimitModifierConfig*>(entry->config))
        return New<ClassOriginLimitData>(config.Id, config.ClassOriginId, config.AllowedChampions);
    if (dynamic_cast<const Config::ClassOriginNotAllowedModifierConfig*>(entry->config))
        return New<ClassOriginNotAllowedData>(config.Id, config.ClassOriginId);
    if (dynamic_cast<const Config::EnableBattleModifierConfig*>(entry->config))
        return New<AddBattleModifierData>(config.Id, config.ClassOriginId, config.Amount);
    if (dynamic_cast<const Config::ArmySizeLimitOverrideModifierConfig*>(entry->config))
        return New<ArmySizeLimitOverrideData>(config.Amount, config.Id);
    throw UnknownKind(config.Id);
}

bool IsValidModifier(const TournamentModifierConfig& modifier, const Config::Catalogs& catalogs)
{
    const Config::TournamentModifierCatalogEntry* entry = catalogs.TournamentModifiersCatalog->GetEntry(modifier.Id);
    if (!entry)
        return false;
    if (dynamic_cast<const Config::ArmySizeLimitOverrideModifierConfig*>(entry->config))
        return modifier.Amount > 0;

    const std::optional<ClassOriginType> type = GetClassOriginType(entry->config);
    if (!type)
        return true; // Only limits and bans need the checks below.
    const bool isLimit = dynamic_cast<const Config::ClassOriginLimitModifierConfig*>(entry->config) != nullptr;
    const bool isKnown = *type == ClassOriginType::Class
                             ? catalogs.ClassesCatalog->GetEntry(modifier.ClassOriginId) != nullptr
                             : catalogs.OriginsCatalog->GetEntry(modifier.ClassOriginId) != nullptr;
    return isKnown && (!isLimit || modifier.AllowedChampions >= 1);
}

ModifierConfigs GetAllAvailableModifiers(const ModifierConfigs& templates,
    const std::vector<std::string>& modifiersOnCooldown, const PlayerUserData& player, const Config::Catalogs& catalogs)
{
    ModifierConfigs available;
    for (const Ref<TournamentModifierConfig>& modifier : templates)
    {
        const auto& entry = Need(catalogs.TournamentModifiersCatalog->GetEntry(modifier->Id));
        const std::optional<ClassOriginType> type = GetClassOriginType(entry.config);
        const bool isBattleModifier = dynamic_cast<const Config::EnableBattleModifierConfig*>(entry.config) != nullptr;
        const bool needsClassOrOrigin = type || isBattleModifier;
        if (!needsClassOrOrigin || !modifier->ClassOriginId.empty())
        {
            available.Add(modifier); // This template is already complete.
            continue;
        }

        // The other templates are copied for each class or origin of the player's champions.
        if (isBattleModifier || type == ClassOriginType::Class)
            AddVariations(available, *modifier, ClassOriginType::Class, player, *catalogs.ChampionsCatalog);
        if (isBattleModifier || type == ClassOriginType::Origin)
            AddVariations(available, *modifier, ClassOriginType::Origin, player, *catalogs.ChampionsCatalog);
    }
    available.RemoveIf([&](const Ref<TournamentModifierConfig>& modifier)
        { return std::ranges::count(modifiersOnCooldown, modifier->CooldownId()) > 0; });
    return available;
}

}
