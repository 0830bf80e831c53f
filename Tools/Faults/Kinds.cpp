#include "Tools/Faults/Trip.h"

namespace Faults
{

namespace
{

const std::vector<Kind> Kinds = {
    {"files", "One use of a file fails: a read, a write, a rename, a delete.", FailingFile, {"round", "purchases"}},
    {"save-files", "One stored file was damaged before the start, or its copy as well.", DamagedFile, {"start"}},
    {"kills", "The game is killed after one write.", KilledGame, {"round", "purchases"}},
    {"requests", "One request or message is refused, lost, late, empty or cut off.", TroubledAnswer,
        {"round", "purchases", "tour"}},
    {"names", "One name in the server's tables and answers is unknown.", UnknownName, {"round", "purchases", "tour"}},
    {"time", "A day, a week, a season, an event, an offer ends on one screen.", PassingTime, {"round", "tour"}},
    {"detours", "The player takes up to four taps away from a screen.", Detour, {"round"}, 97},
    {"products", "The store answers a purchase late, twice or only at the next start.", StoreAnswer,
        {"new-player-buys", "player-buys", "fighter-buys"}},
};

}

const std::vector<Kind>& AllKinds() { return Kinds; }

}
