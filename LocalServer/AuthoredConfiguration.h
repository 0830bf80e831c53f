#pragma once

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct CdnItemConfigs;
}

namespace LocalServer
{

class GameServer;

// Lets the server offer what authors wrote for it. Its seasons follow the calendar, so there is always one.
void OfferAuthoredConfiguration(GameServer& server, const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables,
    const Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig& configuration);

}
