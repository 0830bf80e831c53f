#include "Tovrask.AssetBundles/AssetStore.h"

#include <gtest/gtest.h>

namespace Tovrask::AssetBundles::AssetStoreTests
{

struct League;

struct Hero : Record
{
    std::string id;
    std::string Name;
    const AssetStoreTests::League* League = nullptr;
    RECORD_TYPE
};

struct League : Record
{
    std::vector<const Hero*> Heroes;
    RECORD_TYPE
};

RECORD(Hero, Record,
    FIELD(id),
    FIELD(Name),
    FIELD(League))
RECORD(League, Record,
    FIELD(Heroes))

constexpr AssetKind kinds[] = {KindOf<Hero>("heroes/"), KindOf<League>("leagues/")};

struct AssetStoreTest : testing::Test
{
    std::map<std::string, std::string> files;
    AssetStore store{kinds,
        [this](const std::string& guid) { return files.contains(guid) ? std::optional(files[guid]) : std::nullopt; }};
};

TEST_F(AssetStoreTest, LinksObjectsThatPointToEachOther)
{
    files = {
        {"heroes/Ann", R"({"League": "leagues/First"})"},
        {"heroes/Bob", R"({"Name": "Bob"})"},
        {"leagues/First", R"({"Heroes": ["heroes/Ann", {"Name": "Guest", "League": "leagues/First"}, "heroes/Bob"]})"},
    };
    const auto& ann = store.Load<Hero>("heroes/Ann");
    ASSERT_EQ(ann.League->Heroes.size(), 3);
    EXPECT_EQ(ann.League->Heroes[0], &ann);
    EXPECT_EQ(ann.League->Heroes[1]->League, ann.League);
    EXPECT_EQ(ann.League->Heroes[2], &store.Load<Hero>("heroes/Bob"));
}

TEST_F(AssetStoreTest, RefusesAnObjectOfAnotherClass)
{
    files["heroes/Bob"] = R"({"Name": "Bob"})";
    EXPECT_THROW(store.Load<League>("heroes/Bob"), InvalidCastException);
    EXPECT_EQ(store.Load<Hero>("heroes/Bob").Name, "Bob");
}

TEST_F(AssetStoreTest, KeepsNothingIfALinkedObjectIsMissing)
{
    files = {
        {"heroes/Ann", R"({"League": "leagues/First"})"},
        {"leagues/First", R"({"Heroes": ["heroes/Ann", "heroes/Bob"]})"},
    };
    EXPECT_THROW(store.Load("heroes/Ann"), AssetException);
    EXPECT_TRUE(store.All().empty());

    files["heroes/Bob"] = R"({"Name": "Bob"})";
    EXPECT_EQ(store.Load<Hero>("heroes/Ann").League->Heroes.size(), 2);
}

TEST_F(AssetStoreTest, FindsObjectsInsideOtherFilesByTheirIds)
{
    files = {
        {"heroes/Ann", R"({"League": {"Heroes": ["leagues/First.Bob"]}})"},
        {"leagues/First", R"({"Heroes": [{"Name": "Guest"}, {"id": "Bob"}]})"},
    };
    EXPECT_EQ(store.Load<Hero>("heroes/Ann").League->Heroes[0], &store.Load("leagues/First.Bob"));
    EXPECT_THROW(store.Load("leagues/First.Eve"), AssetException);
    EXPECT_THROW(store.Load("leagues/Second.Bob"), AssetException);
}

}
