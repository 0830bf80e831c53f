#pragma once

namespace Host
{

// How many particles are drawn. Slow devices draw fewer.
enum class Quality
{
    Low,
    Medium, // as many as authored
    High,
};

void SetQuality(Quality quality); // applies to all particles that appear from now on
double ParticleShare();           // the share of the authored particles that is drawn

}
