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

State NewNewsState(Context& context); // the news feed

// Screens with a single page.
State NewNestedNewsState(Context& context, StandaloneNewsStateArgs args); // a linked page above the news screen
State NewExpandedNewsState(Context& context, StandaloneNewsStateArgs args);
State NewStartupNewsState(Context& context, StandaloneNewsStateArgs args); // a promotion in a popup

State NewGameGuideNewsState(Context& context); // throws if the feed has no guide
State NewGameGuideOrLoadingState(
    Context& context, ScreenStack::ScreenMachine& screenMachine); // downloads the feed first if it has no guide
State NewGameGuideIntroState(Context& context);                   // shows where the guide can be opened again

// These pages open automatically, and each page only once. If the game can load pages in the background, a page opens
// only after it was loaded.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewLeagueUnlockNewsAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewPopupNewsAutoOpen(Context& context, ScreenStack::IStateBase& screen);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewGameGuideAutoOpen(Context& context, ScreenStack::IStateBase& screen);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewExpandedNewsAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);

}
