#pragma once

#include <memory>

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// A screen as whoever opens it sees it. Each feature has a header <Feature>Screens.h with the functions that make its
// screens, and their arguments: to open a screen, nobody includes its controller or its view.
using State = std::shared_ptr<ScreenStack::IStateBase>;

}
