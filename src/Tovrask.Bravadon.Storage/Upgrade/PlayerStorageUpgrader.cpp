#include "Tovrask.Bravadon.Storage/Upgrade/PlayerStorageUpgrader.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Storage/StorageCollection.h"

namespace Tovrask::Bravadon::Storage
{

namespace
{

constexpr std::string_view OldestVersion = "1.1.10"; // This version did not save its number in the document.
constexpr std::string_view PlainKey = "player1";
constexpr std::string_view EncryptedKey = "Player1";

const std::vector<StorageUpgradeEntry>& AllUpgrades()
{
    static const std::vector<StorageUpgradeEntry> upgrades = []
    {
        auto all = GetFirstUpgrades();
        for (const auto& later : {GetMiddleUpgrades(), GetLastUpgrades()})
            all.insert(all.end(), later.begin(), later.end());
        return all;
    }();
    return upgrades;
}

}

PlayerStorageUpgrader::PlayerStorageUpgrader(
    std::string_view currentAppVersion, const Config::Catalogs& catalogs, const Plinthor::Preferences& preferences)
    : currentAppVersion(Version::FromText(currentAppVersion)), sources{catalogs, preferences}
{
}

void PlayerStorageUpgrader::Upgrade(PlayerUserDocument& document) const
{
    const std::string& writtenBy = document.LastAppVersion;
    const Version version = Version::FromText(writtenBy.empty() ? OldestVersion : writtenBy);
    if (currentAppVersion < version)
        throw NotSupportedException(Format(
            "Downgrading app version from {0} to {1} is not supported", version.ToText(), currentAppVersion.ToText()));

    for (const StorageUpgradeEntry& upgrade : AllUpgrades())
    {
        const Version toVersion = Version::FromText(upgrade.ToVersion);
        if (currentAppVersion < toVersion) // The remaining upgrades belong to a newer version of the game.
            break;
        if (version >= toVersion)
            continue;

        for (const PlayerDocumentUpgrader upgrader : upgrade.PlayerDocumentUpgraders)
            upgrader(document, sources);
        document.LastAppVersion = upgrade.ToVersion; // If a later upgrade throws, the document keeps this version.
    }
    document.LastAppVersion = currentAppVersion.ToText();
}

void UpgradeToEncodedCollection(StorageCollection& encodedPlayers)
{
    // The encrypted and the plain collection share their keys, so this also finds the plain document.
    if (!encodedPlayers.HasKey(PlainKey))
        return;

    StorageCollection plainPlayers(encodedPlayers.CollectionName, Tovrask::Storage::StorageType::PlayerPrefs);
    if (!encodedPlayers.HasKey(EncryptedKey))
        encodedPlayers.Set(EncryptedKey, *plainPlayers.Get<PlayerUserDocument>(PlainKey));

    // If the new document cannot be read, Get throws, and the old document stays.
    encodedPlayers.Get<PlayerUserDocument>(EncryptedKey);
    plainPlayers.Unset(PlainKey);
}

}
