#pragma once

namespace Wandering
{

class Wanderer;

// Opens each screen that a player who has got far can see: those that bars and tabs lead to, those of a guild, of which
// the player becomes a member, and the popups.
void VisitAll(Wanderer& wanderer, int stepsOfScreen);

}
