#pragma once

#include <memory>

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// A screen as whoever opens it sees it. Most features have a header <Feature>Screens.h with functions that make
// screens, and their arguments: to open one of these, nobody needs its controller or its view.
using State = std::shared_ptr<ScreenStack::IStateBase>;

}
