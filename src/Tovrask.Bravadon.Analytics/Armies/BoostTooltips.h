#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Analytics
{

// An army's artifact or synergy that the player has tapped.
struct BoostTooltip
{
    std::string Id;
    const char* Screen = ""; // "tournament" or "battle"
    bool IsPlayerSource = false;
    int PositionInPanel = 0;
    size_t Amount = 0;
    const Data::ArmyData& Army;
};

void AddArtifactTooltipEvent(const Controllers::Context& context, const BoostTooltip& tooltip);
void AddSynergyTooltipEvent(const Controllers::Context& context, const BoostTooltip& tooltip);

}
