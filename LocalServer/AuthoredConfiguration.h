#pragma once

namespace Tovrask::AssetBundles
{
class AssetStore;
}

namespace LocalServer
{

class GameServer;

// Lets the server offer what authors wrote for it. Its seasons follow the calendar, so there is always one.
void OfferAuthoredConfiguration(GameServer& server, Tovrask::AssetBundles::AssetStore& assets);

}
