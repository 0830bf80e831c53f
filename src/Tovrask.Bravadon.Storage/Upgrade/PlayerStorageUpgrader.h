#pragma once

#include "Base/Version.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerDocumentUpgraders.h"

namespace Tovrask::Bravadon::Storage
{

class StorageCollection;

// Brings players that older versions saved into today's form, one version after the other.
class PlayerStorageUpgrader
{
public:
    PlayerStorageUpgrader(
        std::string_view currentAppVersion, const Config::Catalogs& catalogs, const Plinthor::Preferences& preferences);

    // Refuses players of a newer version. When a step fails, the document is half changed and must not be used.
    void Upgrade(PlayerUserDocument& document) const;

private:
    const Version currentAppVersion;
    const UpgradeSources sources;
};

// Old versions kept the player as a plain text, "player1". This moves it to the encrypted "Player1".
void UpgradeToEncodedCollection(StorageCollection& encodedPlayers);

}
