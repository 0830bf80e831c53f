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

// The backend describes the rules that events and guild weeks add; the catalog says what kind each one is.
namespace Tovrask::Bravadon::Logic
{

using ModifierConfigs = List<Ref<BackendConfigs::TournamentModifierConfig>>;

Ref<Data::TournamentModifierData> GenerateTournamentModifier(
    const BackendConfigs::TournamentModifierConfig& config, const Config::TournamentModifiersCatalog& catalog);
bool IsValidModifier(const BackendConfigs::TournamentModifierConfig& modifier, const Config::Catalogs& catalogs);

// A template without its class or origin stands for one modifier for each that the player's champions have. Those on
// cooldown are left out.
ModifierConfigs GetAllAvailableModifiers(const ModifierConfigs& templates,
    const std::vector<std::string>& modifiersOnCooldown, const Data::PlayerUserData& player,
    const Config::Catalogs& catalogs);

}
