#pragma once

#include <memory>

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// A screen, for code that only opens it. Most features have a header <Feature>Screens.h with functions that create
// their screens. Code that calls these functions does not need the screen's controller or view.
using State = std::shared_ptr<ScreenStack::IStateBase>;

}
