#pragma once

namespace Host
{

// If IsOn is true, a scroll area continues to move after the finger is lifted.
struct Inertia
{
    static inline bool IsOn = true;
};

}
