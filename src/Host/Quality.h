#pragma once

namespace Host
{

// How many particles are drawn. Slow devices draw fewer.
enum class Quality
{
    Low,
    Medium, // as many as the template specifies
    High,
};

void SetQuality(Quality quality); // applies to all particles that appear from now on
double ParticleShare();           // factor for the number of particles that a template specifies

}
