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

// Open this screen with PresentState. Without a given list, it shows the first list that has a reward to claim, or else
// the first list that has an open quest.
State NewQuestState(Context& context, std::optional<Logic::QuestsState> list = {});

// Adds tabs for daily quests, weekly quests and the reward track.
void AddQuestTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine);

}
