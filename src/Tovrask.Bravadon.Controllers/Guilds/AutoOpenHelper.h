#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"

namespace Tovrask::Bravadon::Controllers
{

// Entries for the schedule of a guild screen. If a handler lacks some data, its entry fetches the data behind a loading
// screen. If the player gives up waiting, the home screen or the running tournament opens.
struct AutoOpenHelper
{
    static GuildAutoOpen SyncBlacksmithConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncFortressConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncRaidsConfig(Context& context, ScreenStack::ScreenMachine& screenMachine);

    // These two also fetch the data again after the server has reported a change.
    static GuildAutoOpen SyncFortressInfo(
        std::string guildId, Context& context, ScreenStack::ScreenMachine& screenMachine);
    static GuildAutoOpen SyncArmoryInfo(Context& context, ScreenStack::ScreenMachine& screenMachine);
};

}
