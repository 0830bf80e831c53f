#pragma once

#include "Base/Version.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerDocumentUpgraders.h"

namespace Tovrask::Bravadon::Storage
{

class StorageCollection;

// Converts players that were saved by older versions to the current format, one version after the other.
class PlayerStorageUpgrader
{
public:
    PlayerStorageUpgrader(
        std::string_view currentAppVersion, const Config::Catalogs& catalogs, const Plinthor::Preferences& preferences);

    // Throws if a newer version saved the player. If a step fails, the document is half changed and must not be used.
    void Upgrade(PlayerUserDocument& document) const;

private:
    const Version currentAppVersion;
    const UpgradeSources sources;
};

// Old versions saved the player as plain text under "player1". This function moves it to the encrypted "Player1".
void UpgradeToEncodedCollection(StorageCollection& encodedPlayers);

}
