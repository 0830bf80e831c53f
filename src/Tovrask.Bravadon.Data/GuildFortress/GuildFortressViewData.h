#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildCellViewData.h"

#include <array>
#include <optional>

namespace Tovrask::Bravadon::Data
{

// A place for one member's defence.
struct GuildFortressPlayerGuildCellViewData
{
    std::string SocialId; // of the member; of the player, who may take an empty place
    std::string DefenseStatisticText;
    std::optional<PlayerAvatarViewData> AvatarViewData; // None: the place is empty.
    bool ShowDisabled = false;                          // An empty place that the player cannot take.
};

// A place of another guild's fortress.
struct GuildFortressOpponentCellViewData
{
    std::optional<Data::HeroViewData> HeroViewData; // None: nobody defends it.
    bool ShowDisabled = false;
};

// Two places, one above the other.
struct GuildFortressPanelCellData
{
    std::array<std::optional<GuildFortressPlayerGuildCellViewData>, 2> ChampionCards;
};

// A level of the fortress.
struct FortressUpgradeLevelViewData
{
    int Level = 0;
    int RunesPrice = 0;
    float ProgressbarPositionPercentage = 0; // Below 0 it is empty, above 1 full.
    int NumberOfDefenses = 0;
    int NumberOfLives = 0;
};

// Another guild's fortress that scouts have found. Texts are marked up.
struct GuildScoutRevealedCardViewData
{
    bool IsNemesis = false;
    std::string GuildLevel;
    std::string GuildWinPercentage;
    std::string GuildName;
    std::string GuildPoints;
    GuildCrestUiViewData GuildCrest;
};

}
