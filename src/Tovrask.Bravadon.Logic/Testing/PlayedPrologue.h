#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// For tests of what comes later: whoever has not finished the prologue gets a hero, the first champions on their
// tiles, and all that it teaches.
void FinishPrologue(ApplicationContext& application, Data::PlayerUserData& player);

}
