#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"

namespace Tovrask::Bravadon::Controllers
{

// Entries for a guild screen's schedule. Each fetches behind a loading screen what its handler lacks; who
// gives up goes home, or to the running tournament.
struct AutoOpenHelper
{
    static GuildAutoOpen SyncBlacksmithConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncFortressConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncRaidsConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);

    // These two also fetch when the server tells of a change.
    static GuildAutoOpen SyncFortressInfo(
        std::string guildId, Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncArmoryInfo(Context& context, ScreenStack::ScreenMachine& screenMachine);
};

}
