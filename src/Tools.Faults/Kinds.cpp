/*
 * Ties each kind of fault to the function that makes it and to the ways through the game on which
 * it is tried. The table only holds the factories; a fault comes into being when one is called
 * with its `Moments`.
 */
#include "Tools.Faults/Trip.h"

namespace Faults
{

// The list is built on the first call, and the returned reference stays valid afterwards.
const std::vector<Kind>& AllKinds()
{
    // With twelve choices per tap, 97 = 8 * 12 + 1, so detours 1, 98 and 195 begin with choices 0,
    // 1 and 2.
    constexpr int StepOfDetours = 97; // Each screen has thousands of detours, so only a few of them are tried.
    // Must stand before `kinds`, whose initializer reads it.
    static const std::vector<std::string> everywhere = {
        "round", "last-battle", "event", "dungeon", "guild-week", "ranked-season", "purchases", "vault", "tour"};
    // OneFaultTest turns "save-files" into "save_files" for GoogleTest, so names need letters,
    // digits or hyphens and must stay distinct after that. It also needs a way that `IsWorth`
    // accepts for each kind.
    static const std::vector<Kind> kinds = {
        {.name = "files",
            .about = "One use of a file fails: a read, a write, a rename, a delete.",
            .make = FailingFile,
            .ways = everywhere},
        {.name = "save-files",
            .about = "One stored file is damaged before the start, in some cases together with its copy.",
            .make = DamagedFile,
            .ways = {"start"}},
        {.name = "kills", .about = "The game is killed after one write.", .make = KilledGame, .ways = everywhere},
        {.name = "slow-disk",
            .about = "Each write takes a second. The game is killed, or the power fails, between two of them.",
            .make = EndOnSlowDisk,
            .ways = everywhere},
        {.name = "requests",
            .about = "One request or message is refused, lost, late, empty or cut off.",
            .make = TroubledAnswer,
            .ways = everywhere},
        {.name = "messages",
            .about = "A message opens above the current screen.",
            .make = ComingMessage,
            .ways = everywhere},
        {.name = "names",
            .about = "One name in the server's tables and answers is unknown.",
            .make = UnknownName,
            .ways = everywhere},
        {.name = "time",
            .about = "A day, a week, a season, an event or an offer ends while a certain screen is open.",
            .make = PassingTime,
            .ways = everywhere},
        {.name = "detours",
            .about = "The player takes up to four taps away from a screen.",
            .make = Detour,
            .ways = {"round", "last-battle", "event", "dungeon"},
            .step = StepOfDetours},
        {.name = "products",
            .about = "The store answers a purchase late, twice or only at the next start.",
            .make = StoreAnswer,
            .ways = {"new-player-buys", "player-buys", "fighter-buys", "vault"}},
    };
    return kinds;
}

}
