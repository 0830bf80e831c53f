#pragma once

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Logic
{
class TabsNavigationModel;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

void AddPlayerProfileTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine);

}
