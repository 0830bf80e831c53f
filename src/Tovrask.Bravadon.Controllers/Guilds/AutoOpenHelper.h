#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"

namespace Tovrask::Bravadon::Controllers
{

// Entries for the schedule of a guild screen. If an entry's data is missing, the entry loads the data behind a loading
// screen. If this fails and the player gives up, the home screen or the running tournament opens.
struct AutoOpenHelper
{
    static GuildAutoOpen SyncBlacksmithConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncFortressConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncRaidsConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);

    // The entries of these two functions also load the data again after the server has reported a change.
    static GuildAutoOpen SyncFortressInfo(
        std::string guildId, Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncArmoryInfo(Context& context, ScreenStack::ScreenMachine& screenMachine);
};

}
