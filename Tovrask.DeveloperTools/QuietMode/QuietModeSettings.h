#pragma once

namespace Tovrask::DeveloperTools
{

// While a session is recorded or played again.
class QuietModeSettings
{
public:
    static bool UseQuietMode() { return isQuiet; }
    static void TemporarilyEnable() { isQuiet = true; }
    static void RestorePreviousValue() { isQuiet = false; }

private:
    static inline bool isQuiet = false;
};

}
