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
    StorageCollectionTest()
    {
        const auto settings = New<Host::BuildSettings>();
        settings->storageKey = "key";
        settings->storageVector = "vector";
        Host::BuildSettings::SetCurrent(settings);
    }

    static std::string NameIn(const StorageCollection& players, std::string_view key = "Player1")
    {
        return players.Get<PlayerUserDocument>(key)->User->Name;
    }
};

// Old versions saved the player as plain text under "player1". The upgrade moves it to the encrypted "Player1".
class PlainPlayerUpgradeTest : public StorageCollectionTest
{
protected:
    StorageCollection plain{"Players", StorageType::PlayerPrefs};
    StorageCollection encrypted{"Players", StorageType::EncodedPlayerPrefs};

    PlainPlayerUpgradeTest() { plain.Set("player1", *PlayerNamed("Ann")); }
};

}

TEST_F(StorageCollectionTest, KeepsTheLastDocumentOfAKey)
{
    const std::pair<const char*, StorageType> storages[] = {
        {"plain text on the device", StorageType::PlayerPrefs},
        {"encrypted text on the device", StorageType::EncodedPlayerPrefs},
        {"memory", StorageType::Test},
    };
    for (const auto& [name, type] : storages)
    {
        SCOPED_TRACE(name);
        StorageCollection players("Players", type);
        EXPECT_FALSE(players.HasKey("Player1"));
        EXPECT_THROW(players.Get<PlayerUserDocument>("Player1"), KeyNotFoundException);

        players.Set("Player1", *PlayerNamed("Ann"));
        players.Set("Player1", *PlayerNamed("Ben"));
        EXPECT_EQ(NameIn(players), "Ben");
        EXPECT_NE(players.EditorGetLiteral("Player1")->find(R"("n":"Ben")"), std::string::npos);

        players.Unset("Player1");
        EXPECT_FALSE(players.HasKey("Player1"));
        EXPECT_THROW(players.Set("Player.1", *PlayerNamed("Ann")), ArgumentException) << "No key may contain a dot.";
    }
}

TEST_F(StorageCollectionTest, RejectsAnUnknownStorageType)
{
    constexpr auto unknownType = static_cast<StorageType>(7);
    EXPECT_THROW(StorageCollection("Players", unknownType), NotImplementedException);
}

TEST_F(StorageCollectionTest, FullDiskKeepsTheLastDocument)
{
    StorageCollection players("Players", StorageType::EncodedPlayerPrefs);
    players.Set("Player1", *PlayerNamed("Ann"));

    files.isFull = true;
    EXPECT_THROW(players.Set("Player1", *PlayerNamed("Ben")), StorageException);
    EXPECT_THROW(players.Unset("Player1"), StorageException);
    EXPECT_EQ(NameIn(players), "Ann");
}

TEST_F(PlainPlayerUpgradeTest, EncryptsThePlayer)
{
    UpgradeToEncodedCollection(encrypted);
    EXPECT_EQ(NameIn(encrypted), "Ann");
    EXPECT_FALSE(plain.HasKey("player1"));
    EXPECT_EQ(plain.EditorGetLiteral("Player1")->find("Ann"), std::string::npos) << "The stored text is encrypted.";
}

TEST_F(PlainPlayerUpgradeTest, KeepsThePlainPlayerWhileTheDiskIsFull)
{
    files.isFull = true;
    EXPECT_THROW(UpgradeToEncodedCollection(encrypted), StorageException);
    EXPECT_EQ(NameIn(plain, "player1"), "Ann");

    files.isFull = false;
    UpgradeToEncodedCollection(encrypted);
    EXPECT_EQ(NameIn(encrypted), "Ann");
}

TEST_F(PlainPlayerUpgradeTest, KeepsANewerEncryptedPlayer)
{
    encrypted.Set("Player1", *PlayerNamed("Ben"));
    UpgradeToEncodedCollection(encrypted);
    EXPECT_EQ(NameIn(encrypted), "Ben");
    EXPECT_FALSE(plain.HasKey("player1"));
}

TEST_F(PlainPlayerUpgradeTest, ChangesNothingIfTheEncryptedPlayerIsDamaged)
{
    plain.EditorSetLiteral("Player1", "damaged");
    EXPECT_THROW(UpgradeToEncodedCollection(encrypted), FormatException);
    EXPECT_EQ(NameIn(plain, "player1"), "Ann");
    EXPECT_EQ(plain.EditorGetLiteral("Player1"), "damaged");
}

}
