#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Config
{

namespace
{

template<class Entry>
Entry Named(std::string id)
{
    Entry entry;
    entry.id = std::move(id);
    return entry;
}

struct ChampionsCatalogTest : testing::Test
{
    using Entries = ChampionsCatalog::Entries;

    ChampionCatalogEntry knight = Named<ChampionCatalogEntry>("Knight");
    ChampionCatalogEntry ranger = Named<ChampionCatalogEntry>("Ranger");
    ChampionCatalogEntry priest = Named<ChampionCatalogEntry>("Priest");
    ChampionsCatalog champions;
};

}

TEST(Catalogs, FindChampionsMinionsAndBosses)
{
    const auto knight = Named<ChampionCatalogEntry>("Knight");
    const auto minionKnight = Named<ChampionCatalogEntry>("Knight");
    const auto skeleton = Named<ChampionCatalogEntry>("Skeleton");
    const auto boss = Named<ChampionCatalogEntry>("Boss");
    ChampionsCatalog champions;
    champions.entries = {&knight};
    MinionsCatalog minions;
    minions.entries = {&minionKnight, &skeleton};
    OverrideChampionsCatalog overrides;
    overrides.entries = {&boss};
    Catalogs catalogs;
    catalogs.ChampionsCatalog = &champions;
    catalogs.MinionsCatalog = &minions;
    catalogs.OverrideChampionsCatalog = &overrides;

    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Knight"), &knight) << "Champions come before minions.";
    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Skeleton"), &skeleton);
    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Boss"), &boss);
    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Unknown"), nullptr);
}

TEST_F(ChampionsCatalogTest, EntryOfAnotherCatalogHasNoIndex)
{
    const auto minionKnight = Named<ChampionCatalogEntry>("Knight");
    champions.entries = {&knight, &ranger, &priest};
    EXPECT_EQ(champions.GetIndexOf(knight), 0);
    EXPECT_EQ(champions.GetIndexOf(minionKnight), -1) << "The id is the same, but this is another champion.";
}

TEST_F(ChampionsCatalogTest, FiltersByUnlockLeague)
{
    const auto forest = Named<LeagueCatalogEntry>("ForestLeague");
    ranger.unlockLeague = &forest;
    champions.entries = {&knight, &ranger, &priest};
    EXPECT_EQ(champions.GetAllByUnlockLeague(nullptr), (Entries{&knight, &priest}))
        << "No league unlocks these champions.";
    EXPECT_EQ(champions.GetAllByUnlockLeagueIds({"ForestLeague"}), Entries{&ranger});
    EXPECT_EQ(champions.GetAllByUnlockLeagueIds({}), Entries());
}

TEST_F(ChampionsCatalogTest, FiltersByRarityAndOwnership)
{
    const auto common = Named<RaritiesCatalogEntry>("CommonRarity");
    const auto rare = Named<RaritiesCatalogEntry>("RareRarity");
    knight.rarity = priest.rarity = &rare;
    ranger.rarity = &common;
    champions.entries = {&knight, &ranger, &priest};
    const auto isOwned = [this](const auto& entry) { return &entry != &priest; };
    EXPECT_EQ(champions.GetAllUnlockedByRarity(&rare, isOwned), Entries{&knight});
    EXPECT_EQ(champions.GetAllUnlockedRarities(isOwned), (std::vector<const RaritiesCatalogEntry*>{&rare, &common}));
}

TEST_F(ChampionsCatalogTest, RandomChampionMustBeOwned)
{
    champions.entries = {&knight, &ranger, &priest};
    const auto isPriest = [this](const auto& entry) { return &entry == &priest; };
    for (int draw = 0; draw < 20; ++draw)
        EXPECT_EQ(champions.GetRandomUnlocked(isPriest), &priest) << "The player owns only this champion.";

    EXPECT_THROW(champions.GetRandomUnlocked([](const auto&) { return false; }), ArgumentOutOfRangeException)
        << "The player owns no champion.";
}

TEST_F(ChampionsCatalogTest, BackendIdMustBelongToOneChampion)
{
    champions.entries = {&knight, &ranger};
    knight.backendId = ranger.backendId = "twice";
    EXPECT_THROW(champions.GetByBackendId("twice"), InvalidOperationException);
    EXPECT_THROW(champions.GetByBackendId("unknown"), InvalidOperationException);
}

TEST(HeroesCatalog, WithoutALeagueNoHeroesAreFound)
{
    const auto hero = Named<HeroCatalogEntry>("Hero");
    HeroesCatalog heroes;
    heroes.entries = {&hero};
    EXPECT_TRUE(heroes.GetAllByUnlockLeague(nullptr).empty()) << "Null does not stand for heroes without a league.";
}

TEST(HeroesCatalog, UnknownBackendIdReturnsNull)
{
    const HeroesCatalog heroes;
    EXPECT_EQ(heroes.GetByBackendId("unknown"), nullptr);
}

TEST(CurrenciesCatalog, OnlyTryGetAllowsUnknownIds)
{
    const CurrenciesCatalog currencies;
    EXPECT_EQ(currencies.TryGetByBackendId("unknown"), nullptr);
    EXPECT_THROW(currencies.GetByBackendId("unknown"), ArgumentNullException);
}

TEST(RanksCatalog, LastRankOfAGroupIsTheHighest)
{
    auto gold1 = Named<RankCatalogEntry>("Gold1");
    auto gold2 = Named<RankCatalogEntry>("Gold2");
    gold1.rankGroupId = gold2.rankGroupId = "Gold";
    const auto diamond = Named<RankCatalogEntry>("Diamond"); // higher, but not in the group
    RanksCatalog ranks;
    ranks.entries = {&gold1, &gold2, &diamond};
    EXPECT_EQ(&ranks.GetHighestRankFromGroup("Gold"), &gold2);
    EXPECT_THROW(ranks.GetHighestRankFromGroup("Unknown"), NotImplementedException);
}

TEST(RanksCatalog, RankIndexStartsAtZero)
{
    const auto silver = Named<RankCatalogEntry>("Silver");
    const auto gold = Named<RankCatalogEntry>("Gold");
    RanksCatalog ranks;
    ranks.entries = {&silver, &gold};
    EXPECT_EQ(ranks.GetRankIndex("Silver"), 0);
    EXPECT_EQ(ranks.GetRankIndex("Gold"), 1);
}

TEST(SpecialOffersDefaultConfig, FindsALookByAPartOfItsId)
{
    SpecialOffersDefaultConfig offers;
    offers.specialOfferViewConfigs = {{.offerId = "league_offer_pack"}, {.offerId = "starter_pack"}};
    EXPECT_EQ(offers.TryGetOfferFromId("league_offer").offerId, "league_offer_pack");
    EXPECT_THROW(offers.TryGetOfferFromId("pack"), InvalidOperationException) << "Two ids contain this part.";
}

TEST(StandingNumberCatalog, OnlyListedPlacesHaveAPicture)
{
    const auto firstPlace = Named<SpriteCatalogEntry>("1");
    StandingNumberCatalog numbers;
    numbers.entries = {&firstPlace};
    EXPECT_EQ(numbers.GetStandingNumberEntry(0), nullptr);
    EXPECT_EQ(numbers.GetStandingNumberEntry(1), &firstPlace);
    EXPECT_EQ(numbers.GetStandingNumberEntry(2), nullptr);
}

TEST(SeasonsCatalog, LaterSeasonsRepeatTheRewards)
{
    const auto dragon = Named<AvatarCatalogEntry>("Dragon");
    const auto first = Named<SeasonCatalogEntry>("Season1");
    auto second = Named<SeasonCatalogEntry>("Season2");
    second.avatarReward = &dragon;
    const auto third = Named<SeasonCatalogEntry>("Season3");
    SeasonsCatalog seasons;
    seasons.entries = {&first, &second, &third};
    EXPECT_EQ(seasons.GetEntry("Season3"), &third);

    const SeasonCatalogEntry* later = seasons.GetEntry("Season7");
    EXPECT_EQ(later->id, "Season7");
    EXPECT_EQ(later->avatarReward, &dragon) << "The remainder of 7 / 3 is 1, the index of the second season.";
}

TEST(SeasonsCatalog, LaterSeasonsShowTheNumberFromTheirId)
{
    const auto first = Named<SeasonCatalogEntry>("Season1");
    SeasonsCatalog seasons;
    seasons.entries = {&first};
    EXPECT_EQ(seasons.GetEntry("Season7")->localizationKey, "player_profile.season_with_number");
    EXPECT_EQ(seasons.GetEntry("Season7")->localizationArgs, std::vector<std::string>{"7"});
    EXPECT_EQ(seasons.GetEntry("Winter")->localizationArgs, std::vector<std::string>{"Winter"})
        << "An id without a number is shown as it is.";
}

TEST(SeasonsCatalog, EmptyCatalogReturnsNullForAnySeason)
{
    const SeasonsCatalog seasons;
    EXPECT_EQ(seasons.GetEntry("Season1"), nullptr) << "The catalog has no rewards that a later season could repeat.";
}

TEST(LeaguesOrderConfig, InvertedIndexBeginsAtTheHighestLeague)
{
    const auto low = Named<LeagueCatalogEntry>("Low");
    const auto high = Named<LeagueCatalogEntry>("High");
    LeaguesOrderConfig order;
    order.orderedLeagues = {&low, &high};
    EXPECT_EQ(order.GetInvertedLeagueIndex("High"), 0);
    EXPECT_EQ(order.GetInvertedLeagueIndex("Low"), 1);
}

TEST(LeaguesOrderConfig, UnlistedLeaguesAreNotFound)
{
    const auto league = Named<LeagueCatalogEntry>("League");
    LeaguesOrderConfig order;
    order.orderedLeagues = {&league};
    EXPECT_EQ(order.GetLeagueByIndex(-1), nullptr);
    EXPECT_EQ(order.GetLeagueByIndex(1), nullptr);
    EXPECT_THROW(order.GetLeagueById("Unlisted"), NullReferenceException);
}

}
