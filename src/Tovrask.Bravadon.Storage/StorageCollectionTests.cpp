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

}

TEST_F(StorageCollectionTest, KeepsDocumentsByKey)
{
    for (const StorageType type : {StorageType::PlayerPrefs, StorageType::Test, StorageType::EncodedPlayerPrefs})
    {
        StorageCollection players("Players", type);
        EXPECT_FALSE(players.HasKey("a"));
        EXPECT_THROW(players.Get<PlayerUserDocument>("a"), KeyNotFoundException);

        players.Set("a", *PlayerNamed("Ann"));
        players.Set("a", *PlayerNamed("Ben"));
        EXPECT_EQ(NameIn(players, "a"), "Ben");
        EXPECT_NE(players.EditorGetLiteral("a")->find(R"("n":"Ben")"), std::string::npos);

        players.Unset("a");
        EXPECT_FALSE(players.HasKey("a"));
        EXPECT_THROW(players.Set("a.b", *PlayerNamed("Ann")), ArgumentException);
    }
    EXPECT_THROW(StorageCollection("Players", StorageType(7)), NotImplementedException);
}

TEST_F(StorageCollectionTest, TellsWhenTheDiskIsFullAndKeepsTheLastDocument)
{
    StorageCollection players("Players", StorageType::EncodedPlayerPrefs);
    players.Set("Player1", *PlayerNamed("Ann"));

    files.isFull = true;
    EXPECT_THROW(players.Set("Player1", *PlayerNamed("Ben")), StorageException);
    EXPECT_THROW(players.Unset("Player1"), StorageException);
    EXPECT_EQ(NameIn(players), "Ann");
}

TEST_F(StorageCollectionTest, EncryptsThePlainPlayerOfOldVersions)
{
    StorageCollection players("Players", StorageType::EncodedPlayerPrefs);
    StorageCollection plain("Players", StorageType::PlayerPrefs);
    plain.Set("player1", *PlayerNamed("Ann"));

    files.isFull = true;
    EXPECT_THROW(UpgradeToEncodedCollection(players), StorageException);
    EXPECT_EQ(NameIn(plain, "player1"), "Ann");

    files.isFull = false;
    UpgradeToEncodedCollection(players);
    EXPECT_EQ(NameIn(players), "Ann");
    EXPECT_FALSE(plain.HasKey("player1"));
    EXPECT_EQ(plain.EditorGetLiteral("Player1")->find("Ann"), std::string::npos);

    // An old plain save that was left behind must not replace the newer player.
    plain.Set("player1", *PlayerNamed("old"));
    UpgradeToEncodedCollection(players);
    EXPECT_EQ(NameIn(players), "Ann");
    EXPECT_FALSE(plain.HasKey("player1"));

    plain.Set("player1", *PlayerNamed("old"));
    plain.EditorSetLiteral("Player1", "damaged");
    EXPECT_THROW(UpgradeToEncodedCollection(players), FormatException);
    EXPECT_EQ(NameIn(plain, "player1"), "old");
    EXPECT_EQ(plain.EditorGetLiteral("Player1"), "damaged");
}

}
