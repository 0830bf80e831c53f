#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct TournamentModifierConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct TournamentModifiersCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentModifierData;
}

// Events and guild weeks add rules to tournaments. The backend describes them, and the catalog defines their kinds.
namespace Tovrask::Bravadon::Logic
{

using ModifierConfigs = List<Ref<BackendConfigs::TournamentModifierConfig>>;

Ref<Data::TournamentModifierData> GenerateTournamentModifier(
    const BackendConfigs::TournamentModifierConfig& config, const Config::TournamentModifiersCatalog& catalog);
bool IsValidModifier(const BackendConfigs::TournamentModifierConfig& modifier, const Config::Catalogs& catalogs);

// A limit, ban or battle modifier that names no class or origin becomes one modifier for each class or origin of the
// player's champions. Modifiers on cooldown are left out.
ModifierConfigs GetAllAvailableModifiers(const ModifierConfigs& templates,
    const std::vector<std::string>& modifiersOnCooldown, const Data::PlayerUserData& player,
    const Config::Catalogs& catalogs);

}
