/*
 * Checks which special offers a player can see and buy and which pop up, by running the game's
 * offer rules against offer tables and a clock that the tests control. SetOffers swaps in a new
 * table and returns it by reference, so a test can still alter single offers before the next
 * query. Queries go through `provider`, which works on the loaded configuration and the player's
 * stored offer state. Buy and MarkOfferPopupAsShown write to that same state, so the order of
 * calls within a test matters. The league tests keep the table that was loaded from the server,
 * and the popup tests add a session.
 */
#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersPopupProvider.h"
#include "Tovrask.Bravadon.Storage/SpecialOffers/SpecialOffersStateDocument.h"
#include "Tovrask.Plinthor/Testing/FakeAppSession.h"

#include <set>

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

using Ids = std::vector<std::string>;
using enum SpecialOfferBackendType;

const std::string Product = "com.fennickworks.glimmerfall.special_offers.";
const std::string Pack = Product + "pack_001";
// Passing this span reaches the last moment of an offer from SetOffers. Passing it twice is well
// beyond the end.
constexpr TimeSpan OfferDuration = TimeSpan::FromHours(1);

// There are three kinds of offers. A starter pack stays until it is bought. An unlock offer comes only once. Rotational
// offers take turns.
struct SpecialOffersTest : Testing::LiveGameTest
{
    // Replaces the server's offers. Each of the new offers sells `Pack` once. Only one rotational offer is available at
    // a time.
    SpecialOffersConfig& SetOffers(const std::vector<std::pair<std::string, SpecialOfferBackendType>>& offers)
    {
        // The text holds just the pack. Id, type, duration, pictures and product are filled in
        // below for each offer.
        constexpr const char* Json = R"({"Packs": [
            {"Limit": 1, "IsDefault": true, "Rewards": [{"Id": "SoftCurrency", "Amount": 5}]}]})";
        // Offers with the same pictures may exclude each other.
        constexpr const char* Pictures[] = {"weekend_pack", "hero_bundle", "pocket_money", "chest_stack"};

        // This is the table that the game uses from now on, not a copy. The cooldown of 5 is
        // larger than the number of rotational offers in these tests, which is at most three.
        SpecialOffersConfig& config = SetTable(
            &CdnItemConfigs::SpecialOffersConfig, R"({"RotationalOffersAmount": 1, "RotationalOffersCooldown": 5})");
        for (const auto& [id, type] : offers)
        {
            // The text is read again for each offer, so no two offers share a pack and a test can
            // change one of them alone.
            const auto offer = ReadJson<SpecialOfferConfig>(Json, {.memberNames = true});
            offer->Id = id;
            offer->Type = type;
            // The table counts in whole seconds, so one hour becomes 3600.
            offer->Duration = OfferDuration.Ticks() / TimeSpan::TicksPerSecond;
            // The index is the number of offers added so far, because this one is added further
            // down. Pictures has four entries, so `offers` may have at most four.
            offer->CreativePackId = Pictures[config.Offers.size()];
            offer->Packs[0]->IapId = Pack;
            config.Offers.Add(offer);
        }
        return config;
    }

    // Keeps the provider's order. The tests compare whole lists, so they check the sorting along
    // with the availability.
    Ids AvailableOffers()
    {
        Ids ids;
        for (const auto& offer : provider.GetAvailableOffers())
            ids.push_back(offer->Id);
        return ids;
    }

    // For the kinds of offers that have a list of packs. A starter pack has a single `Pack` and
    // needs a cast to StarterPackSpecialOfferData instead. Callers use the result without a null
    // check, so the offer must be available.
    std::shared_ptr<const BundleSpecialOfferData> GetBundle(const char* offerId)
    {
        return As<BundleSpecialOfferData>(provider.TryGetAvailableOffer(offerId));
    }

    // Records the purchase directly in the player's offer state, without going through a shop. The
    // offer must be available at this moment, because the result of the lookup is dereferenced.
    void Buy(const char* offerId)
    {
        SetSpecialOfferPackPurchased(*player->SpecialOffers, *provider.TryGetAvailableOffer(offerId), Pack);
    }

    // Looks the offer up anew at each call, so purchases made since the last call count. It judges
    // the first pack alone.
    bool CanBuy(const char* offerId)
    {
        const auto offer = GetBundle(offerId);
        return CanBuyPack(*player, *offer, offer->Packs[0]);
    }

    // Needs the configuration and the player, which the constructor of LiveGameTest has prepared
    // by the time this member is built. Later changes to both show in the next query.
    SpecialOffersProvider provider{application, *player};
};

// The order of the first three turns is left open. They are compared as a set, which also proves
// that no offer came twice before the others had their turn.
TEST_F(SpecialOffersTest, RotationalOffersTakeTurns)
{
    SetOffers({{"first", Rotational}, {"second", Rotational}, {"third", Rotational}});
    std::vector<Ids> turns;
    for (int turn = 0; turn < 4; ++turn)
    {
        turns.push_back(AvailableOffers());
        PassTime(OfferDuration);
        EXPECT_EQ(AvailableOffers(), turns.back()) << "The offer is still available in its last moment.";
        // If a turn begins at 12:00:00, its offer is still listed at 13:00:00. At 13:00:01 the
        // next pass of the loop gets a different one.
        PassTime(TimeSpan::FromSeconds(1));
    }
    EXPECT_EQ(std::set(turns.begin(), turns.begin() + 3), (std::set<Ids>{{"first"}, {"second"}, {"third"}}));
    EXPECT_EQ(turns[3], turns[0]) << "The offer with the longest pause returns first.";
}

TEST_F(SpecialOffersTest, ServerLimitsTheNumberOfRotationalOffers)
{
    SpecialOffersConfig& config = SetOffers({{"first", Rotational}, {"second", Rotational}, {"third", Rotational}});
    // No time passes between the queries, so the number of offers must follow the limit at once:
    // 1, then 2, then 1 again.
    for (const int limit : {1, 2, 1}) // A lower limit ends one of the two offers.
    {
        config.RotationalOffersAmount = limit;
        EXPECT_EQ(AvailableOffers().size(), limit);
    }
}

// The number of purchases belongs to one run of the offer. It is 1 after buying and 0 once the
// offer has come back.
TEST_F(SpecialOffersTest, ReturningOfferCanBeBoughtAgain)
{
    SetOffers({{"offer", Rotational}});
    Buy("offer");
    EXPECT_EQ(GetBundle("offer")->Packs[0].NumberOfPurchases, 1);
    EXPECT_FALSE(CanBuy("offer")) << "The offer sells its pack only once.";

    PassTime(OfferDuration * 2); // The offer ends. It returns at once, because there is no other offer.
    EXPECT_EQ(GetBundle("offer")->Packs[0].NumberOfPurchases, 0);
    EXPECT_TRUE(CanBuy("offer"));
}

// Both offers last one hour, so two hours end both. While their end times are equal, the unlock
// offer is expected first.
TEST_F(SpecialOffersTest, UnlockOfferDoesNotReturn)
{
    SetOffers({{"unlock", Unlock}, {"rotational", Rotational}});
    EXPECT_EQ(AvailableOffers(), (Ids{"unlock", "rotational"}));
    PassTime(OfferDuration * 2);
    EXPECT_EQ(AvailableOffers(), Ids{"rotational"}) << "Only the rotational offer starts again.";
}

// SetOffers gives these packs a duration of one hour too, yet the one that was not bought must
// still be there after two hours.
TEST_F(SpecialOffersTest, StarterPackStaysUntilItIsBought)
{
    SetOffers({{"bought", StarterPack}, {"other", StarterPack}});
    Buy("bought");
    PassTime(OfferDuration * 2); // Starter packs have no time limit.
    EXPECT_EQ(AvailableOffers(), Ids{"other"});
}

TEST_F(SpecialOffersTest, StarterPacksComeFirst)
{
    SpecialOffersConfig& config =
        SetOffers({{"hour", Unlock}, {"minute", Rotational}, {"starter1", StarterPack}, {"starter2", StarterPack}});
    // Now the rotational offer ends after 60 seconds and the unlock offer after 3600, although the
    // unlock offer stands first in the table. The expected order thus cannot come from the table's
    // order.
    config.Offers[1]->Duration = 60; // seconds
    EXPECT_EQ(AvailableOffers(), (Ids{"starter1", "starter2", "minute", "hour"}))
        << "The other offers are sorted by the time of their end.";
}

TEST_F(SpecialOffersTest, FaultyOffersAreReportedAndLeftOut)
{
    SpecialOffersConfig& config =
        SetOffers({{"unknownReward", Unlock}, {"unknownPictures", StarterPack}, {"good", Unlock}});
    config.Offers[0]->Packs[0]->Rewards[0]->Id = "NoSuchCurrency";
    config.Offers[1]->CreativePackId = "NoSuchPictures";
    EXPECT_EQ(AvailableOffers(), Ids{"good"});
    // The second query meets the same two faults again, but the number of reports must stay at two
    // and not grow to four.
    EXPECT_EQ(AvailableOffers(), Ids{"good"});
    EXPECT_EQ(std::exchange(reports, {}).size(), 2u) << "Each faulty offer is reported once.";
}

// The ids and the product stay the same when the types change. If purchases were matched by id
// alone, both offers would seem sold out.
TEST_F(SpecialOffersTest, BoughtOfferMayReturnAsAnotherKind)
{
    // These unlock offers have the names of their later types.
    SpecialOffersConfig& config = SetOffers({{"rotational", Unlock}, {"starter", Unlock}});
    Buy("rotational");
    Buy("starter");

    // The server now sends these offers with other types. They are new offers, so the old purchases do not count.
    config.Offers[0]->Type = Rotational;
    config.Offers[1]->Type = StarterPack;
    ASSERT_EQ(AvailableOffers(), (Ids{"starter", "rotational"}));
    EXPECT_TRUE(CanBuy("rotational"));
    // CanBuy reads the offer as a bundle with a list of packs, so the starter pack is checked by
    // hand here.
    const auto starter = As<StarterPackSpecialOfferData>(provider.TryGetAvailableOffer("starter"));
    EXPECT_TRUE(CanBuyPack(*player, *starter, starter->Pack));
}

TEST_F(SpecialOffersTest, UnlockOfferMayHaveTheIdOfARotationalOffer)
{
    SetOffers({{"shared", Rotational}, {"other", Rotational}, {"shared", Unlock}});
    // Both rotational offers have ended and are on cooldown. One of them must return early, because no third rotational
    // offer is left.
    for (const char* id : {"shared", "other"})
    {
        const auto ended = New<RotationalSpecialOfferStateData>();
        ended->NumberOfRotationsOnCooldown = 1;
        // The state is stored under the id alone, which the unlock offer "shared" has in common
        // with a rotational one. The entry for the ended rotational offer must not hide the unlock
        // offer.
        player->SpecialOffers->Offers[id] = ended;
    }
    EXPECT_EQ(AvailableOffers(), (Ids{"shared", "other"}))
        << "\"shared\" is the unlock offer here. Its id is now in use, so the rotational offer \"other\" returns.";
}

TEST_F(SpecialOffersTest, PacksAreSortedByTier)
{
    SpecialOfferConfig& offer = *SetOffers({{"offer", Unlock}}).Offers[0];
    // The second pack has to be a separate object. Otherwise both entries would show the tier that
    // is set last.
    offer.Packs.Add(Clone(offer.Packs[0]));
    // The table lists tier 2 before tier 1, so the expected order can come only from sorting.
    offer.Packs[0]->Tier = 2;
    offer.Packs[1]->Tier = 1;
    const auto bundle = GetBundle("offer");
    ASSERT_EQ(bundle->Packs.size(), 2u);
    EXPECT_EQ(bundle->Packs[0].Tier, 1);
    EXPECT_EQ(bundle->Packs[1].Tier, 2);
}

// A button on the screen of a champion leads to an offer that contains the champion.
TEST_F(SpecialOffersTest, SearchForARewardIgnoresRandomRewards)
{
    const std::string champion = player->Army->Champions[0]->Id;
    SpecialOfferRewardConfig& reward = *SetOffers({{"offer", Unlock}}).Offers[0]->Packs[0]->Rewards[0];
    reward.Type = BackendRewardType::Champion;
    reward.Id = champion;
    EXPECT_TRUE(provider.AnySpecialOfferContainsRewardWithId(champion));

    // The reward still carries the champion's id, so a search that compared nothing but ids would
    // find it. The search is repeated because a single random draw could miss the champion by
    // chance.
    reward.Filter = BackendRewardFilter::RandomUnlocked;
    for (int draw = 0; draw < 50; ++draw) // Some of these draws give this champion.
        EXPECT_FALSE(provider.AnySpecialOfferContainsRewardWithId(champion));
}

// These tests use the offers of the real server. Each league has an offer with the same three products.
struct LeagueOfferTest : SpecialOffersTest
{
    // A prestige of 250 leads to ForestLeague, while the offer of UndeadLeague stays out of reach.
    void EnterForestLeague() { ReachPrestige(250); }

    // Gives null when the offer of this league is not available to the player.
    std::shared_ptr<const UnlockSpecialOfferData> GetOfferOf(const char* league)
    {
        return provider.TryGetAvailableUnlockOffer(league);
    }
};

TEST_F(LeagueOfferTest, OfferIsAvailableOnlyInItsLeague)
{
    EnterForestLeague();
    EXPECT_TRUE(GetOfferOf("ForestLeague"));
    EXPECT_FALSE(GetOfferOf("UndeadLeague"));
}

TEST_F(LeagueOfferTest, ProductBelongsToTheOfferOfTheCurrentLeague)
{
    EnterForestLeague();
    const auto offer = GetOfferOf("ForestLeague");
    // Goes back from a product to its offer. The product alone fits several offers, so the
    // player's league has to decide.
    EXPECT_EQ(provider.GetOfferConfig(offer->Packs[0].Iap->id).Id, offer->Id)
        << "The offers of other leagues have the same product.";
}

TEST_F(LeagueOfferTest, ServerMaySelectThePacksOfAPlayer)
{
    EnterForestLeague();
    const std::string selected = Product + "pack_005";
    const auto selection = New<UserPersonalizationBackendConfig>();
    selection->SpecialOfferIapIds = {selected};
    // The selection is set after the tables were loaded, and the next query must already respect
    // it. It leaves one of the league offer's three packs.
    application.Configurations.InitializationConfig->UserPersonalizationConfiguration = selection;

    const auto offer = GetOfferOf("ForestLeague");
    ASSERT_EQ(offer->Packs.size(), 1u);
    EXPECT_EQ(offer->Packs[0].Iap->id, selected);
    EXPECT_EQ(AvailableOffers(), Ids{offer->Id}) << "No other offer has the selected pack.";
}

// The player has played enough tournaments and sessions, so that offers of all kinds may pop up.
struct SpecialOfferPopupTest : SpecialOffersTest
{
    SpecialOfferPopupTest()
    {
        SpecialOffersConfig& config =
            SetOffers({{"starter", StarterPack}, {"unlock", Unlock}, {"rotational", Rotational}});
        // SkipFirstTimePopups uses the same league id to mark the unlock offer as shown, so both
        // places must change together.
        config.Offers[1]->MinimumLeagueId = "EmpireLeague"; // the first league
        player->SetNumberOfTournamentsPlayed(3);
        session.Begin(1); // The id of the first session is 0.
        application.OnboardingContext.UnlockLeagueOffers();
        application.OnboardingContext.UnlockRotationalOffers();
    }

    // Marks the first popup of each kind as seen, so that NextPopup goes by turns. Unlock offers
    // are remembered per league, hence the id in place of a flag.
    void SkipFirstTimePopups()
    {
        state.FirstTimeStarterPackOfferShown = true;
        state.FirstTimeUnlockOffersShown.Add("EmpireLeague");
        state.FirstTimeRotationalOfferShown = true;
    }

    // Returns the id of the offer that would pop up now.
    std::string NextPopup()
    {
        // A new popup provider is built for each call, so what an earlier popup leaves behind has
        // to be in the player's state or the session. Tests record a shown popup with
        // MarkOfferPopupAsShown.
        const auto popup = SpecialOffersPopupProvider(application, *player, session).TryGetPopupOfferToShow();
        if (!popup)
            return "none";
        return popup->Offer->Id + (popup->FirstTimePopup ? " for the first time" : "");
    }

    Tovrask::Plinthor::Testing::FakeAppSession session;
    // Refers to the player's own state, so the game's rules see what a test writes here.
    SpecialOffersStateData& state = *player->SpecialOffers;
};

TEST_F(SpecialOfferPopupTest, FirstPopupComesAfterThreeTournaments)
{
    // Overrides the 3 from the constructor. Two tournaments are one too few, and the third brings
    // the popup.
    player->SetNumberOfTournamentsPlayed(2);
    EXPECT_EQ(NextPopup(), "none");
    player->SetNumberOfTournamentsPlayed(3);
    EXPECT_EQ(NextPopup(), "starter for the first time");
}

TEST_F(SpecialOfferPopupTest, KindsThatWereNeverShownPopUpFirst)
{
    for (const std::string id : {"starter", "unlock", "rotational"})
    {
        EXPECT_EQ(NextPopup(), id + " for the first time");
        MarkOfferPopupAsShown(*player, *provider.TryGetAvailableOffer(id), /*isFirstTimePopup=*/true);
    }
    // The rotational offer was marked last, and still it is next. The turns go on from the unlock
    // offer, which "rotational" follows in KindsTakeTurns.
    EXPECT_EQ(NextPopup(), "rotational") << "After that, the kinds take turns, beginning after the league's offer.";
}

TEST_F(SpecialOfferPopupTest, KindsTakeTurns)
{
    SkipFirstTimePopups();
    const std::pair<SpecialOfferType, const char*> cases[] = {
        {SpecialOfferType::StarterPack, "unlock"},
        {SpecialOfferType::Unlock, "rotational"},
        {SpecialOfferType::Rotational, "starter"},
    };
    for (const auto& [previous, next] : cases)
    {
        // Sets the last kind directly and marks no popup as shown, so the limit of one popup per
        // session does not stop the later cases.
        state.LastSecondaryPopupOfferTypeShown = previous;
        EXPECT_EQ(NextPopup(), next);
    }
}

TEST_F(SpecialOfferPopupTest, SoldOutOffersDoNotPopUp)
{
    SkipFirstTimePopups();
    // After an unlock offer the rotational one is due. Once its single pack is sold, the turn
    // passes to the kind after it.
    state.LastSecondaryPopupOfferTypeShown = SpecialOfferType::Unlock;
    EXPECT_EQ(NextPopup(), "rotational");
    Buy("rotational");
    EXPECT_EQ(NextPopup(), "starter");
}

TEST_F(SpecialOfferPopupTest, OneOfferPopsUpPerSession)
{
    SkipFirstTimePopups(); // The limit is only for the popups after these.
    EXPECT_EQ(NextPopup(), "starter");
    MarkOfferPopupAsShown(*player, *provider.TryGetAvailableOffer("starter"), /*isFirstTimePopup=*/false);
    EXPECT_EQ(NextPopup(), "none");

    // The next session begins with the saved data.
    const auto saved = ToDocument<Tovrask::Bravadon::Storage::SpecialOffersStateDocument>(&state);
    // The session object is not restarted. The trip through the document alone stands for the new
    // session, so the limit per session must be lost on the way, while the kind shown last must
    // survive.
    state = *ToData<SpecialOffersStateData>(saved.Get(), application.Catalogs);
    EXPECT_EQ(NextPopup(), "unlock") << "The kinds of offers take turns.";
}

}

}
