#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"

namespace Tovrask::Bravadon::Controllers
{

struct MockGuild
{
    std::string Name;
    std::string CrestPatternId;
    std::string CrestIconId;
    std::string CrestFrameId;
};

// Creates an opponent for this round, with one champion.
Ref<Data::TournamentOpponentData> NewMockOpponent(const std::string& name, int round, const MockGuild& guild = {});

}
