#pragma once

namespace Tovrask::DeveloperTools
{

// On while a session is recorded or played again. Nothing heeds it.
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
