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
    std::string SocialId; // the member's id; for an empty place, the player's own id
    std::string DefenseStatisticText;
    std::optional<PlayerAvatarViewData> AvatarViewData; // null for an empty place
    bool ShowDisabled = false;                          // true for an empty place that the player cannot take
};

// A place of another guild's fortress.
struct GuildFortressOpponentCellViewData
{
    std::optional<Data::HeroViewData> HeroViewData; // null if nobody defends the place
    bool ShowDisabled = false;
};

// Two places for defences, one above the other.
struct GuildFortressPanelCellData
{
    std::array<std::optional<GuildFortressPlayerGuildCellViewData>, 2> ChampionCards;
};

// A level of the fortress.
struct FortressUpgradeLevelViewData
{
    int Level = 0;
    int RunesPrice = 0;
    float ProgressbarPositionPercentage = 0; // 0 or less is empty, 1 or more is full
    int NumberOfDefenses = 0;
    int NumberOfLives = 0;
};

// Another guild's fortress that scouts have found. All texts may contain markup.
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
