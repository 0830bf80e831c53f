#pragma once

namespace Tovrask::Bravadon::Data
{

// The state of a button that changes the speed of battles.
enum class SpeedupButtonState
{
    Locked,
    Available,
    Enabled, // This speed is on.
};

}
