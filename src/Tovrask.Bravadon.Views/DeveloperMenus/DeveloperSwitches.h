#pragma once

namespace Tovrask::Bravadon::Views
{

// If enabled, hides the developer's menus. The popup with the button that sends logs stays available.
struct SendLogsButtonOnly
{
    static inline bool Enabled = false;
};

// This mode hides things while the screen is recorded. It is always off, because the screen is never recorded.
class ScreenRecordModeComponent
{
public:
    static bool Enabled() { return false; }
    static void SetEnabled(bool) {}
};

}
