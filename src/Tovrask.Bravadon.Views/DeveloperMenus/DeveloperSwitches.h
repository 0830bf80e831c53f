#pragma once

namespace Tovrask::Bravadon::Views
{

// Hides the developer's menus.
struct SendLogsButtonOnly
{
    static inline bool Enabled = false;
};

// Nothing records the screen, so nothing is ever hidden from it.
class ScreenRecordModeComponent
{
public:
    static bool Enabled() { return false; }
    static void SetEnabled(bool) {}
};

}
