#pragma once

#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

namespace LocalServer
{

// The game's tables as a device sees them: the server's own tables, and the authored tables where the server has none.
struct ServerTables : Tovrask::Bravadon::Logic::ApplicationConfigurations
{
    explicit ServerTables(GameServer& server)
        : ApplicationConfigurations(server.Authored<Tovrask::Bravadon::Config::StartupStateConfig>("startup"))
    {
        // Authored objects are constant, but this member is not. So the member gets a copy.
        CdnItemConfigs =
            Base::Clone(&server.Authored<Tovrask::Bravadon::BackendConfigs::CdnItemConfigs>("server/Tables"));
    }
};

}
