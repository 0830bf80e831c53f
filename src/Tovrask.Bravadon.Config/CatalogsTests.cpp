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

}

TEST(Catalogs, FindWhoeverMayStandOnABoard)
{
    const auto knight = Named<ChampionCatalogEntry>("Knight");
    const auto otherKnight = Named<ChampionCatalogEntry>("Knight");
    const auto skeleton = Named<ChampionCatalogEntry>("Skeleton");
    const auto boss = Named<ChampionCatalogEntry>("Boss");
    ChampionsCatalog champions;
    champions.entries = {&knight};
    MinionsCatalog minions;
    minions.entries = {&otherKnight, &skeleton};
    OverrideChampionsCatalog overrides;
    overrides.entries = {&boss};
    Catalogs catalogs;
    catalogs.ChampionsCatalog = &champions;
    catalogs.MinionsCatalog = &minions;
    catalogs.OverrideChampionsCatalog = &overrides;

    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Knight"), &knight);
    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Skeleton"), &skeleton);
    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Boss"), &boss);
    EXPECT_EQ(catalogs.GetChampionOrMinionEntry("Nobody"), nullptr);
    EXPECT_EQ(champions.GetIndexOf(otherKnight), -1);
}

TEST(CharactersCatalog, FiltersByLeagueRarityAndOwnership)
{
    const auto forest = Named<LeagueCatalogEntry>("ForestLeague");
    const auto common = Named<RaritiesCatalogEntry>("CommonRarity");
    const auto rare = Named<RaritiesCatalogEntry>("RareRarity");
    auto knight = Named<ChampionCatalogEntry>("Knight");
    auto ranger = Named<ChampionCatalogEntry>("Ranger");
    auto priest = Named<ChampionCatalogEntry>("Priest");
    knight.rarity = priest.rarity = &rare;
    ranger.rarity = &common;
    ranger.unlockLeague = &forest;
    ChampionsCatalog champions;
    champions.entries = {&knight, &ranger, &priest};
    const auto isOwned = [&](const auto& entry) { return entry.id != "Priest"; };
    using Entries = ChampionsCatalog::Entries;

    EXPECT_EQ(champions.GetAllByUnlockLeague(nullptr), (Entries{&knight, &priest}));
    EXPECT_EQ(champions.GetAllByUnlockLeagueIds({"ForestLeague"}), Entries{&ranger});
    EXPECT_EQ(champions.GetAllByUnlockLeagueIds({}), Entries());
    EXPECT_EQ(champions.GetAllUnlockedByRarity(&rare, isOwned), Entries{&knight});
    EXPECT_EQ(champions.GetAllUnlockedRarities(isOwned), (std::vector<const RaritiesCatalogEntry*>{&rare, &common}));
    EXPECT_THROW(champions.GetRandomUnlocked([](const auto&) { return false; }), ArgumentOutOfRangeException);

    auto hero = Named<HeroCatalogEntry>("Hero");
    HeroesCatalog heroes;
    heroes.entries = {&hero};
    EXPECT_TRUE(heroes.GetAllByUnlockLeague(nullptr).empty());
}

// Some lookups return null, some return the first match, and some throw. Callers rely on these differences.
TEST(Catalogs, TreatMissesAndDuplicatesAsTheirCallersExpect)
{
    auto first = Named<ChampionCatalogEntry>("1");
    auto second = Named<ChampionCatalogEntry>("2");
    first.backendId = second.backendId = "twice";
    ChampionsCatalog champions;
    champions.entries = {&first, &second};
    EXPECT_THROW(champions.GetByBackendId("twice"), InvalidOperationException);
    EXPECT_THROW(champions.GetByBackendId("none"), InvalidOperationException);
    EXPECT_EQ(HeroesCatalog().GetByBackendId("none"), nullptr);

    CurrenciesCatalog currencies;
    EXPECT_EQ(currencies.TryGetByBackendId("none"), nullptr);
    EXPECT_THROW(currencies.GetByBackendId("none"), ArgumentNullException);

    auto lowest = Named<RankCatalogEntry>("Gold1");
    auto highest = Named<RankCatalogEntry>("Gold2");
    lowest.rankGroupId = highest.rankGroupId = "Gold";
    RanksCatalog ranks;
    ranks.entries = {&lowest, &highest};
    EXPECT_EQ(&ranks.GetHighestRankFromGroup("Gold"), &highest);
    EXPECT_THROW(ranks.GetHighestRankFromGroup("Iron"), NotImplementedException);
    EXPECT_EQ(ranks.GetRankIndex("Gold2"), 1);

    SpecialOffersDefaultConfig offers;
    offers.specialOfferViewConfigs = {{.offerId = "league_offer_pack"}, {.offerId = "starter_pack"}};
    EXPECT_EQ(offers.TryGetOfferFromId("league_offer").offerId, "league_offer_pack");
    EXPECT_THROW(offers.TryGetOfferFromId("pack"), InvalidOperationException);

    const auto one = Named<SpriteCatalogEntry>("1");
    StandingNumberCatalog numbers;
    numbers.entries = {&one};
    EXPECT_EQ(numbers.GetStandingNumberEntry(1), &one);
    EXPECT_EQ(numbers.GetStandingNumberEntry(0), nullptr);
    EXPECT_EQ(numbers.GetStandingNumberEntry(2), nullptr);
}

TEST(SeasonsCatalog, NumbersLaterSeasonsAndRepeatsTheRewards)
{
    const auto avatar = Named<AvatarCatalogEntry>("Dragon");
    const auto first = Named<SeasonCatalogEntry>("Season1");
    auto second = Named<SeasonCatalogEntry>("Season2");
    second.avatarReward = &avatar;
    const auto third = Named<SeasonCatalogEntry>("Season3");
    SeasonsCatalog seasons;
    seasons.entries = {&first, &second, &third};

    EXPECT_EQ(seasons.GetEntry("Season3"), &third);
    const SeasonCatalogEntry* later = seasons.GetEntry("Season7");
    EXPECT_EQ(later->id, "Season7");
    EXPECT_EQ(later->avatarReward, &avatar);
    EXPECT_EQ(later->localizationKey, "player_profile.season_with_number");
    EXPECT_EQ(later->localizationArgs, std::vector<std::string>{"7"});
    EXPECT_EQ(seasons.GetEntry("Winter")->localizationArgs, std::vector<std::string>{"Winter"});
    EXPECT_EQ(SeasonsCatalog().GetEntry("Season1"), nullptr);
}

TEST(LeaguesOrderConfig, CountsFromBothEnds)
{
    const auto low = Named<LeagueCatalogEntry>("Low");
    const auto high = Named<LeagueCatalogEntry>("High");
    LeaguesOrderConfig order;
    order.orderedLeagues = {&low, &high};
    EXPECT_EQ(order.GetInvertedLeagueIndex("Low"), 1);
    EXPECT_EQ(order.GetInvertedLeagueIndex("High"), 0);
    EXPECT_EQ(order.GetLeagueByIndex(2), nullptr);
    EXPECT_EQ(order.GetLeagueByIndex(-1), nullptr);
    EXPECT_THROW(order.GetLeagueById("Unlisted"), NullReferenceException);
}

}
