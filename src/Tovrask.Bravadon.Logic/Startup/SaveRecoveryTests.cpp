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
    }

    // Returns a save with this player. The player is encoded.
    static std::string FileOf(const std::string& playerJson)
    {
        return R"({"PlayerUserDocument.Player1":")" +
               Tovrask::Storage::StringEncoder("key", "vector").Encode(playerJson) + "\"}";
    }
};

TEST_F(SaveRecoveryTest, UsesTheCopyOnlyIfItIsBetter)
{
    // The game has version 2.0.0. The key lAppV contains the version that wrote the save.
    const std::string sound = FileOf(R"({"lAppV": "2.0.0", "filler": "long enough for several blocks"})");
    std::string wrongLetter = sound;
    wrongLetter[35] = wrongLetter[35] == 'A' ? 'B' : 'A'; // near the start of the player, so that its JSON is broken
    const std::string damagedText = FileOf("{\"lAppV\": \"2.0.0\", \"filler\": \"\xF7\x9A\"}"); // not valid UTF-8
    const std::string incomplete = FileOf(R"({"lAppV": "2.0.0", "u": {}, "ts": [{}]})"); // a tournament without content
    const std::string otherFormat = FileOf(R"({"lAppV": "2.0.0", "a": "The army should be an object."})");
    const std::string newerFormat = FileOf(R"({"lAppV": "3.0.0", "a": "The army should be an object."})");
    const std::string withoutPlayer = R"({"hello":"world"})";

    using enum SaveState;
    const struct
    {
        const char* name;
        std::string save, copy;
        SaveState state;
        std::string used;    // the save after the recovery
        size_t damagedFiles; // files that were renamed, so that they are not overwritten
    } cases[] = {
        // The copy replaces a worse save.
        {"one wrong letter", wrongLetter, sound, Sound, sound, 1},
        {"a player that this version cannot read", otherFormat, sound, Sound, sound, 1},
        {"a damaged text", damagedText, sound, Sound, sound, 1},
        {"an incomplete tournament", incomplete, sound, Sound, sound, 1},
        {"a file without a player", withoutPlayer, sound, Sound, sound, 1},
        {"a file that contains only null", "null", sound, Sound, sound, 1},

        // The copy is not better, so the save stays.
        {"a sound save needs no copy", sound, "", Sound, sound, 0},
        {"an older copy does not replace a newer save", newerFormat, sound, OfNewerVersion, newerFormat, 0},
        {"a damaged text in both files", damagedText, damagedText, Sound, damagedText, 0},
        {"an incomplete tournament in both files", incomplete, incomplete, Incomplete, incomplete, 0},
        {"an incomplete tournament, and a damaged copy", incomplete, damagedText, Incomplete, incomplete, 0},

        // No file contains a player that can be read.
        {"both files are empty", "", "", Lost, "", 2},
        {"a wrong letter in both files", wrongLetter, wrongLetter, Lost, "", 2},
        {"a file without a player, and a damaged copy", withoutPlayer, wrongLetter, Lost, "", 2},
        {"only settings were saved so far", withoutPlayer, withoutPlayer, None, withoutPlayer, 0},
    };
    for (const auto& [name, save, copy, state, used, damagedFiles] : cases)
    {
        SCOPED_TRACE(name);
        Host::Platform platform(
            std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::Testing::FakeHttp>(), nullptr);
        platform.files->Write("Preferences/PlayerPrefs.json", save);
        platform.files->Write("Preferences/PlayerPrefs.copy.json", copy);

        EXPECT_EQ(RecoverSavedPlayer("2.0.0", /*catalogs=*/{}), state);
        EXPECT_EQ(RecoverSavedPlayer("2.0.0", /*catalogs=*/{}), state) << "A second try must have the same result.";
        const auto& texts = platform.preferences.Open("PlayerPrefs").All();
        EXPECT_EQ(texts.empty() ? "" : WriteJson(texts), used);

        const std::vector<std::string> files = platform.files->List("Preferences");
        EXPECT_EQ(
            std::ranges::count_if(files, [](const auto& file) { return file.ends_with(".damaged"); }), damagedFiles);
        EXPECT_EQ(files.size() - damagedFiles, used.empty() ? 0 : 2) << "The save and its copy exist, or neither.";
    }
}

}
