#include "LocalDevice/Surroundings.h"

#include "Host/BuildSettings.h"
#include "Host/Platform.h"
#include "LocalDevice/PurchaseDialog.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/HttpListener.h"
#include "LocalServer/SocketListener.h"
#include "Tovrask.AssetBundles/BundleResources.h"

#include <QtCore/QUuid>

namespace LocalDevice
{

using namespace Tovrask;

namespace
{

const AssetReference StoreProducts("store/Products");

LocalCompanionSettings CompanionSettings(std::string serverAddress, std::string deepLink)
{
    const auto products = AssetBundles::BundleResources::Current().LoadAsset<Store::StoreProducts>(StoreProducts);
    return {
        .serverAddress = std::move(serverAddress),
        .deepLink = std::move(deepLink),
        .products = *products,
        .showPurchaseDialog = [](const Store::StoreProduct& product, PurchaseDialog::Answer answer)
        { return std::make_shared<PurchaseDialog>(product, std::move(answer)); },
    };
}

// Replaces the salts in the build settings with random ones. The original salts are the same in every copy of the game.
// With them, a web page or another account on this computer could sign requests to the player's own server.
void DrawNewSalts()
{
    const auto settings = Base::Clone(&Host::BuildSettings::Current());
    for (std::string* salt : {&settings->requestSalt, &settings->socialSalt})
        *salt = QUuid::createUuid().toString(QUuid::Id128).toStdString();
    Host::BuildSettings::SetCurrent(settings);
}

}

struct Surroundings::OwnServer
{
    explicit OwnServer(Host::IFiles& files) : server(files, LocalServer::GameServer::PackedContent)
    {
        server.tellsTime = false;
        DrawNewSalts();
    }

    LocalServer::GameServer server;
    LocalServer::HttpListener listener{server};
    LocalServer::SocketListener sockets{server};
};

Surroundings::Surroundings(Host::Platform& platform, std::string serverAddress, std::string deepLink)
    : own(serverAddress.empty() ? std::make_unique<OwnServer>(*platform.files) : nullptr),
      companion(platform, CompanionSettings(own ? own->server.address : serverAddress, std::move(deepLink)))
{
}

Surroundings::~Surroundings() = default;

LocalServer::GameServer* Surroundings::Server() const { return own ? &own->server : nullptr; }

}
