#pragma once

namespace Host
{

// Whether what is scrolled glides on when it is let go.
struct Inertia
{
    static inline bool IsOn = true;
};

}
