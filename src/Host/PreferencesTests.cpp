#include "Host/Preferences.h"

#include "Base/Testing.h"
#include "Host/Testing/MemoryFiles.h"

namespace Host
{

struct PreferencesTest : Base::SteppedTest
{
    Testing::MemoryFiles files;

    std::string ReadAfterRestart(const char* key)
    {
        const PreferenceStore reopened(files, "game");
        const std::string* text = reopened.TryGet(key);
        return text ? *text : "missing";
    }
};

TEST_F(PreferencesTest, TextsAreThereAfterARestart)
{
    Preferences preferences(files);
    preferences.Open("game").Set("name", "M\u00fcller \"\\\n\U0001F3C6");
    preferences.Open("game").Set("empty", "");
    preferences.Open("game").Set("old", "x");
    preferences.Open("game").Remove("old");
    preferences.Open("other").Set("name", "y"); // belongs to another file

    EXPECT_EQ(ReadAfterRestart("name"), "M\u00fcller \"\\\n\U0001F3C6");
    EXPECT_EQ(ReadAfterRestart("empty"), "");
    EXPECT_EQ(ReadAfterRestart("old"), "missing");
}

TEST_F(PreferencesTest, ADamagedFileIsReplacedWithoutLoss)
{
    PreferenceStore(files, "game").Set("level", "7");
    const std::string whole = files.Read("Preferences/game.json");

    int changes = 0;
    for (const std::string& damaged : {whole.substr(0, whole.size() / 2), std::string(), std::string("[1, 2]"),
             std::string("null"), std::string(whole.size(), '\0')})
    {
        files.Write("Preferences/game.json", damaged);
        EXPECT_EQ(ReadAfterRestart("level"), "7") << damaged;
        EXPECT_EQ(files.Read("Preferences/game.json.damaged"), damaged);
        files.Delete("Preferences/game.json.damaged");

        // The next change is written to both files.
        ++changes;
        PreferenceStore(files, "game").Set("changes", std::to_string(changes));
        EXPECT_EQ(files.Read("Preferences/game.json"), files.Read("Preferences/game.copy.json"));
    }
}

// This has happened: because of one wrong letter in the player's id, the game treated the player as somebody else,
// although the copy was correct.
TEST_F(PreferencesTest, OneWrongLetterCostsNothing)
{
    PreferenceStore(files, "game").Set("level", "7");
    const Testing::MemoryFiles sound = files;
    const std::string whole = files.Read("Preferences/game.json");
    for (const char* file : {"Preferences/game.json", "Preferences/game.copy.json"})
    {
        for (size_t place = 0; place < whole.size(); ++place)
        {
            files = sound;
            files.files.at(file)[place] ^= 1;
            EXPECT_EQ(ReadAfterRestart("level"), "7") << files.files.at(file);
            EXPECT_EQ(PreferenceStore(files, "game").All().size(), 1u) << files.files.at(file);
        }
    }
}

TEST_F(PreferencesTest, AnUnreadableFileCostsNothing)
{
    PreferenceStore(files, "game").Set("level", "7");
    const Testing::MemoryFiles sound = files;
    for (const char* file : {"Preferences/game.json", "Preferences/game.copy.json"})
    {
        files = sound;
        files.onUse = [&](Testing::FileUse, std::string_view path)
        {
            if (path == file)
                throw Base::IoException("bad sector");
        };
        EXPECT_EQ(ReadAfterRestart("level"), "7") << file;
    }
    reports.clear(); // expected reports about the unreadable files
}

TEST_F(PreferencesTest, ReadsFilesOfOlderVersionsWithoutChecksum)
{
    files.Write("Preferences/game.json", R"({"level":"7"})");
    EXPECT_EQ(ReadAfterRestart("level"), "7");
}

TEST_F(PreferencesTest, ReadsADamagedFileIfItsCopyIsNoBetter)
{
    PreferenceStore(files, "game").Set("name", "Ann");
    for (auto& [path, text] : files.files) // the file and its copy
        text[text.find("Ann")] = 'U';
    EXPECT_EQ(ReadAfterRestart("name"), "Unn");
    EXPECT_EQ(files.List("Preferences").size(), 2u) << "No file was renamed as damaged.";
}

TEST_F(PreferencesTest, ReadsFilesThatAnOlderVersionHasChanged)
{
    PreferenceStore(files, "game").Set("level", "7");
    std::string text = files.Read("Preferences/game.json");
    text.replace(text.size() - 1, 1, R"(,"name":"Ann"})"); // An older version treats the checksum as one of the texts.
    for (const char* file : {"Preferences/game.json", "Preferences/game.copy.json"})
        files.Write(file, text);

    EXPECT_EQ(ReadAfterRestart("name"), "Ann");
    EXPECT_EQ(PreferenceStore(files, "game").All().size(), 2u) << "The checksum is not one of the texts any more.";
}

TEST_F(PreferencesTest, AFailedWriteIsAnErrorAndChangesNothing)
{
    PreferenceStore store(files, "game");
    store.Set("level", "7");

    files.isFull = true;
    EXPECT_THROW(store.Set("level", "8"), Base::IoException);
    EXPECT_THROW(store.Remove("level"), Base::IoException);
    EXPECT_EQ(*store.TryGet("level"), "7");
    EXPECT_EQ(ReadAfterRestart("level"), "7");
}

}
