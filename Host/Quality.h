#pragma once

namespace Host
{

// How much is drawn that only pleases the eye. Slow devices want less of it.
enum class Quality
{
    Low,
    Medium, // as authored
    High,
};

void SetQuality(Quality quality); // for everything from now on
double ParticleShare();           // how many particles fly, of those that authors wanted

}
