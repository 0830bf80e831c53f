#pragma once

#include "Base/Collections.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Data
{
struct ArtifactData;
}

namespace Tovrask::Bravadon::Logic
{
class TabsNavigationModel;
}

namespace Tovrask::Bravadon::Controllers
{

struct ArmoryStateArgs
{
    bool IsOpenedFromFortress = false; // If true, the screen has the fortress's tabs.
};

struct GuildArtifactSelectionGridStateArgs
{
    std::function<void(List<Ref<Data::ArtifactData>>)> OnArtifactSelectionConfirmed; // not called if the player cancels
};

State NewGuildCraftingState(Context& context);
State NewArmoryState(Context& context, ArmoryStateArgs args);
State NewGuildShopState(Context& context);
State NewGuildArtifactSelectionGridState(Context& context, GuildArtifactSelectionGridStateArgs args);

void AddBlacksmithTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine);

}
