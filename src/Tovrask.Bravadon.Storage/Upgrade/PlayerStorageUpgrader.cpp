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
        std::vector<StorageUpgradeEntry> all = GetFirstUpgrades();
        std::ranges::copy(GetMiddleUpgrades(), std::back_inserter(all));
        std::ranges::copy(GetLastUpgrades(), std::back_inserter(all));
        return all;
    }();
    return upgrades;
}

void ThrowIfUnreadable(const StorageCollection& players, std::string_view key)
{
    players.Get<PlayerUserDocument>(key); // throws if the text is damaged
}

}

PlayerStorageUpgrader::PlayerStorageUpgrader(
    std::string_view currentAppVersion, const Config::Catalogs& catalogs, const Plinthor::Preferences& preferences)
    : currentAppVersion(Version::FromText(currentAppVersion)), sources{catalogs, preferences}
{
}

void PlayerStorageUpgrader::Upgrade(PlayerUserDocument& document) const
{
    const std::string& savedVersion = document.LastAppVersion;
    const Version documentVersion = Version::FromText(savedVersion.empty() ? OldestVersion : savedVersion);
    if (currentAppVersion < documentVersion)
        throw NotSupportedException(Format("Downgrading app version from {0} to {1} is not supported",
            documentVersion.ToText(), currentAppVersion.ToText()));

    for (const StorageUpgradeEntry& upgrade : AllUpgrades())
    {
        const Version toVersion = Version::FromText(upgrade.ToVersion);
        if (currentAppVersion < toVersion) // The remaining upgrades belong to a newer version of the game.
            break;
        if (documentVersion >= toVersion) // The document already has these changes.
            continue;

        for (const PlayerDocumentUpgrader upgrader : upgrade.PlayerDocumentUpgraders)
            upgrader(document, sources);
        document.LastAppVersion = upgrade.ToVersion; // If a later upgrade throws, the document keeps this version.
    }
    document.LastAppVersion = currentAppVersion.ToText();
}

void UpgradeToEncodedCollection(StorageCollection& encodedPlayers)
{
    // Both collections store their documents in the same place, so HasKey also finds a plain document.
    if (!encodedPlayers.HasKey(PlainKey))
        return;

    StorageCollection plainPlayers(encodedPlayers.CollectionName, Tovrask::Storage::StorageType::PlayerPrefs);
    if (!encodedPlayers.HasKey(EncryptedKey))
        encodedPlayers.Set(EncryptedKey, *plainPlayers.Get<PlayerUserDocument>(PlainKey));

    // The plain document is removed only if the encrypted document is readable.
    ThrowIfUnreadable(encodedPlayers, EncryptedKey);
    plainPlayers.Unset(PlainKey);
}

}
