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
};
ENUM_TYPE(Rarity)

enum class RarityDocument
{
    Rare = 5,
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
    std::string NotDescribed;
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
    RarityDocument Best{};
    int32_t Coins = 0;
    Ref<RewardDocument> Next;
    List<Ref<RewardDocument>> Rewards;
    Map<std::string, int64_t> Scores;
    int32_t Version = 7;
    RECORD_TYPE
};

struct Family : Record
{
    Ref<Family> Child;
    RECORD_TYPE
};

ENUM(Rarity, VALUE(Common, "common"), VALUE(Rare, "rare"))
ENUM(RarityDocument, VALUE(Rare))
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

Ref<Player> SomePlayer()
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
    const Ref<Player> player = SomePlayer();
    const Ref<Player> copy = Clone(player);
    EXPECT_TRUE(AreEqual(player.Get(), copy.Get()));
    EXPECT_EQ(copy->Authored, &authored);

    const std::function<void(Player&)> changes[] = {
        [](Player& p) { p.Name = ""; },
        [](Player& p) { p.Best = Rarity::Common; },
        [](Player& p) { p.Luck = 0; },
        [](Player& p) { p.Seen.reset(); },
        [](Player& p) { p.Position.Y++; },
        [](Player& p) { As<HeroRewardData>(p.Next)->Hero = "x"; },
        [](Player& p) { p.Rewards[0] = New<HeroRewardData>(); },
        [](Player& p) { p.Rewards[1]->Amount++; },
        [](Player& p) { p.Scores["a"] = 7; },
        [](Player& p) { p.Flags[0][1] = true; },
        [](Player& p) { p.Flags[1] = List<bool>::New(); },
        [](Player& p) { p.Owned[0]->Amount++; },
        [](Player& p) { p.Authored = nullptr; },
    };
    for (const auto& change : changes)
    {
        const Ref<Player> changed = Clone(player);
        change(*changed);
        EXPECT_FALSE(AreEqual(player.Get(), changed.Get())) << &change - changes;
        EXPECT_TRUE(AreEqual(player.Get(), copy.Get()))
            << "the copy shares something with its source: " << &change - changes;
    }

    ClearMembers(*copy);
    const Ref<Player> empty = New<Player>();
    EXPECT_TRUE(AreEqual(copy.Get(), empty.Get()));
}

TEST(Record, CopiesMembersOfEqualNamesBetweenTypes)
{
    const Ref<Player> player = SomePlayer();
    PlayerDocument document;
    CopyMembers(*player, document);
    EXPECT_EQ(document.Name, "Ann");
    EXPECT_EQ(document.Best, RarityDocument::Rare);
    EXPECT_EQ(document.Coins, 5);
    EXPECT_EQ(document.Scores.At("b"), 1);
    EXPECT_EQ(document.Version, 7);
    EXPECT_EQ(As<HeroRewardDocument>(document.Rewards[1])->Hero, "Knight");
    EXPECT_FALSE(document.Rewards[2]);

    for (const int64_t coins : {int64_t(1) << 40, -(int64_t(1) << 40)})
    {
        player->Coins = coins;
        CopyMembers(*player, document);
        EXPECT_EQ(document.Coins, coins > 0 ? INT32_MAX : INT32_MIN);
    }
    player->Best = Rarity::Common;
    EXPECT_THROW(CopyMembers(*player, document), ArgumentOutOfRangeException);
}

TEST(Record, TakesWhatIsMissingFromDefaults)
{
    const Ref<Player> defaults = SomePlayer();
    PlayerDocument document;
    document.Best = RarityDocument::Rare;
    document.Coins = 9;
    document.Rewards = List<Ref<RewardDocument>>::New();
    Player player;
    CopyMembers(document, player, defaults.Get());
    EXPECT_EQ(player.Coins, 9);
    EXPECT_EQ(player.Name, "") << "Defaults only replace missing records, lists and maps.";
    EXPECT_TRUE(AreEqual(player.Next.Get(), defaults->Next.Get()));
    EXPECT_TRUE(player.Rewards && player.Rewards.empty());
    EXPECT_EQ(player.Scores.At("a"), 2);
}

TEST(RecordMapper, KnowsWhatNamesDoNotTell)
{
    RecordMapper mapper;
    mapper.AddName<Player>("Coins", "Version");
    mapper.Add([](const RewardDocument& from, RewardData& to) { to.Amount = static_cast<int32_t>(from.Amount) * 2; });
    mapper.Add([](const HeroRewardDocument&, HeroRewardData& to) { to.Hero += "!"; });

    const auto hero = New<HeroRewardDocument>();
    hero->Amount = 4;
    hero->Hero = "Knight";
    const Ref<RewardData> reward = mapper.Map<RewardData>(hero.Get());
    EXPECT_EQ(reward->Amount, 8);
    EXPECT_EQ(As<HeroRewardData>(reward)->Hero, "Knight!");
    EXPECT_EQ(mapper.Map<RewardData>(nullptr), nullptr);

    const auto document = New<PlayerDocument>();
    document->Best = RarityDocument::Rare;
    document->Next = hero;
    const Ref<Player> player = mapper.Map<Player>(document.Get());
    EXPECT_EQ(player->Coins, 7);
    EXPECT_EQ(player->Next->Amount, 8);
    player->Coins = 9;
    EXPECT_EQ(mapper.Map<PlayerDocument>(player.Get())->Version, 9);
}

TEST(Record, FindsMembersThatNoTableNames)
{
    EXPECT_EQ(FindForgottenMembers(Player::recordTable), std::vector<std::string>{"Player, after Authored"});
    EXPECT_TRUE(FindForgottenMembers(PlayerDocument::recordTable).empty());
}

TEST(Record, RefusesToCopyACircle)
{
    const auto family = New<Family>();
    family->Child = family;
    EXPECT_THROW(Clone(family), InvalidOperationException);
    family->Child = nullptr;
}

TEST(Record, NullHandlesThrowOrReadAsEmpty)
{
    Player player;
    try
    {
        player.Next->Amount++;
        ADD_FAILURE();
    }
    catch (const NullReferenceException& error)
    {
        EXPECT_EQ(error.Message(), "No RewardData.");
    }
    EXPECT_THROW(Need(player.Next), NullReferenceException);
    EXPECT_EQ(player.Rewards.size(), 0u);
    EXPECT_EQ(player.Scores.TryGet("a"), nullptr);
    EXPECT_THROW(player.Scores.At("a"), KeyNotFoundException);
    EXPECT_THROW(player.Rewards[0], ArgumentOutOfRangeException);
    EXPECT_THROW(As<HeroRewardData>(New<RewardData>()), InvalidCastException);

    player.Rewards.Add(nullptr);
    EXPECT_EQ(player.Rewards.size(), 1u);
}

TEST(Record, MapsKeepTheOrderOfAddingAndFindEveryKey)
{
    for (const int count : {3, 1000})
    {
        Map<std::string, int32_t> map;
        for (int i = count; i > 0; i--)
            map[std::to_string(i)] = i;
        EXPECT_TRUE(map.Remove("2"));
        EXPECT_FALSE(map.Remove("2"));
        map["2"] = 2;

        int32_t expected = count;
        for (const auto [key, value] : map)
        {
            EXPECT_EQ(key, std::to_string(value));
            EXPECT_EQ(map.At(key), value);
            EXPECT_EQ(value, expected);
            expected = expected == 3 ? 1 : expected == 1 ? 2 : expected - 1;
        }
    }
}

TEST(Record, HandlesMayBeCopiedInAnyThread)
{
    const Ref<Player> player = SomePlayer();
    const auto work = [player]
    {
        for (int i = 0; i < 10'000; i++)
            const Ref<RewardData> copy = player->Next;
    };
    std::thread first(work), second(work);
    first.join();
    second.join();
    EXPECT_TRUE(player->Next);
}

}
