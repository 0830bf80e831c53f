#include "Base/Record.h"

#include "Base/FillMembers.h"
#include "Base/RecordMapper.h"

#include <gtest/gtest.h>

#include <cmath>
#include <thread>

namespace Base::RecordTests
{

enum class Rarity
{
    Common,
    Rare,
    Epic,
};
ENUM_TYPE(Rarity)

enum class RarityDocument
{
    Rare = 5,
    Common = 6,
};
ENUM_TYPE(RarityDocument)

struct RewardData : Record
{
    int32_t Amount = 1;
    RECORD_TYPE
};

struct HeroRewardData : RewardData
{
    std::string Hero;
    RECORD_TYPE
};

struct Point
{
    int32_t X = 0;
    int32_t Y = 0;
    STRUCT_TYPE
};

struct Player : Record
{
    std::string Name;
    Rarity Best = Rarity::Common;
    int64_t Coins = 0;
    float Luck = 0;
    std::optional<DateTime> Seen;
    Point Position;
    Ref<RewardData> Next;
    List<Ref<RewardData>> Rewards;
    Map<std::string, int32_t> Scores;
    List<List<bool>> Flags;
    std::vector<std::unique_ptr<RewardData>> Owned;
    const RewardData* Authored = nullptr;
    std::string Forgotten; // missing in the table below
    RECORD_TYPE
};

// The types above, as they are stored in a file.
struct RewardDocument : Record
{
    int64_t Amount = 0;
    RECORD_TYPE
};

struct HeroRewardDocument : RewardDocument
{
    std::string Hero;
    RECORD_TYPE
};

struct PlayerDocument : Record
{
    std::string Name;
    RarityDocument Best = RarityDocument::Common;
    int32_t Coins = 0;
    Ref<RewardDocument> Next;
    List<Ref<RewardDocument>> Rewards;
    Map<std::string, int64_t> Scores;
    int32_t Version = 0;
    RECORD_TYPE
};

struct Family : Record
{
    Ref<Family> Child;
    RECORD_TYPE
};

ENUM(Rarity, VALUE(Common, "common"), VALUE(Rare, "rare"), VALUE(Epic, "epic"))
ENUM(RarityDocument, VALUE(Rare), VALUE(Common))
STRUCT(Point, FIELD(X, "x"), FIELD(Y, "y"))
RECORD(HeroRewardData, RewardData, FIELD(Hero, "h"))
using Rewards = Classes<RewardData, HeroRewardData>;
RECORD_FAMILY(RewardData, Record, Rewards, FIELD(Amount, "a"))
RECORD(Player, Record, FIELD(Name, "n"), FIELD(Best, "b"), FIELD(Coins, "c"), FIELD(Luck, "l"), FIELD(Seen, "s"),
    FIELD(Position, "p"), FIELD(Next, "ne"), FIELD(Rewards, "r"), FIELD(Scores, "sc"), FIELD(Flags, "f"),
    FIELD(Owned, "o"), FIELD(Authored, "au"))
RECORD(PlayerDocument, Record, FIELD(Name, "n"), FIELD(Best, "b"), FIELD(Coins, "c"), FIELD(Next, "ne"),
    FIELD(Rewards, "r"), FIELD(Scores, "sc"), FIELD(Version, "v"))
RECORD(HeroRewardDocument, RewardDocument, FIELD(Hero, "h"))
using RewardDocuments = Classes<RewardDocument, HeroRewardDocument>;
RECORD_FAMILY(RewardDocument, Record, RewardDocuments, FIELD(Amount, "a"))
RECORD(Family, Record, FIELD(Child, "c"))

namespace
{

const HeroRewardData authored;

Ref<Player> PlayerWithAllMembers()
{
    auto player = New<Player>();
    player->Name = "Ann";
    player->Best = Rarity::Rare;
    player->Coins = 5;
    player->Luck = std::nanf("");
    player->Seen = DateTime(2024, 2, 29);
    player->Position.Y = 3;
    player->Next = New<HeroRewardData>();
    player->Rewards = {New<RewardData>(), New<HeroRewardData>(), nullptr};
    As<HeroRewardData>(player->Rewards[1])->Hero = "Knight";
    player->Scores = {{"b", 1}, {"a", 2}};
    player->Flags = {{true, false}, nullptr};
    player->Owned.push_back(std::make_unique<HeroRewardData>());
    player->Authored = &authored;
    return player;
}

}

TEST(Record, CopiesDeeplyAndComparesEveryMember)
{
    const Ref<Player> player = PlayerWithAllMembers();
    const Ref<Player> copy = Clone(player);
    EXPECT_TRUE(AreEqual(player.Get(), copy.Get()));
    EXPECT_EQ(copy->Authored, &authored) << "Authored objects are shared.";

    const std::pair<const char*, std::function<void(Player&)>> changes[] = {
        {"a text", [](Player& p) { p.Name = ""; }},
        {"an enumeration", [](Player& p) { p.Best = Rarity::Common; }},
        {"a number", [](Player& p) { p.Luck = 0; }},
        {"an optional", [](Player& p) { p.Seen.reset(); }},
        {"a member of a struct", [](Player& p) { p.Position.Y++; }},
        {"a member of a record", [](Player& p) { As<HeroRewardData>(p.Next)->Hero = "x"; }},
        {"the class of an element", [](Player& p) { p.Rewards[0] = New<HeroRewardData>(); }},
        {"a member of an element", [](Player& p) { p.Rewards[1]->Amount++; }},
        {"a value in a map", [](Player& p) { p.Scores["a"] = 7; }},
        {"a value in an inner list", [](Player& p) { p.Flags[0][1] = true; }},
        {"an inner list that was null", [](Player& p) { p.Flags[1] = List<bool>::New(); }},
        {"a member of an owned record", [](Player& p) { p.Owned[0]->Amount++; }},
        {"an authored object", [](Player& p) { p.Authored = nullptr; }},
    };
    for (const auto& [name, change] : changes)
    {
        const Ref<Player> changed = Clone(player);
        change(*changed);
        EXPECT_FALSE(AreEqual(player.Get(), changed.Get())) << "AreEqual ignores a change of " << name;
        EXPECT_TRUE(AreEqual(player.Get(), PlayerWithAllMembers().Get()))
            << "The copy shares this with its source: " << name;
    }
}

TEST(Record, ClearMembersResetsEveryMember)
{
    const Ref<Player> player = PlayerWithAllMembers();
    ClearMembers(*player);
    const Ref<Player> empty = New<Player>();
    EXPECT_TRUE(AreEqual(player.Get(), empty.Get()));
}

TEST(Record, CopiesMembersOfEqualNamesBetweenTypes)
{
    const auto knight = New<HeroRewardData>();
    knight->Hero = "Knight";
    Player player;
    player.Name = "Ann";
    player.Best = Rarity::Rare;
    player.Coins = 5;
    player.Scores = {{"a", 2}, {"b", 1}};
    player.Rewards = {New<RewardData>(), knight, nullptr};
    PlayerDocument document;
    document.Version = 7;
    CopyMembers(player, document);

    EXPECT_EQ(document.Name, "Ann");
    EXPECT_EQ(document.Best, RarityDocument::Rare) << "Values with the same name can have different numbers.";
    EXPECT_EQ(document.Coins, 5);
    EXPECT_EQ(document.Scores.At("b"), 1);
    EXPECT_EQ(As<HeroRewardDocument>(document.Rewards[1])->Hero, "Knight");
    EXPECT_FALSE(document.Rewards[2]);
    EXPECT_EQ(document.Version, 7) << "The player has no such member, so the document keeps its value.";
}

TEST(Record, CopiesTheNearestNumberThatFits)
{
    constexpr int64_t TooLarge = int64_t(1) << 40;
    Player player;
    PlayerDocument document; // Its coins have only 32 bits.

    player.Coins = TooLarge;
    CopyMembers(player, document);
    EXPECT_EQ(document.Coins, INT32_MAX);

    player.Coins = -TooLarge;
    CopyMembers(player, document);
    EXPECT_EQ(document.Coins, INT32_MIN);
}

TEST(Record, ThrowsForAnEnumerationValueWithoutCounterpart)
{
    Player player;
    player.Best = Rarity::Epic; // RarityDocument only has Common and Rare.
    PlayerDocument document;
    EXPECT_THROW(CopyMembers(player, document), ArgumentOutOfRangeException);
}

TEST(Record, DefaultsReplaceMissingRecordsListsAndMaps)
{
    Player defaults;
    defaults.Next = New<HeroRewardData>();
    defaults.Scores = {{"a", 2}};
    defaults.Rewards = {New<RewardData>()};
    Player player;
    CopyMembers(PlayerDocument(), player, &defaults); // In a new document, all of them are null.

    EXPECT_TRUE(AreEqual(player.Next.Get(), defaults.Next.Get()));
    EXPECT_EQ(player.Scores.At("a"), 2);
    EXPECT_EQ(player.Rewards.size(), 1u);
}

TEST(Record, DefaultsDoNotReplaceOtherValues)
{
    Player defaults;
    defaults.Name = "Ann";
    defaults.Coins = 5;
    defaults.Rewards = {New<RewardData>()};
    PlayerDocument document;
    document.Coins = 9;
    document.Rewards = List<Ref<RewardDocument>>::New();
    Player player;
    CopyMembers(document, player, &defaults);

    EXPECT_EQ(player.Coins, 9);
    EXPECT_EQ(player.Name, "") << "An empty text is not replaced.";
    EXPECT_TRUE(player.Rewards && player.Rewards.empty()) << "An empty list is not replaced.";
}

TEST(RecordMapper, CopiesBetweenMembersWithDifferentNames)
{
    RecordMapper mapper;
    mapper.AddName<Player>("Coins", "Version");

    PlayerDocument document;
    document.Version = 3;
    const Ref<Player> player = mapper.Map<Player>(&document);
    EXPECT_EQ(player->Coins, 3);

    player->Coins = 9;
    EXPECT_EQ(mapper.Map<PlayerDocument>(player.Get())->Version, 9);
}

TEST(RecordMapper, RunsTheAddedFunctionsAfterCopying)
{
    RecordMapper mapper;
    mapper.Add([](const RewardDocument& from, RewardData& to) { to.Amount = static_cast<int32_t>(from.Amount) * 2; });
    mapper.Add([](const HeroRewardDocument&, HeroRewardData& to) { to.Hero += "!"; });

    const auto hero = New<HeroRewardDocument>();
    hero->Amount = 4;
    hero->Hero = "Knight";
    const Ref<RewardData> reward = mapper.Map<RewardData>(hero.Get());
    EXPECT_EQ(reward->Amount, 8) << "The function for the base class also runs.";
    EXPECT_EQ(As<HeroRewardData>(reward)->Hero, "Knight!");

    PlayerDocument document;
    document.Next = hero;
    EXPECT_EQ(mapper.Map<Player>(&document)->Next->Amount, 8) << "The functions also run for inner records.";
}

TEST(RecordMapper, ReturnsNullForNull)
{
    const RecordMapper mapper;
    EXPECT_EQ(mapper.Map<RewardData>(nullptr), nullptr);
}

TEST(Record, FindsMembersThatAreMissingInTheirTable)
{
    EXPECT_EQ(FindForgottenMembers(Player::recordTable), std::vector<std::string>{"Player, after Authored"})
        << "The last member of Player is not in the table. It is declared after Authored.";
    EXPECT_TRUE(FindForgottenMembers(PlayerDocument::recordTable).empty()) << "This table is complete.";
}

TEST(Record, RefusesToCopyACircle)
{
    const auto family = New<Family>();
    family->Child = family;
    EXPECT_THROW(Clone(family), InvalidOperationException);
    family->Child = nullptr; // Otherwise the family would never be destroyed.
}

TEST(Record, NullRecordsThrow)
{
    const Ref<RewardData> reward;
    try
    {
        reward->Amount++;
        ADD_FAILURE();
    }
    catch (const NullReferenceException& error)
    {
        EXPECT_EQ(error.Message(), "No RewardData.");
    }
    EXPECT_THROW(Need(reward), NullReferenceException);
}

TEST(Record, NullListsAndMapsReadAsEmpty)
{
    List<Ref<RewardData>> rewards;
    EXPECT_EQ(rewards.size(), 0u);
    EXPECT_THROW(rewards[0], ArgumentOutOfRangeException);
    rewards.Add(New<RewardData>());
    EXPECT_EQ(rewards.size(), 1u) << "The first Add creates the list.";

    Map<std::string, int32_t> scores;
    EXPECT_EQ(scores.TryGet("a"), nullptr);
    EXPECT_THROW(scores.At("a"), KeyNotFoundException);
}

TEST(Record, CastingToAnotherClassThrows)
{
    const Ref<RewardData> reward = New<RewardData>();
    EXPECT_THROW(As<HeroRewardData>(reward), InvalidCastException);
}

TEST(Record, MapsKeepTheOrderOfAddingAndFindEveryKey)
{
    for (const int count : {3, 1000}) // Only large maps have a table that speeds up the search.
    {
        Map<std::string, int32_t> map;
        std::vector<int32_t> expected;
        for (int i = count; i > 0; i--)
        {
            map[std::to_string(i)] = i;
            expected.push_back(i);
        }

        // A key that is removed and added again comes last.
        EXPECT_TRUE(map.Remove("2"));
        EXPECT_FALSE(map.Remove("2"));
        map["2"] = 2;
        std::erase(expected, 2);
        expected.push_back(2);

        std::vector<int32_t> values;
        for (const auto [key, value] : map)
        {
            EXPECT_EQ(key, std::to_string(value));
            EXPECT_EQ(map.At(key), value);
            values.push_back(value);
        }
        EXPECT_EQ(values, expected);
    }
}

struct WatchedReward : RewardData
{
    explicit WatchedReward(bool& isDestroyed) : isDestroyed(isDestroyed) {}
    ~WatchedReward() override { isDestroyed = true; }

    bool& isDestroyed;
};

TEST(Record, HandlesMayBeCopiedInAnyThread)
{
    bool isDestroyed = false;
    Ref<RewardData> reward = New<WatchedReward>(isDestroyed);
    const auto copyOften = [&reward]
    {
        for (int i = 0; i < 300'000; i++) // With fewer copies, one thread would end before the other begins.
            const Ref<RewardData> copy = reward;
    };
    std::thread first(copyOften), second(copyOften);
    first.join();
    second.join();
    EXPECT_FALSE(isDestroyed);

    reward = nullptr;
    EXPECT_TRUE(isDestroyed) << "This was the last handle.";
}

}
