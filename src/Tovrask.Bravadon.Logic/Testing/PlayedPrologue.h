#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// For tests of later parts of the game. A player who has not finished the prologue gets a hero, the first champions on
// their tiles, and everything that the prologue teaches.
void FinishPrologue(ApplicationContext& application, Data::PlayerUserData& player);

}
