#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"

#include "Base/FillMembers.h"
#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

#include <gtest/gtest.h>

#include <regex>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

class DocumentMapperTest : public testing::Test
{
protected:
    const Testing::TestCatalogs catalogs;

    Ref<PlayerUserData> Load(const char* json, const Ref<PlayerUserData>& defaults = New<PlayerUserData>())
    {
        const auto document = ReadJson<Storage::PlayerUserDocument>(json, Storage::LocalDocuments);
        return ToPlayerUserData(document.Get(), catalogs, defaults);
    }

    template<class Document, class Data>
    Ref<Data> SaveAndLoad(const Ref<Data>& data)
    {
        return ToData<Data>(ToDocument<Document>(data.Get()).Get(), catalogs);
    }
};

// Leaves out members that are not saved. Also leaves out the levels of champions, because here they are higher than the
// game allows.
std::string TextOf(const Ref<PlayerUserData>& player)
{
    const std::regex notStored(R"-("(MaxHealth|AmountToShow)":[^,}]+|"Level":\d+(?=,"StatisticAdjustments"))-");
    return std::regex_replace(WriteJson(player), notStored, "");
}

// Returns an empty text if the two texts are equal.
std::string FirstDifference(const std::string& text, const std::string& expected)
{
    const size_t position = std::ranges::mismatch(text, expected).in1 - text.begin();
    return text == expected ? "" : text.substr(std::max<size_t>(position, 100) - 100, 200);
}

}

TEST_F(DocumentMapperTest, EverythingThatThePlayerHasComesBack)
{
    const auto player = New<PlayerUserData>();
    FillMembers(*player);
    for (const auto& quests : {player->Quests->DailyQuests, player->Quests->WeeklyQuests, player->Quests->GuildQuests})
        for (const auto& task : quests)
            task->Count = task->Amount - 1;
    for (const auto& tournament : player->Tournaments)
    {
        tournament->CurrentOpponent = tournament->Opponents[1];
        tournament->PreviousOpponent = tournament->Opponents[0];
    }

    const auto document = ToPlayerUserDocument(*player);
    const auto loaded = ToPlayerUserData(document.Get(), catalogs, New<PlayerUserData>());
    EXPECT_EQ(FirstDifference(TextOf(loaded), TextOf(player)), "")
        << "This value is not saved. Add it to its document: see \"The saved player\" in docs/tools.md.";
    EXPECT_EQ(loaded->Tournaments[0]->CurrentOpponent, loaded->Tournaments[0]->Opponents[1]);
}

TEST_F(DocumentMapperTest, FindsWhatIsSoldAndWonInTheCatalogs)
{
    const auto price = New<CurrencyData>(&catalogs.coins, 5);
    const auto deal = New<ChampionDailyDealData>();
    deal->Champion = &catalogs.knight;
    deal->Price = price;
    deal->Reward = New<CurrencyData>(&catalogs.knightCards, 7);
    const auto loadedDeal = SaveAndLoad<Storage::ChampionDailyDealDocument>(deal);
    EXPECT_TRUE(AreEqual(loadedDeal.Get(), deal.Get()));

    const auto chestDeal = New<ChestDailyDealData>();
    chestDeal->Chest = &catalogs.chest;
    EXPECT_EQ(SaveAndLoad<Storage::ChestDailyDealDocument>(chestDeal)->Chest, &catalogs.chest);

    const auto pass = New<BattlePassData>();
    const auto hero = New<HeroBattlePassRewardData>();
    hero->Hero = &catalogs.king;
    hero->Currency = New<CurrencyData>(&catalogs.kingCards, 3);
    const auto chest = New<ChestBattlePassRewardData>();
    chest->Chest = &catalogs.chest;
    chest->ChestAmount = 2;
    pass->FreeRewards = {hero, chest};
    EXPECT_TRUE(AreEqual(SaveAndLoad<Storage::BattlePassDocument>(pass).Get(), pass.Get()));

    const auto track = New<RewardTrackData>();
    track->RewardTrackItems = {New<RewardTrackHeroItemData>(), New<RewardTrackChampionItemData>(),
        New<RewardTrackChestItemData>(), New<RewardTrackCurrencyItemData>()};
    const Config::CatalogEntry* entries[] = {&catalogs.king, &catalogs.knight, &catalogs.chest, &catalogs.coins};
    for (size_t i = 0; i < std::size(entries); i++)
        track->RewardTrackItems[i]->CatalogEntry = entries[i];
    EXPECT_TRUE(AreEqual(SaveAndLoad<Storage::RewardTrackDocument>(track).Get(), track.Get()));

    // The player must load even if the catalogs no longer have some entries.
    const auto old = Load(R"({"u": {}, "dDs": [
        {"$type": "Tovrask.Bravadon.Storage.Data.HeroDailyDealDocument, Tovrask.Bravadon.Storage",
            "p": true, "r": {"id": "Gone", "a": 2}},
        {"$type": "Tovrask.Bravadon.Storage.Data.HeroDailyDealDocument, Tovrask.Bravadon.Storage",
            "r": {"id": "Coins", "a": 2}}]})");
    EXPECT_TRUE(old->DailyDeals[0]->Purchased);
    EXPECT_EQ(As<HeroDailyDealData>(old->DailyDeals[0])->Hero, nullptr);
    EXPECT_EQ(As<HeroDailyDealData>(old->DailyDeals[1])->Hero, nullptr);
    EXPECT_EQ(ToPlayerUserDocument(*old)->DailyDeals.size(), 2u);
}

TEST_F(DocumentMapperTest, TakesWhatIsMissingFromANewPlayer)
{
    const auto defaults = New<PlayerUserData>();
    defaults->UnlockedUnlockablesIdList = {"army-size-3"};
    defaults->Army = New<ArmyData>();
    defaults->Army->Champions = {New<PlacedChampionData>()};
    defaults->Onboarding = New<OnboardingData>();
    defaults->Onboarding->PrologueStage = 3;
    defaults->League = New<LeagueData>();
    defaults->League->ActiveLeagueId = "first";

    EXPECT_EQ(Load(R"({"lNRS": 4})", defaults), defaults) << "The document contains no saved player.";
    EXPECT_EQ(ToPlayerUserData(nullptr, catalogs, defaults), defaults);
    EXPECT_THROW(ToPlayerUserData(nullptr, catalogs, nullptr), ArgumentNullException);

    const auto player = Load(R"({"u": {"n": "Ann"}, "lNRS": 4, "a": {"hTSAIs": true}, "lD": {"lEPP": 5}})", defaults);
    EXPECT_EQ(player->LastNewRecruitSeen, 4);
    EXPECT_EQ(player->UnlockedUnlockablesIdList.size(), 1u);
    EXPECT_TRUE(player->Army->HasToShowArmyIncreaseSize);
    EXPECT_EQ(player->Army->Champions.size(), 1u);
    EXPECT_NE(player->Army->Champions[0], defaults->Army->Champions[0]);
    EXPECT_EQ(player->Onboarding->PrologueStage, 0);
    EXPECT_EQ(player->League->ActiveLeagueId, "first");
}

TEST_F(DocumentMapperTest, MendsWhatTheGameCouldNotBear)
{
    const auto player = Load(R"({"u": {}, "c": {"Coins": {"b": 4294967301, "cC": 4294967301, "cD": -4294967301}},
        "a": {"cs": [{"id": "a", "l": 70, "p": {"x": 2, "y": 3}}, {"id": "b", "l": -1, "p": {"x": 4, "y": 1}},
                     {"id": "c", "l": 7, "p": {"x": 2, "y": 3}}, null]},
        "sSF": 3, "s": {"qSD": {"uAAE": true, "qST": 7}}, "sOs": {"lSPOTS": 9},
        "ts": [{"ps": {}, "s": 2, "tS": 7, "cOId": "2", "pOId": "x", "os": [{"id": "1"}, {"id": "2"}, {"id": "2", "pL": 1}]}],
        "qs": {"dQs": [
            {"$type": "Tovrask.Bravadon.Storage.Data.UpgradeCharacterGameTaskDocument, Tovrask.Bravadon.Storage",
                "a": 5, "c": 9, "uc": 7},
            {"$type": "Tovrask.Bravadon.Storage.Data.OpenChestGameTaskDocument, Tovrask.Bravadon.Storage",
                "a": 5, "c": -2, "nPe": true}]},
        "m": {"mTSs": {"classic": {"tSs": {"3": {"tP": 3}, "1": {"tP": 1}, "2": {"tP": 2}}}}},
        "sDQ": [{"sId": "1"}, null, {"sId": "2"}]})");

    EXPECT_EQ(player->Currencies.At("Coins")->Balance, INT32_MAX);
    EXPECT_EQ(player->Currencies.At("Coins")->CumulativeDebit, INT32_MIN);

    ASSERT_EQ(player->Army->Champions.size(), 2u);
    EXPECT_EQ(player->Army->Champions[0]->Level, 50);
    EXPECT_EQ(player->Army->Champions[1]->Level, 1);
    EXPECT_TRUE(player->Army->Champions[1]->StatisticAdjustments);

    EXPECT_EQ(player->SelectedSpeedupFactor, SpeedupOptionData::None);
    EXPECT_EQ(player->Settings->Quality->QualitySettingsType, QualitySettingsType::Medium);
    EXPECT_TRUE(player->Settings->Quality->UiAntiAliasingEnabled);
    EXPECT_FALSE(player->SpecialOffers->LastSecondaryPopupOfferTypeShown);

    const TournamentData& tournament = *player->Tournaments[0];
    EXPECT_EQ(tournament.State, TournamentState::Active);
    EXPECT_EQ(tournament.Step, TournamentStep::PreBattle);
    EXPECT_EQ(tournament.CurrentOpponent, tournament.Opponents[1]);
    EXPECT_EQ(tournament.PreviousOpponent, nullptr);

    const auto& quests = player->Quests->DailyQuests;
    EXPECT_EQ(quests[0]->Count, 5);
    EXPECT_FALSE(quests[0]->NotificationPending);
    EXPECT_EQ(ToDocument<Storage::UpgradeCharacterGameTaskDocument>(quests[0].Get())->UpgradeCharacterTypeCondition,
        Config::UpgradeCharacterType::Any);
    EXPECT_EQ(quests[1]->Count, 0);
    EXPECT_TRUE(quests[1]->NotificationPending);

    std::string order;
    for (const auto [number, result] :
        player->Matchmaking->MatchmakingTournamentStatistics.At("classic")->TournamentStatistics)
        order += std::to_string(number) + std::to_string(result->TournamentPlacement) + " ";
    EXPECT_EQ(order, "11 22 33 ");
    EXPECT_EQ(player->SpeechDialogQueue.size(), 2u);
}

TEST_F(DocumentMapperTest, RefusesWhatCannotBeMended)
{
    for (const char* json : {
             R"({"u": {}, "ts": [{}]})",
             R"({"u": {}, "ts": [{"ps": {}, "bs": [null]}]})",
             R"({"u": {}, "ts": [{"ps": {}, "os": [{"bs": [{}]}]}]})",
             R"({"u": {}, "es": {"aEs": [{}]}})",
         })
        EXPECT_THROW(Load(json), ArgumentException) << json;
}

}
