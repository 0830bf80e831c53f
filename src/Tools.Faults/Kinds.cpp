#include "Tools.Faults/Trip.h"

namespace Faults
{

const std::vector<Kind>& AllKinds()
{
    constexpr int StepOfDetours = 97; // Each screen has thousands of detours, so only a few of them are tried.
    static const std::vector<std::string> everywhere = {
        "round", "last-battle", "event", "dungeon", "guild-week", "ranked-season", "purchases", "vault", "tour"};
    static const std::vector<Kind> kinds = {
        {"files", "One use of a file fails: a read, a write, a rename, a delete.", FailingFile, everywhere},
        {"save-files", "One stored file is damaged before the start, in some cases together with its copy.",
            DamagedFile, {"start"}},
        {"kills", "The game is killed after one write.", KilledGame, everywhere},
        {"slow-disk", "Each write takes a second. The game is killed, or the power fails, between two of them.",
            EndOnSlowDisk, everywhere},
        {"requests", "One request or message is refused, lost, late, empty or cut off.", TroubledAnswer, everywhere},
        {"messages", "A message opens above the current screen.", ComingMessage, everywhere},
        {"names", "One name in the server's tables and answers is unknown.", UnknownName, everywhere},
        {"time", "A day, a week, a season, an event or an offer ends while a certain screen is open.", PassingTime,
            everywhere},
        {"detours", "The player takes up to four taps away from a screen.", Detour,
            {"round", "last-battle", "event", "dungeon"}, StepOfDetours},
        {"products", "The store answers a purchase late, twice or only at the next start.", StoreAnswer,
            {"new-player-buys", "player-buys", "fighter-buys", "vault"}},
    };
    return kinds;
}

}
