#include "Base/FillMembers.h"
#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Storage
{

namespace
{

Ref<PlayerUserDocument> ReadLocal(std::string_view text) { return ReadJson<PlayerUserDocument>(text, LocalDocuments); }

}

TEST(Documents, LocalFormatKeepsAllMembers) { ExpectRoundTrip(PlayerUserDocument::recordTable, LocalDocuments); }

TEST(Documents, BackendFormatLeavesOutLocalMembers)
{
    const auto document = New<PlayerUserDocument>();
    FillMembers(*document);
    const std::string text = WriteJson(document, BackendDocuments);
    const auto restored = ReadJson<PlayerUserDocument>(text, BackendDocuments);

    EXPECT_EQ(WriteJson(restored, BackendDocuments), text);
    EXPECT_EQ(restored->Maintenance, nullptr) << "This member is declared as LOCAL.";
    EXPECT_EQ(restored->Settings->Quality, nullptr) << "This member is declared as LOCAL.";
    EXPECT_TRUE(restored->Settings->MusicEnabled) << "Other members are kept.";

    const std::string local = WriteJson(document, LocalDocuments);
    EXPECT_EQ(ReadJson<PlayerUserDocument>(local, BackendDocuments)->Maintenance, nullptr)
        << "Local members are ignored, even if the text contains them.";
}

TEST(Documents, ElementsOfSeveralClassesStartWithTheirClass)
{
    auto document = New<PlayerUserDocument>();
    document->DailyDeals = {New<ChestDailyDealDocument>(), New<ChampionDailyDealDocument>()};
    const std::string text = WriteJson(document, LocalDocuments);
    const char* chest = R"("dDs":[{"$type":"Tovrask.Bravadon.Storage.Data.ChestDailyDealDocument, )"
                        R"(Tovrask.Bravadon.Storage",)";
    EXPECT_NE(text.find(chest), std::string::npos) << text;
    EXPECT_TRUE(As<ChampionDailyDealDocument>(ReadLocal(text)->DailyDeals[1]));
}

TEST(Documents, RejectWrongClassesOfDailyDeals)
{
    const std::pair<const char*, const char*> cases[] = {
        {"no class, and the default class is abstract", R"({"dDs": [{"p": true}]})"},
        {"a class of another family",
            R"({"dDs": [{"$type": "Tovrask.Bravadon.Storage.Data.RankDocument, Tovrask.Bravadon.Storage"}]})"},
        {"any other name", R"({"dDs": [{"$type": "System.IO.File, System"}]})"},
    };
    for (const auto& [reason, text] : cases)
        EXPECT_THROW(ReadLocal(text), JsonException) << reason;
}

// Other versions of the game read the same documents.
TEST(Documents, EachKindOfValueKeepsItsFormat)
{
    auto document = New<PlayerUserDocument>();
    document->SelectedSpeedupFactor = Data::SpeedupOptionData::Speedup2;
    document->LastDailyRewardResetTime = DateTime(2021, 1, 1, DateTimeKind::Utc);

    const std::pair<const char*, const char*> localParts[] = {
        {"an object", R"("u":null)"},
        {"a number", R"("tS":0)"},
        {"a number that only this device stores", R"("bHHS":0)"},
        {"an enumeration as a number", R"("sSF":2)"},
        {"a date in milliseconds since 1970", R"("lDRRT":1609459200000)"},
        {"a missing date", R"("nWRT":null)"},
    };
    const std::string local = WriteJson(document, LocalDocuments);
    for (const auto& [name, part] : localParts)
        EXPECT_NE(local.find(part), std::string::npos) << name;

    const std::pair<const char*, const char*> backendParts[] = {
        {"a flag", R"("iBSUA":false)"},
        {"an enumeration as a text", R"("sSF":"speedup2")"},
        {"an enumeration with its default value", R"("tT":"classic")"},
        {"a date in milliseconds since 1970", R"("lDRRT":1609459200000)"},
    };
    const std::string backend = WriteJson(document, BackendDocuments);
    for (const auto& [name, part] : backendParts)
        EXPECT_NE(backend.find(part), std::string::npos) << name;
    EXPECT_EQ(backend.find("null"), std::string::npos) << "Missing values are left out.";
    EXPECT_EQ(backend.find(R"("bHHS")"), std::string::npos) << "Only this device stores this number.";
}

// Saving and loading copy members by name. CopyMembers throws if a member is of another kind in the document than in
// the player's data, for example a list instead of a number.
TEST(Documents, MembersHaveTheSameKindsInThePlayersData)
{
    const auto document = New<PlayerUserDocument>();
    FillMembers(*document);
    constexpr int playBattle = 4; // FillMembers creates one task of each class. This is the place of PlayBattle.
    ASSERT_TRUE(As<PlayBattleGameTaskDocument>(document->Quests->DailyQuests[playBattle]));

    Data::PlayerUserData player;
    CopyMembers(*document, player);
    EXPECT_TRUE(As<Data::PlayBattleGameTaskData>(player.Quests->DailyQuests[playBattle]));

    PlayerUserDocument saved;
    CopyMembers(player, saved);
    // These two records are examples with derived classes and with maps. The whole documents differ, because some
    // members need the rules of DocumentMapper. DocumentMapperTests compares the whole player.
    EXPECT_TRUE(AreEqual(saved.Quests.Get(), document->Quests.Get()));
    EXPECT_TRUE(AreEqual(saved.Statistics.Get(), document->Statistics.Get()));
}

}
