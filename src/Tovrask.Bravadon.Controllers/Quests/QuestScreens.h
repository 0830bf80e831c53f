#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <optional>

namespace Tovrask::Bravadon::Logic
{
enum class QuestsState;
class TabsNavigationModel;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

// Present it. Without a list it opens the first that has something to claim, else something to do.
State NewQuestState(Context& context, std::optional<Logic::QuestsState> list = {});

// Daily and weekly quests, and the reward track beside them.
void AddQuestTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine);

}
