#pragma once

namespace Tovrask::Bravadon::Views
{

// Hides the developer's menus.
struct SendLogsButtonOnly
{
    static inline bool Enabled = false;
};

// The screen is never recorded, so nothing is ever hidden from a recording.
class ScreenRecordModeComponent
{
public:
    static bool Enabled() { return false; }
    static void SetEnabled(bool) {}
};

}
