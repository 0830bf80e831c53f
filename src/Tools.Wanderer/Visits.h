#pragma once

namespace Wandering
{

class Wanderer;

// Opens screens that an advanced player can see: those that bars and tabs lead to, many screens of a guild, and many
// popups. The player becomes a member of a guild for this.
void VisitAll(Wanderer& wanderer, int stepsOfScreen);

}
