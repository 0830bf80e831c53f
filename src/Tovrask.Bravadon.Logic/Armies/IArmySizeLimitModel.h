#pragma once

namespace Tovrask::Bravadon::Logic
{

// Calculates how many champions an army may have now.
class IArmySizeLimitModel
{
public:
    virtual ~IArmySizeLimitModel() = default;

    virtual int GetArmySizeLimit() const = 0;
};

}
