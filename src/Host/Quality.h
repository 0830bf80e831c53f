#pragma once

namespace Host
{

// How many particles are drawn. Slow devices want fewer.
enum class Quality
{
    Low,
    Medium, // as authored
    High,
};

void SetQuality(Quality quality); // for everything from now on
double ParticleShare();           // how many particles fly, of those that authors wanted

}
