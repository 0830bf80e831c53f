#pragma once

namespace Wandering
{

class Wanderer;

// Opens screens that a player who has got far can see: those that bars and tabs lead to, many of a guild, of which the
// player becomes a member, and many popups.
void VisitAll(Wanderer& wanderer, int stepsOfScreen);

}
