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

TEST(AssetStore, LinksObjectsThatPointToEachOther)
{
    std::map<std::string, std::string> files = {
        {"heroes/Ann", R"({"Name": "Ann", "League": "leagues/First"})"},
        {"leagues/First", R"({"Heroes": ["heroes/Ann", {"Name": "Guest", "League": "leagues/First"}, "heroes/Bob"]})"},
    };
    static constexpr AssetKind kinds[] = {KindOf<Hero>("heroes/"), KindOf<League>("leagues/")};
    AssetStore store(kinds,
        [&](const std::string& guid) { return files.contains(guid) ? std::optional(files.at(guid)) : std::nullopt; });

    // If one object is missing, no partly linked objects stay in the store.
    EXPECT_THROW(store.Load("heroes/Ann"), AssetException);
    EXPECT_TRUE(store.All().empty());

    files["heroes/Bob"] = R"({"Name": "Bob"})";
    const auto& ann = store.Load<Hero>("heroes/Ann");
    ASSERT_EQ(ann.League->Heroes.size(), 3);
    EXPECT_EQ(ann.League->Heroes[0], &ann);
    EXPECT_EQ(ann.League->Heroes[1]->League, ann.League);
    EXPECT_EQ(&store.Load<Hero>("heroes/Bob"), ann.League->Heroes[2]);
    EXPECT_THROW(store.Load<League>("heroes/Bob"), InvalidCastException);
}

TEST(AssetStore, FindsObjectsInsideOfOtherFilesByTheirIds)
{
    static constexpr AssetKind kinds[] = {KindOf<Hero>("heroes/"), KindOf<League>("leagues/")};
    AssetStore store(kinds,
        [](const std::string& guid) -> std::optional<std::string>
        {
            if (guid == "heroes/Ann")
                return R"({"League": {"Heroes": ["leagues/First.Bob"]}})";
            return guid == "leagues/First" ? std::optional(R"({"Heroes": [{"Name": "Guest"}, {"id": "Bob"}]})")
                                           : std::nullopt;
        });
    EXPECT_EQ(store.Load<Hero>("heroes/Ann").League->Heroes[0], &store.Load("leagues/First.Bob"));
    EXPECT_THROW(store.Load("leagues/First.Eve"), AssetException);
    EXPECT_THROW(store.Load("leagues/Second.Bob"), AssetException);
}

}
