/*
 * Tests a storage collection against plain, encrypted and in-memory storage, and the upgrade that
 * moves a plain player into encrypted storage. Common cases loop over the storage types, while
 * disk failures use the encrypted one. The upgrade tests open two collections with the same name,
 * one plain and one encrypted. Both see the same stored entries, so the plain one can inspect or
 * damage the raw text that the encrypted one reads.
 */
#include "Tovrask.Bravadon.Storage/StorageCollection.h"

#include "Host/BuildSettings.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerStorageUpgrader.h"

namespace Tovrask::Bravadon::Storage
{

namespace
{

using Tovrask::Storage::StorageType;

// The user record must be created here, because NameIn follows User without a check.
Ref<PlayerUserDocument> PlayerNamed(std::string name)
{
    auto player = New<PlayerUserDocument>();
    player->User = New<UserDocument>();
    player->User->Name = std::move(name);
    return player;
}

class StorageCollectionTest : public Host::Testing::HostTest
{
protected:
    static constexpr std::pair<const char*, StorageType> Storages[] = {
        {"plain text on the device", StorageType::PlayerPrefs},
        {"encrypted text on the device", StorageType::EncodedPlayerPrefs},
        {"memory", StorageType::Test},
    };

    StorageCollectionTest()
    {
        // The settings are set in the base fixture's constructor, so they are in place before
        // PlainPlayerUpgradeTest constructs its encrypted collection as a member.
        const auto settings = New<Host::BuildSettings>();
        settings->storageKey = "key";
        settings->storageVector = "vector";
        Host::BuildSettings::SetCurrent(settings);
    }

    static std::string NameIn(const StorageCollection& players, std::string_view key)
    {
        return players.Get<PlayerUserDocument>(key)->User->Name;
    }
};

// Old versions saved the player as plain text. The upgrade encrypts the player and saves it under another key.
class PlainPlayerUpgradeTest : public StorageCollectionTest
{
protected:
    static constexpr std::string_view PlainKey = "player1";
    static constexpr std::string_view EncryptedKey = "Player1";
    // The keys differ in the case of one letter, so "Players.player1" and "Players.Player1" can
    // exist side by side during an upgrade.
    StorageCollection plain{"Players", StorageType::PlayerPrefs};
    StorageCollection encrypted{"Players", StorageType::EncodedPlayerPrefs};
};

}

TEST_F(StorageCollectionTest, KeepsTheLastDocumentOfAKey)
{
    for (const auto& [name, type] : Storages)
    {
        SCOPED_TRACE(name);
        StorageCollection players("Players", type);
        players.Set("Player1", *PlayerNamed("Ann"));
        players.Set("Player1", *PlayerNamed("Ben"));
        EXPECT_EQ(NameIn(players, "Player1"), "Ben");
    }
}

TEST_F(StorageCollectionTest, JsonTextHasShortKeys)
{
    for (const auto& [name, type] : Storages)
    {
        StorageCollection players("Players", type);
        players.Set("Player1", *PlayerNamed("Ben"));
        // Encrypted storage has to pass this too: EditorGetLiteral returns the decrypted JSON, not
        // the text on the device.
        EXPECT_NE(players.EditorGetLiteral("Player1")->find(R"("n":"Ben")"), std::string::npos)
            << name << ": The key of the name is \"n\".";
    }
}

TEST_F(StorageCollectionTest, KeyWithoutADocumentIsMissing)
{
    for (const auto& [name, type] : Storages)
    {
        SCOPED_TRACE(name);
        StorageCollection players("Players", type);
        EXPECT_FALSE(players.HasKey("Player1"));
        EXPECT_THROW(players.Get<PlayerUserDocument>("Player1"), KeyNotFoundException);

        players.Set("Player1", *PlayerNamed("Ann"));
        EXPECT_TRUE(players.HasKey("Player1"));
        // Also clears the entry for the next round. Plain and encrypted storage share entries, so
        // a player left by the plain round would make the encrypted round's first check fail.
        players.Unset("Player1");
        EXPECT_FALSE(players.HasKey("Player1"));
    }
}

TEST_F(StorageCollectionTest, KeysMustNotContainADot)
{
    for (const auto& [name, type] : Storages)
        EXPECT_THROW(StorageCollection("Players", type).Set("Player.1", *PlayerNamed("Ann")), ArgumentException)
            << name << ": A dot separates the collection's name from the key.";
}

TEST_F(StorageCollectionTest, RejectsAnUnknownStorageType)
{
    constexpr auto unknownType = static_cast<StorageType>(7);
    // The constructor must throw, so a bad type is noticed before any document is read or written.
    EXPECT_THROW(StorageCollection("Players", unknownType), NotImplementedException);
}

TEST_F(StorageCollectionTest, FullDiskKeepsTheLastDocument)
{
    StorageCollection players("Players", StorageType::EncodedPlayerPrefs);
    players.Set("Player1", *PlayerNamed("Ann"));

    // The disk fills up after Ann is saved. From here on, removing must fail like saving, while
    // reading still works.
    files.isFull = true;
    EXPECT_THROW(players.Set("Player1", *PlayerNamed("Ben")), StorageException);
    EXPECT_THROW(players.Unset("Player1"), StorageException);
    EXPECT_EQ(NameIn(players, "Player1"), "Ann");
}

TEST_F(PlainPlayerUpgradeTest, EncryptsThePlayer)
{
    plain.Set(PlainKey, *PlayerNamed("Ann"));
    UpgradeToEncodedCollection(encrypted);
    EXPECT_EQ(NameIn(encrypted, EncryptedKey), "Ann");
    EXPECT_FALSE(plain.HasKey(PlainKey)) << "The plain player is removed.";
    // The plain collection reads the encrypted player's entry without decrypting it, so the name
    // must not be visible there.
    EXPECT_EQ(plain.EditorGetLiteral(EncryptedKey)->find("Ann"), std::string::npos) << "The stored text is encrypted.";
}

TEST_F(PlainPlayerUpgradeTest, KeepsThePlainPlayerWhileTheDiskIsFull)
{
    plain.Set(PlainKey, *PlayerNamed("Ann"));
    files.isFull = true;
    // The upgrade must not remove the plain player before the encrypted one is stored, or a full
    // disk would lose the player.
    EXPECT_THROW(UpgradeToEncodedCollection(encrypted), StorageException);
    EXPECT_EQ(NameIn(plain, PlainKey), "Ann");

    files.isFull = false;
    // A failed upgrade can simply be run again once there is room.
    UpgradeToEncodedCollection(encrypted);
    EXPECT_EQ(NameIn(encrypted, EncryptedKey), "Ann");
}

TEST_F(PlainPlayerUpgradeTest, KeepsANewerEncryptedPlayer)
{
    plain.Set(PlainKey, *PlayerNamed("Ann"));
    encrypted.Set(EncryptedKey, *PlayerNamed("Ben")); // newer, because the game no longer saves plain players
    // With both players present, the encrypted one wins: Ben stays and Ann is dropped.
    UpgradeToEncodedCollection(encrypted);
    EXPECT_EQ(NameIn(encrypted, EncryptedKey), "Ben");
    EXPECT_FALSE(plain.HasKey(PlainKey)) << "The old plain player is removed.";
}

TEST_F(PlainPlayerUpgradeTest, ChangesNothingIfTheEncryptedPlayerIsDamaged)
{
    plain.Set(PlainKey, *PlayerNamed("Ann"));
    // Written through the plain collection, so the raw text lands where the encrypted collection
    // expects encrypted text.
    plain.EditorSetLiteral(EncryptedKey, "damaged");
    EXPECT_THROW(UpgradeToEncodedCollection(encrypted), FormatException);
    // The plain player must survive, because it is the one readable copy left.
    EXPECT_EQ(NameIn(plain, PlainKey), "Ann");
    EXPECT_EQ(plain.EditorGetLiteral(EncryptedKey), "damaged");
}

}
