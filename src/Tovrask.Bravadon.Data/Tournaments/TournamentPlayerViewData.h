#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

namespace Tovrask::Bravadon::Data
{

// A player as the screens show one.
struct TournamentPlayerViewData
{
    TournamentPlayerData Player;
    std::optional<Data::HeroViewData> HeroViewData;
    bool ShowHealth = false;
    AssetReference RankImage; // Only in ranked tournaments, like the next.
    Host::Color RankGlow;
    std::string NameWithFlag;
};

}
