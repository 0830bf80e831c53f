#pragma once

namespace Tovrask::DeveloperTools
{

// Quiet mode is on while a session is recorded or replayed. It has no effect, because no code calls UseQuietMode().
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
