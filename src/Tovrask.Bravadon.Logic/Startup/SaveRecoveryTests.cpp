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

namespace
{

std::string FileOf(const std::string& playerJson)
{
    return R"({"PlayerUserDocument.Player1":")" + Tovrask::Storage::StringEncoder("key", "vector").Encode(playerJson) +
           "\"}";
}

}

TEST(SaveRecovery, KeepsWhateverHoldsAPlayer)
{
    const auto settings = New<Host::BuildSettings>();
    settings->storageKey = "key";
    settings->storageVector = "vector";
    Host::BuildSettings::SetCurrent(settings);

    const std::string sound = FileOf(R"({"lAppV": "2.0.0", "filler": "long enough for several blocks"})");
    const std::string newer = FileOf(R"({"lAppV": "3.0.0", "a": "of another form"})");
    const std::string unreadable = FileOf(R"({"lAppV": "2.0.0", "a": "of another form"})");
    const std::string noisy = FileOf("{\"lAppV\": \"2.0.0\", \"filler\": \"\xF7\x9A\"}");
    const std::string broken = FileOf(R"({"lAppV": "2.0.0", "u": {}, "ts": [{}]})");
    const std::string foreign = R"({"hello":"world"})";
    std::string wrongLetter = sound;
    wrongLetter[35] = wrongLetter[35] == 'A' ? 'B' : 'A';

    using enum SaveState;
    const std::tuple<const char*, std::string, std::string, SaveState, std::string, size_t> cases[] = {
        {"a sound save needs no copy", sound, "", Sound, sound, 0},
        {"one wrong letter", wrongLetter, sound, Sound, sound, 1},
        {"a player that this version cannot read", unreadable, sound, Sound, sound, 1},
        {"a wrong letter inside of a text", noisy, sound, Sound, sound, 1},
        {"a wrong letter inside of a text in both files", noisy, noisy, Sound, noisy, 0},
        {"a tournament without parameters", broken, sound, Sound, sound, 1},
        {"a tournament without parameters in both files", broken, broken, Incomplete, broken, 0},
        {"a tournament without parameters, and a wrong letter inside of a text in the copy", broken, noisy, Incomplete,
            broken, 0},
        {"a foreign file", foreign, sound, Sound, sound, 1},
        {"null", "null", sound, Sound, sound, 1},
        {"a newer save does not give way to an older copy", newer, sound, OfNewerVersion, newer, 0},
        {"both are empty", "", "", Lost, "", 2},
        {"both are damaged", wrongLetter, wrongLetter, Lost, "", 2},
        {"a foreign file with a damaged copy", foreign, wrongLetter, Lost, "", 2},
        {"only settings so far", foreign, foreign, None, foreign, 0},
    };
    for (const auto& [name, save, copy, state, used, setAside] : cases)
    {
        Host::Platform platform(
            std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::Testing::FakeHttp>(), nullptr);
        platform.files->Write("Preferences/PlayerPrefs.json", save);
        platform.files->Write("Preferences/PlayerPrefs.copy.json", copy);

        EXPECT_EQ(RecoverSavedPlayer("2.0.0", {}), state) << name;
        EXPECT_EQ(RecoverSavedPlayer("2.0.0", {}), state) << name << ", when the start is tried again";
        const auto& texts = platform.preferences.Open("PlayerPrefs").All();
        EXPECT_EQ(texts.empty() ? "" : WriteJson(texts), used) << name;

        const std::vector<std::string> files = platform.files->List("Preferences");
        EXPECT_EQ(files.size() - setAside, used.empty() ? 0 : 2) << name;
        EXPECT_EQ(std::ranges::count_if(files, [](const auto& file) { return file.ends_with(".damaged"); }), setAside)
            << name;
    }
}

}
