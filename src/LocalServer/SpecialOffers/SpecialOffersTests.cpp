#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersPopupProvider.h"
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

const std::string Product = "com.fennickworks.glimmerfall.special_offers.";
constexpr const char* Looks[] = {"weekend_pack", "hero_bundle", "pocket_money", "chest_stack"};

struct SpecialOffersTest : Testing::LiveGameTest
{
    // Adds offers that last one hour and have one pack each.
    SpecialOffersConfig& Offer(const std::vector<std::pair<std::string, SpecialOfferBackendType>>& offers, int atATime)
    {
        SpecialOffersConfig& config =
            SetTable(&CdnItemConfigs::SpecialOffersConfig, R"({"RotationalOffersCooldown": 5})");
        config.RotationalOffersAmount = atATime;
        for (const auto& [id, type] : offers)
        {
            config.Offers.Add(
                ReadJson<SpecialOfferConfig>(R"({"Duration": 3600, "Packs": [{"Limit": 1, "IsDefault": true,
                "Rewards": [{"Id": "SoftCurrency", "Amount": 5}]}]})",
                    {.memberNames = true}));
            config.Offers.back()->Id = id;
            config.Offers.back()->CreativePackId = Looks[config.Offers.size() - 1];
            config.Offers.back()->Type = type;
            config.Offers.back()->Packs[0]->IapId = Product + "pack_001";
        }
        return config;
    }

    std::string Available()
    {
        std::string ids;
        for (const auto& offer : provider.GetAvailableOffers())
            ids += offer->Id;
        return ids;
    }

    SpecialOffersProvider provider{application, *player};
};

using enum SpecialOfferBackendType;

TEST_F(SpecialOffersTest, RotationalOffersTakeTurnsAndThoseThatRestedLongestReturnFirst)
{
    SpecialOffersConfig& config = Offer({{"a", Rotational}, {"b", Rotational}, {"c", Rotational}}, 1);
    std::string seen;
    for (int turn = 0; turn < 4; ++turn)
    {
        seen += Available();
        PassTime(TimeSpan::FromHours(1));
        EXPECT_EQ(Available(), seen.substr(turn)) << "The offer still exists in its last moment.";
        PassTime(TimeSpan::FromSeconds(1));
    }
    EXPECT_EQ(std::set(seen.begin(), seen.begin() + 3).size(), 3u) << seen;
    EXPECT_EQ(seen[3], seen[0]);

    config.RotationalOffersAmount = 2;
    EXPECT_EQ(Available().size(), 2u);
    config.RotationalOffersAmount = 1;
    EXPECT_EQ(Available().size(), 1u);
}

TEST_F(SpecialOffersTest, AnOfferThatReturnsCanBeBoughtAgain)
{
    Offer({{"a", Rotational}}, 1);
    SetSpecialOfferPackPurchased(*player->SpecialOffers, *provider.TryGetAvailableOffer("a"), Product + "pack_001");
    PassTime(TimeSpan::FromHours(2));
    EXPECT_EQ(As<BundleSpecialOfferData>(provider.TryGetAvailableOffer("a"))->Packs[0].NumberOfPurchases, 0);
}

TEST_F(SpecialOffersTest, AStarterPackComesFirstUntilItIsBoughtAndAnUnlockOfferOnce)
{
    Offer({{"r", Rotational}, {"u", Unlock}, {"s", StarterPack}, {"t", StarterPack}}, 1).Offers[0]->Duration = 60;
    EXPECT_EQ(Available(), "stru");
    SetSpecialOfferPackPurchased(*player->SpecialOffers, *provider.TryGetAvailableOffer("s"), Product + "pack_001");
    PassTime(TimeSpan::FromHours(2));
    EXPECT_EQ(Available(), "tr");
}

TEST_F(SpecialOffersTest, AFaultyOfferCostsOnlyItself)
{
    SpecialOffersConfig& config = Offer({{"a", Unlock}, {"b", Unlock}, {"c", Unlock}}, 1);
    EXPECT_EQ(Available(), "abc");

    config.Offers[0]->Packs[0]->Rewards[0]->Id = "NoSuchCurrency";
    config.Offers[1]->Type = Rotational;
    EXPECT_EQ(Available(), "cb");
    EXPECT_EQ(Available(), "cb");
    EXPECT_NE(TakeReport(), "");

    SetSpecialOfferPackPurchased(*player->SpecialOffers, *provider.TryGetAvailableOffer("c"), Product + "pack_001");
    config.Offers[2]->Type = StarterPack;
    EXPECT_EQ(Available(), "cb") << "Purchases of this offer as another kind do not count.";
    const auto starterPack = As<StarterPackSpecialOfferData>(provider.TryGetAvailableOffer("c"));
    EXPECT_TRUE(CanBuyPack(*player, *starterPack, starterPack->Pack));
    config.Offers[2]->CreativePackId = "unheard_of";
    EXPECT_EQ(Available(), "b");
    EXPECT_NE(TakeReport(), "");
}

TEST_F(SpecialOffersTest, ARestingOfferMayShareItsIdWithOneOfAnotherKind)
{
    Offer({{"a", Rotational}, {"b", Rotational}, {"a", Unlock}}, 1);
    for (const char* id : {"a", "b"})
    {
        const auto state = New<RotationalSpecialOfferStateData>();
        state->NumberOfRotationsOnCooldown = 1;
        player->SpecialOffers->Offers[id] = state;
    }
    EXPECT_EQ(Available(), "ab");
}

TEST_F(SpecialOffersTest, OnlyCardsThatAreSureToComeLeadToAPack)
{
    SpecialOfferRewardConfig& reward = *Offer({{"a", Unlock}}, 1).Offers[0]->Packs[0]->Rewards[0];
    reward.Type = BackendRewardType::Champion;
    reward.Id = player->Army->Champions[0]->Id;
    EXPECT_TRUE(provider.AnySpecialOfferContainsRewardWithId(reward.Id));
    reward.Filter = BackendRewardFilter::RandomUnlocked;
    for (int draw = 0; draw < 50; ++draw)
        EXPECT_FALSE(provider.AnySpecialOfferContainsRewardWithId(reward.Id));
}

TEST_F(SpecialOffersTest, EachLeagueHasItsOwnPacksInTheOrderOfTheirTiers)
{
    ReachPrestige(250);
    const auto offer = provider.TryGetAvailableUnlockOffer("ForestLeague");
    EXPECT_FALSE(provider.TryGetAvailableUnlockOffer("UndeadLeague"));
    EXPECT_TRUE(std::ranges::is_sorted(offer->Packs, {}, &SpecialOfferPackData::Tier));
    EXPECT_EQ(provider.GetOfferConfig(offer->Packs[0].Iap->id).Id, offer->Id)
        << "Several leagues use the same products.";

    const auto personal = New<UserPersonalizationBackendConfig>();
    personal->SpecialOfferIapIds = {Product + "pack_005"};
    application.Configurations.InitializationConfig->UserPersonalizationConfiguration = personal;
    EXPECT_EQ(Available(), offer->Id);
    EXPECT_EQ(provider.TryGetAvailableUnlockOffer("ForestLeague")->Packs.size(), 1u);
}

TEST_F(SpecialOffersTest, NewKindsPopUpFirstAndLaterNeverTheSameKindTwice)
{
    Offer({{"s", StarterPack}, {"u", Unlock}, {"r", Rotational}}, 1).Offers[1]->MinimumLeagueId = "EmpireLeague";
    Tovrask::Plinthor::Testing::FakeAppSession session;
    session.Begin(1);
    application.OnboardingContext.UnlockLeagueOffers();
    application.OnboardingContext.UnlockRotationalOffers();
    SpecialOffersStateData& state = *player->SpecialOffers;
    const auto popup = [&]() -> std::string
    {
        const auto chosen = SpecialOffersPopupProvider(application, *player, session).TryGetPopupOfferToShow();
        return chosen ? chosen->Offer->Id + (chosen->FirstTimePopup ? "!" : "") : "";
    };

    player->SetNumberOfTournamentsPlayed(2);
    EXPECT_EQ(popup(), "");
    player->SetNumberOfTournamentsPlayed(3);
    EXPECT_EQ(popup(), "s!");
    state.FirstTimeStarterPackOfferShown = true;
    EXPECT_EQ(popup(), "u!");
    state.FirstTimeUnlockOffersShown.Add("EmpireLeague");
    EXPECT_EQ(popup(), "r!");
    state.FirstTimeRotationalOfferShown = true;
    EXPECT_EQ(popup(), "s");
    state.LastSecondaryPopupOfferTypeShown = SpecialOfferType::Unlock;
    EXPECT_EQ(popup(), "r");
    SetSpecialOfferPackPurchased(*player->SpecialOffers, *provider.TryGetAvailableOffer("r"), Product + "pack_001");
    EXPECT_EQ(popup(), "s") << "An offer that is sold out does not pop up.";
    state.LastSecondaryPopupShownTournamentNumber = 3;
    EXPECT_EQ(popup(), "");
}

}

}
