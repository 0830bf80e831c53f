#pragma once

#include "LocalServer/Testing/ServerTest.h"
#include "Tools.Content/Testing/AuthoredRules.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

namespace LocalServer::Testing
{

// The game's rules without screens, with the server's configuration and a player who has finished the prologue. The
// time is Tuesday noon, UTC.
class LiveGameTest : public ServerTest, protected Content::Testing::AuthoredRules
{
protected:
    LiveGameTest();

    void LoadConfiguration();       // loads the server's configuration, as the game does when it starts
    void ReachPrestige(int points); // Also unlocks the leagues, characters and features up to this prestige.
    int Balance(std::string_view currencyId) const;
    void SetZone(const char* zone); // The sign is that of POSIX: "UTC-5" is five hours ahead of UTC.

    // Replaces a table that the game has loaded from the server. The JSON uses the member names of the C++ class.
    template<class T>
    T& SetTable(Base::Ref<T> Tovrask::Bravadon::BackendConfigs::CdnItemConfigs::*table, std::string_view json)
    {
        return *((*application.Configurations.CdnItemConfigs).*table = Base::ReadJson<T>(json, {.memberNames = true}));
    }
};

}
