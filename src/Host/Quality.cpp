#include "Host/Quality.h"

#include "Base/Errors.h"

namespace Host
{

namespace
{

double particleShare = 1;

}

void SetQuality(Quality quality)
{
    switch (quality)
    {
    case Quality::Low:
        particleShare = 0.3;
        return;
    case Quality::Medium:
        particleShare = 1;
        return;
    case Quality::High:
        particleShare = 1.6;
        return;
    }
    throw Base::ArgumentOutOfRangeException("quality");
}

double ParticleShare() { return particleShare; }

}
