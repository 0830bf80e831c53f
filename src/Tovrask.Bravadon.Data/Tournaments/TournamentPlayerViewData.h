#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

namespace Tovrask::Bravadon::Data
{

// The data that screens show for a player.
struct TournamentPlayerViewData
{
    TournamentPlayerData Player;
    std::optional<Data::HeroViewData> HeroViewData;
    bool ShowHealth = false;
    AssetReference RankImage; // RankImage and RankGlow are only set in ranked tournaments.
    Host::Color RankGlow;
    std::string NameWithFlag;
};

}
