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

    // The text contains the names of members. The short keys of real documents would be hard to read.
    Ref<PlayerUserData> Load(const char* json, const Ref<PlayerUserData>& defaults = New<PlayerUserData>())
    {
        JsonFormat format = Storage::LocalDocuments;
        format.memberNames = true;
        format.refuseUnknown = true;
        const auto document = ReadJson<Storage::PlayerUserDocument>(json, format);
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

TEST_F(DocumentMapperTest, EverythingIsSavedAndLoaded)
{
    const auto player = New<PlayerUserData>();
    FillMembers(*player);
    // Loading would change values that are impossible in the game, so they are replaced here. A quest counts only up to
    // its amount, and the opponents of a tournament are in its list.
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
    EXPECT_EQ(loaded->Tournaments[0]->CurrentOpponent, loaded->Tournaments[0]->Opponents[1])
        << "This must be the same object, not a copy.";
}

// Documents contain only the ids of catalog entries.
TEST_F(DocumentMapperTest, DailyDealsFindTheirCatalogEntries)
{
    const auto championDeal = New<ChampionDailyDealData>();
    championDeal->Champion = &catalogs.knight;
    championDeal->Price = New<CurrencyData>(&catalogs.coins, 5);
    championDeal->Reward = New<CurrencyData>(&catalogs.knightCards, 7);
    const auto loaded = SaveAndLoad<Storage::ChampionDailyDealDocument>(championDeal);
    EXPECT_TRUE(AreEqual(loaded.Get(), championDeal.Get()));

    const auto chestDeal = New<ChestDailyDealData>();
    chestDeal->Chest = &catalogs.chest;
    EXPECT_EQ(SaveAndLoad<Storage::ChestDailyDealDocument>(chestDeal)->Chest, &catalogs.chest);
}

TEST_F(DocumentMapperTest, BattlePassRewardsFindTheirCatalogEntries)
{
    const auto hero = New<HeroBattlePassRewardData>();
    hero->Hero = &catalogs.king;
    hero->Currency = New<CurrencyData>(&catalogs.kingCards, 3);
    const auto chest = New<ChestBattlePassRewardData>();
    chest->Chest = &catalogs.chest;
    chest->ChestAmount = 2;
    const auto pass = New<BattlePassData>();
    pass->FreeRewards = {hero, chest};
    EXPECT_TRUE(AreEqual(SaveAndLoad<Storage::BattlePassDocument>(pass).Get(), pass.Get()));
}

TEST_F(DocumentMapperTest, RewardTrackItemsFindTheirCatalogEntries)
{
    const auto hero = New<RewardTrackHeroItemData>();
    hero->CatalogEntry = &catalogs.king;
    const auto champion = New<RewardTrackChampionItemData>();
    champion->CatalogEntry = &catalogs.knight;
    const auto chest = New<RewardTrackChestItemData>();
    chest->CatalogEntry = &catalogs.chest;
    const auto currency = New<RewardTrackCurrencyItemData>();
    currency->CatalogEntry = &catalogs.coins;
    const auto track = New<RewardTrackData>();
    track->RewardTrackItems = {hero, champion, chest, currency};
    EXPECT_TRUE(AreEqual(SaveAndLoad<Storage::RewardTrackDocument>(track).Get(), track.Get()));
}

TEST_F(DocumentMapperTest, DealsMayHaveNoHero)
{
    const auto player = Load(R"({"User": {}, "DailyDeals": [
        {"$type": "HeroDailyDealDocument", "Reward": {"Id": "RemovedHeroCards", "Amount": 2}, "Purchased": true},
        {"$type": "HeroDailyDealDocument", "Reward": {"Id": "Coins", "Amount": 2}}]})");
    EXPECT_TRUE(player->DailyDeals[0]->Purchased);
    EXPECT_EQ(As<HeroDailyDealData>(player->DailyDeals[0])->Hero, nullptr) << "This hero is no longer in the game.";
    EXPECT_EQ(As<HeroDailyDealData>(player->DailyDeals[1])->Hero, nullptr) << "Coins are no cards of a hero.";
    EXPECT_EQ(ToPlayerUserDocument(*player)->DailyDeals.size(), 2u) << "Both deals can be saved again.";
}

TEST_F(DocumentMapperTest, WithoutASaveThePlayerIsNew)
{
    const auto newPlayer = New<PlayerUserData>();
    EXPECT_EQ(Load(R"({"LastNewRecruitSeen": 4})", newPlayer), newPlayer) << "The document has no user.";
    EXPECT_EQ(ToPlayerUserData(/*document=*/nullptr, catalogs, newPlayer), newPlayer);
    EXPECT_THROW(ToPlayerUserData(/*document=*/nullptr, catalogs, /*defaults=*/nullptr), ArgumentNullException)
        << "There is neither a save nor a new player.";
}

TEST_F(DocumentMapperTest, MissingValuesComeFromANewPlayer)
{
    const auto newPlayer = New<PlayerUserData>();
    newPlayer->UnlockedUnlockablesIdList = {"army-size-3"};
    newPlayer->Army = New<ArmyData>();
    newPlayer->Army->Champions = {New<PlacedChampionData>()};
    newPlayer->League = New<LeagueData>();
    newPlayer->League->ActiveLeagueId = "first";

    const auto player = Load(R"({"User": {"Name": "Ann"}, "LastNewRecruitSeen": 4,
        "Army": {"HasToShowArmyIncreaseSize": true}, "LeagueDocument": {"LeagueEndPrestigePoints": 5}})",
        newPlayer);
    // These values were saved.
    EXPECT_EQ(player->LastNewRecruitSeen, 4);
    EXPECT_TRUE(player->Army->HasToShowArmyIncreaseSize);

    // These values are missing in the save.
    EXPECT_EQ(player->UnlockedUnlockablesIdList.size(), 1u);
    EXPECT_EQ(player->League->ActiveLeagueId, "first");
    ASSERT_EQ(player->Army->Champions.size(), 1u);
    EXPECT_NE(player->Army->Champions[0], newPlayer->Army->Champions[0]) << "The champion must be a copy.";
}

TEST_F(DocumentMapperTest, AMissingOnboardingStartsEmpty)
{
    const auto newPlayer = New<PlayerUserData>();
    newPlayer->Onboarding = New<OnboardingData>();
    newPlayer->Onboarding->PrologueStage = 3;
    EXPECT_EQ(Load(R"({"User": {}})", newPlayer)->Onboarding->PrologueStage, 0)
        << "Other missing values come from the new player.";
}

TEST_F(DocumentMapperTest, LimitsNumbersToTheirRange)
{
    const auto player = Load(R"({"User": {},
        "Currencies": {"Coins": {"Balance": 9999999999, "CumulativeDebit": -9999999999}},
        "Army": {"Champions": [
            {"Id": "strong", "Level": 70, "Position": {"X": 1, "Y": 1}},
            {"Id": "weak", "Level": -1, "Position": {"X": 2, "Y": 1}}]},
        "Quests": {"DailyQuests": [
            {"$type": "OpenChestGameTaskDocument", "Amount": 5, "Count": 9},
            {"$type": "OpenChestGameTaskDocument", "Amount": 5, "Count": -2}]}})");
    EXPECT_EQ(player->Currencies.At("Coins")->Balance, INT32_MAX);
    EXPECT_EQ(player->Currencies.At("Coins")->CumulativeDebit, INT32_MIN);
    EXPECT_EQ(player->Army->Champions[0]->Level, 50) << "This is the highest level of a champion.";
    EXPECT_EQ(player->Army->Champions[1]->Level, 1);
    EXPECT_EQ(player->Quests->DailyQuests[0]->Count, 5) << "A quest counts up to its amount.";
    EXPECT_EQ(player->Quests->DailyQuests[1]->Count, 0);
}

TEST_F(DocumentMapperTest, QuestNotificationsStayPending)
{
    const auto player = Load(R"({"User": {}, "Quests": {"DailyQuests": [
        {"$type": "OpenChestGameTaskDocument", "NotificationPending": true},
        {"$type": "OpenChestGameTaskDocument"}]}})");
    EXPECT_TRUE(player->Quests->DailyQuests[0]->NotificationPending);
    EXPECT_FALSE(player->Quests->DailyQuests[1]->NotificationPending);
}

TEST_F(DocumentMapperTest, ReplacesUnknownEnumerationValues)
{
    const auto player = Load(R"({"User": {}, "SelectedSpeedupFactor": 99,
        "Settings": {"Quality": {"QualitySettingsType": 99, "UiAntiAliasingEnabled": true}},
        "SpecialOffers": {"LastSecondaryPopupOfferTypeShown": 99},
        "Tournaments": [{"Parameters": {}, "State": 99, "Step": 99}],
        "Quests": {"DailyQuests": [
            {"$type": "UpgradeCharacterGameTaskDocument", "UpgradeCharacterTypeCondition": 99}]}})");
    EXPECT_EQ(player->SelectedSpeedupFactor, SpeedupOptionData::None);
    EXPECT_EQ(player->Settings->Quality->QualitySettingsType, QualitySettingsType::Medium);
    EXPECT_TRUE(player->Settings->Quality->UiAntiAliasingEnabled) << "The other settings do not change.";
    EXPECT_FALSE(player->SpecialOffers->LastSecondaryPopupOfferTypeShown);
    EXPECT_EQ(player->Tournaments[0]->State, TournamentState::Active);
    EXPECT_EQ(player->Tournaments[0]->Step, TournamentStep::PreBattle);
    const auto quest = As<UpgradeCharacterGameTaskData>(player->Quests->DailyQuests[0]);
    EXPECT_EQ(quest->UpgradeCharacterTypeCondition, Config::UpgradeCharacterType::Any);
}

TEST_F(DocumentMapperTest, KeepsOneChampionOnEachTile)
{
    const auto player = Load(R"({"User": {}, "Army": {"Champions": [
        {"Id": "first", "Position": {"X": 2, "Y": 3}},
        {"Id": "elsewhere", "Position": {"X": 4, "Y": 1}},
        {"Id": "onTakenTile", "Position": {"X": 2, "Y": 3}},
        null]}})");
    ASSERT_EQ(player->Army->Champions.size(), 2u);
    EXPECT_EQ(player->Army->Champions[0]->Id, "first");
    EXPECT_EQ(player->Army->Champions[1]->Id, "elsewhere");
}

TEST_F(DocumentMapperTest, MissingAdjustmentsGetTheirDefaults)
{
    const auto player =
        Load(R"({"User": {}, "Army": {"Champions": [{"Id": "knight", "Position": {"X": 2, "Y": 3}}]}})");
    EXPECT_TRUE(player->Army->Champions[0]->StatisticAdjustments);
}

TEST_F(DocumentMapperTest, TournamentsFindTheirOpponentsById)
{
    const auto player = Load(R"({"User": {}, "Tournaments": [
        {"Parameters": {}, "CurrentOpponentId": "bob", "PreviousOpponentId": "missing",
            "Opponents": [{"Id": "ann"}, {"Id": "bob"}, {"Id": "bob", "PowerLevel": 1}]}]})");
    const TournamentData& tournament = *player->Tournaments[0];
    EXPECT_EQ(tournament.CurrentOpponent, tournament.Opponents[1]) << "The first match counts.";
    EXPECT_EQ(tournament.PreviousOpponent, nullptr);
}

TEST_F(DocumentMapperTest, StatisticsOfOldTournamentsComeFirst)
{
    // The keys are the numbers of the tournaments.
    const auto player = Load(R"({"User": {}, "Matchmaking": {"MatchmakingTournamentStatistics": {
        "classic": {"TournamentStatistics": {
            "30": {"NumberOfWins": 3}, "10": {"NumberOfWins": 1}, "20": {"NumberOfWins": 2}}}}}})");
    std::vector<std::pair<int, int>> winsByTournament;
    for (const auto [number, result] :
        player->Matchmaking->MatchmakingTournamentStatistics.At("classic")->TournamentStatistics)
        winsByTournament.emplace_back(number, result->NumberOfWins);
    EXPECT_EQ(winsByTournament, (std::vector<std::pair<int, int>>{{10, 1}, {20, 2}, {30, 3}}));
}

TEST_F(DocumentMapperTest, RemovesNullDialogs)
{
    const auto player = Load(R"({"User": {}, "SpeechDialogQueue": [{"StateId": "home"}, null, {"StateId": "shop"}]})");
    EXPECT_EQ(player->SpeechDialogQueue.size(), 2u);
}

TEST_F(DocumentMapperTest, RejectsDocumentsWithMissingParts)
{
    const std::pair<const char*, const char*> cases[] = {
        {"a tournament without parameters", R"({"User": {}, "Tournaments": [{}]})"},
        {"a missing battle", R"({"User": {}, "Tournaments": [{"Parameters": {}, "Battles": [null]}]})"},
        {"a battle without an army",
            R"({"User": {}, "Tournaments": [{"Parameters": {}, "Opponents": [{"Battles": [{}]}]}]})"},
        {"an event without tournament parameters", R"({"User": {}, "Events": {"Events": [{}]}})"},
    };
    for (const auto& [name, json] : cases)
        EXPECT_THROW(Load(json), ArgumentException) << name;
}

}
