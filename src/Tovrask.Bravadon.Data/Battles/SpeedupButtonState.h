#pragma once

namespace Tovrask::Bravadon::Data
{

// A button that changes how fast battles run.
enum class SpeedupButtonState
{
    Locked,
    Available,
    Enabled, // This speed is on.
};

}
