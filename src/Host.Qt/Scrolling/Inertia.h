#pragma once

namespace Host
{

// If on, a scroll area glides on after the finger is lifted.
struct Inertia
{
    static inline bool IsOn = true;
};

}
