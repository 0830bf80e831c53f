#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentModifierData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

struct TournamentParametersCreatorSettings
{
    std::string TournamentTypeId;
    std::string ArenaId; // empty: the arena of the player's league
    std::string CustomArmyDeckId;
    List<Ref<Data::TournamentModifierData>> Modifiers;
    int ArmySizeLimit = 0; // 0 for no limit

    // If true, the player fights with copies of all owned characters. The two overrides can give the copies another
    // level.
    bool UseCustomCollection = false;
    std::optional<int> HeroLevelOverride;
    std::optional<int> ChampionLevelOverride;
};

Ref<Data::TournamentParametersData> CreateTournamentParameters(const TournamentParametersCreatorSettings& settings,
    const Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
