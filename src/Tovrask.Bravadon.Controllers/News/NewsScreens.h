#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <vector>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Logic
{
struct NewsMetadata;
}

namespace Tovrask::Bravadon::Controllers
{

struct StandaloneNewsStateArgs
{
    Ref<Logic::NewsMetadata> ContentMetadata;
    bool ShowTitle = true;
};

State NewNewsState(Context& context); // the feed

// One page on its own.
State NewNestedNewsState(Context& context, StandaloneNewsStateArgs args); // over the news that lead to it
State NewExpandedNewsState(Context& context, StandaloneNewsStateArgs args);
State NewStartupNewsState(Context& context, StandaloneNewsStateArgs args); // a promotion in a popup

State NewGameGuideNewsState(Context& context); // Throws while the feed has no guide.
State NewGameGuideOrLoadingState(
    Context& context, ScreenStack::ScreenMachine& screenMachine); // Asks for the feed first, if it must.
State NewGameGuideIntroState(Context& context);                   // Shows where the guide is found again.

// Pages that pop up once, when they have been loaded in the background or cannot be.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewLeagueUnlockNewsAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewPopupNewsAutoOpen(Context& context, ScreenStack::IStateBase& screen);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewGameGuideAutoOpen(Context& context, ScreenStack::IStateBase& screen);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewExpandedNewsAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);

}
