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

TEST(Documents, ComeBackFromThisDeviceAsTheyWere) { ExpectRoundTrip(PlayerUserDocument::recordTable, LocalDocuments); }

TEST(Documents, ComeBackFromTheBackendWithoutWhatIsLocal)
{
    const auto document = New<PlayerUserDocument>();
    FillMembers(*document);
    const std::string text = WriteJson(document, BackendDocuments);
    const auto restored = ReadJson<PlayerUserDocument>(text, BackendDocuments);

    EXPECT_EQ(WriteJson(restored, BackendDocuments), text);
    EXPECT_EQ(restored->Maintenance, nullptr);
    EXPECT_EQ(restored->Settings->Quality, nullptr);
    EXPECT_TRUE(restored->Settings->MusicEnabled);

    // The backend's format ignores LOCAL members, even if the text contains them.
    const std::string local = WriteJson(document, LocalDocuments);
    EXPECT_EQ(ReadJson<PlayerUserDocument>(local, BackendDocuments)->Maintenance, nullptr);
}

TEST(Documents, NameTheirClassesFirst)
{
    auto document = New<PlayerUserDocument>();
    document->DailyDeals = {New<ChestDailyDealDocument>(), New<ChampionDailyDealDocument>()};
    const std::string text = WriteJson(document, LocalDocuments);
    const char* chest = R"("dDs":[{"$type":"Tovrask.Bravadon.Storage.Data.ChestDailyDealDocument, )"
                        R"(Tovrask.Bravadon.Storage",)";
    EXPECT_NE(text.find(chest), std::string::npos) << text;
    EXPECT_TRUE(As<ChampionDailyDealDocument>(ReadLocal(text)->DailyDeals[1]));

    const std::pair<const char*, const char*> refused[] = {
        {"an abstract class", R"({"dDs": [{"p": true}]})"},
        {"a class of another family",
            R"({"dDs": [{"$type": "Tovrask.Bravadon.Storage.Data.RankDocument, Tovrask.Bravadon.Storage"}]})"},
        {"any other name", R"({"dDs": [{"$type": "System.IO.File, System"}]})"},
    };
    for (const auto& [reason, wrong] : refused)
        EXPECT_THROW(ReadLocal(wrong), JsonException) << reason;
}

// Names and formats of these members must not change, because other versions of the game read the same documents.
TEST(Documents, KeepTheirForm)
{
    auto document = New<PlayerUserDocument>();
    document->SelectedSpeedupFactor = Data::SpeedupOptionData::Speedup2;
    document->LastDailyRewardResetTime = DateTime(2021, 1, 1, DateTimeKind::Utc);
    const std::string local = WriteJson(document, LocalDocuments);
    for (const char* part :
        {R"("u":null)", R"("sSF":2)", R"("bHHS":0)", R"("lDRRT":1609459200000)", R"("tS":0)", R"("nWRT":null)"})
        EXPECT_NE(local.find(part), std::string::npos) << part;

    const std::string backend = WriteJson(document, BackendDocuments);
    for (const char* part :
        {R"("iBSUA":false)", R"("sSF":"speedup2")", R"("lDRRT":1609459200000)", R"("tT":"classic")"})
        EXPECT_NE(backend.find(part), std::string::npos) << part;
    for (const char* part : {"null", R"("bHHS")"})
        EXPECT_EQ(backend.find(part), std::string::npos) << part;
}

// Saving and loading copy members by name. So members with the same name must be of the same kind in a document and in
// the player's data, for example numbers or lists.
TEST(Documents, FitThePlayersRecords)
{
    const auto document = New<PlayerUserDocument>();
    FillMembers(*document);
    Data::PlayerUserData player;
    CopyMembers(*document, player);
    EXPECT_TRUE(As<Data::PlayBattleGameTaskData>(player.Quests->DailyQuests[4]));

    PlayerUserDocument saved;
    CopyMembers(player, saved);
    EXPECT_TRUE(AreEqual(saved.Quests.Get(), document->Quests.Get()));
    EXPECT_TRUE(AreEqual(saved.Statistics.Get(), document->Statistics.Get()));
}

}
