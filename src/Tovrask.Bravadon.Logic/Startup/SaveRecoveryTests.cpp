#include "Tovrask.Bravadon.Logic/Startup/SaveRecovery.h"

#include "Base/Json.h"
#include "Host/BuildSettings.h"
#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeHttp.h"
#include "Host/Testing/MemoryFiles.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Storage/StringEncoder.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

struct SaveRecoveryTest : testing::Test
{
    SaveRecoveryTest()
    {
        const auto settings = New<Host::BuildSettings>();
        settings->storageKey = "key";
        settings->storageVector = "vector";
        Host::BuildSettings::SetCurrent(settings);

        // The letter is near the start of the player, so the player's JSON is broken.
        wrongLetter[35] = wrongLetter[35] == 'A' ? 'B' : 'A';
    }

    // Returns a save with this player. The player is encoded.
    static std::string FileOf(const std::string& playerJson)
    {
        return R"({"PlayerUserDocument.Player1":")" +
               Tovrask::Storage::StringEncoder("key", "vector").Encode(playerJson) + "\"}";
    }

    // The game has version 2.0.0. The key lAppV contains the version that wrote the save.
    const std::string sound = FileOf(R"({"lAppV": "2.0.0", "filler": "long enough for several blocks"})");
    std::string wrongLetter = sound;
    const std::string damagedText = FileOf("{\"lAppV\": \"2.0.0\", \"filler\": \"\xF7\x9A\"}"); // not valid UTF-8
    const std::string incomplete = FileOf(R"({"lAppV": "2.0.0", "u": {}, "ts": [{}]})"); // a tournament without content
    const std::string otherFormat = FileOf(R"({"lAppV": "2.0.0", "a": "The army should be an object."})");
    const std::string newerFormat = FileOf(R"({"lAppV": "3.0.0", "a": "The army should be an object."})");
    const std::string withoutPlayer = R"({"hello":"world"})";

    struct Files
    {
        std::string save;
        std::string copy;
    };
    struct Outcome
    {
        SaveState state;
        std::string save; // the save after the recovery; empty if there is none
        size_t setAside;  // the number of damaged files that were renamed, so that they are not overwritten
    };
    static void ExpectRecovery(const char* name, const Files& files, const Outcome& expected)
    {
        SCOPED_TRACE(name);
        Host::Platform platform(
            std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::Testing::FakeHttp>(), nullptr);
        platform.files->Write("Preferences/PlayerPrefs.json", files.save);
        platform.files->Write("Preferences/PlayerPrefs.copy.json", files.copy);

        EXPECT_EQ(RecoverSavedPlayer("2.0.0", /*catalogs=*/{}), expected.state);
        EXPECT_EQ(RecoverSavedPlayer("2.0.0", /*catalogs=*/{}), expected.state)
            << "A second try must have the same result.";
        const auto& texts = platform.preferences.Open("PlayerPrefs").All();
        EXPECT_EQ(texts.empty() ? "" : WriteJson(texts), expected.save);

        const std::vector<std::string> names = platform.files->List("Preferences");
        const auto isSetAside = [](const std::string& file) { return file.ends_with(".damaged"); };
        EXPECT_EQ(std::ranges::count_if(names, isSetAside), expected.setAside);
        EXPECT_EQ(names.size() - expected.setAside, expected.save.empty() ? 0 : 2)
            << "The save and its copy exist, or neither.";
    }
};

TEST_F(SaveRecoveryTest, ASoundCopyReplacesAWorseSave)
{
    const std::pair<const char*, std::string> saves[] = {
        {"one wrong letter", wrongLetter},
        {"a player that this version cannot read", otherFormat},
        {"a damaged text", damagedText},
        {"an incomplete tournament", incomplete},
        {"a file without a player", withoutPlayer},
        {"a file that contains only null", "null"},
    };
    for (const auto& [name, save] : saves)
        ExpectRecovery(name, {.save = save, .copy = sound}, {.state = SaveState::Sound, .save = sound, .setAside = 1});
}

// Only a complete copy without damaged texts replaces a save that contains a player. A damaged text does not change the
// state of a save, because the rest of the player can still be read.
TEST_F(SaveRecoveryTest, ASaveStaysIfItsCopyIsNotBetter)
{
    const std::tuple<const char*, Files, SaveState> cases[] = {
        {"a sound save needs no copy", {.save = sound, .copy = ""}, SaveState::Sound},
        {"a copy of an older version", {.save = newerFormat, .copy = sound}, SaveState::OfNewerVersion},
        {"a damaged text in both files", {.save = damagedText, .copy = damagedText}, SaveState::Sound},
        {"an incomplete tournament in both files", {.save = incomplete, .copy = incomplete}, SaveState::Incomplete},
        {"a copy with a damaged text", {.save = incomplete, .copy = damagedText}, SaveState::Incomplete},
    };
    for (const auto& [name, files, state] : cases)
        ExpectRecovery(name, files, {.state = state, .save = files.save, .setAside = 0});
}

TEST_F(SaveRecoveryTest, IfNoPlayerIsLeftDamagedFilesAreSetAside)
{
    const std::pair<const char*, Files> cases[] = {
        {"both files are empty", {.save = "", .copy = ""}},
        {"a wrong letter in both files", {.save = wrongLetter, .copy = wrongLetter}},
        {"a file without a player, and a damaged copy", {.save = withoutPlayer, .copy = wrongLetter}},
    };
    for (const auto& [name, files] : cases)
        ExpectRecovery(name, files, {.state = SaveState::Lost, .save = "", .setAside = 2});
}

TEST_F(SaveRecoveryTest, AFileWithoutAPlayerIsNotDamaged)
{
    ExpectRecovery("only settings were saved so far", {.save = withoutPlayer, .copy = withoutPlayer},
        {.state = SaveState::None, .save = withoutPlayer, .setAside = 0});
}

}
