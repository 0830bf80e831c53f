#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include "Host/Testing/HostTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class StoredValuesTest : public Host::Testing::HostTest
{
protected:
    Host::PreferenceStore store{files, "test"};
    Preferences preferences{store};
};

TEST_F(StoredValuesTest, KeepsValuesOfAllTypesForTheNextStart)
{
    const DateTime local = DateTime::Now();
    preferences.Set("flag", true);
    preferences.Set("text", "true story");
    preferences.Set("small", -5);
    preferences.Set("large", int64_t(1) << 40);
    preferences.Set("utc", DateTime::UtcNow());
    preferences.Set("local", local);

    Host::PreferenceStore storeAfterStart(files, "test");
    const Preferences read(storeAfterStart);
    EXPECT_TRUE(read.GetBool("flag", false));
    EXPECT_EQ(read.GetString("text"), "true story");
    EXPECT_EQ(read.GetInt("small", 0), -5);
    EXPECT_EQ(read.GetLong("large", 0), int64_t(1) << 40);
    EXPECT_EQ(read.GetDateTime("utc", {}), DateTime::UtcNow());
    EXPECT_EQ(read.GetDateTime("utc", {}).Kind(), DateTimeKind::Utc);
    EXPECT_EQ(read.GetDateTime("local", {}), local);
    EXPECT_EQ(read.GetDateTime("local", {}).Kind(), DateTimeKind::Local);
}

TEST_F(StoredValuesTest, HoldValuesThatAFullDiskRefuses)
{
    preferences.Set("count", 1);
    files.isFull = true;
    preferences.Set("count", 2);
    EXPECT_EQ(preferences.GetInt("count", 0), 2);

    files.isFull = false;
    EXPECT_EQ(*Host::PreferenceStore(files, "test").TryGet("count"), "2")
        << "The value is saved when the disk has space again.";
    preferences.Set("count", 3);
    EXPECT_EQ(preferences.GetInt("count", 0), 3);
    EXPECT_EQ(*store.TryGet("count"), "3");
}

TEST_F(StoredValuesTest, AnswersTheDefaultForWhatIsNoSuchValue)
{
    const std::tuple<const char*, int, int64_t> numbers[] = {
        // text, as int, as long; -1 is the default
        {" 7 ", 7, 7},
        {"+7", 7, 7},
        {"1,000", -1, 1000},
        {"12.0", -1, 12},
        {"12.5", -1, -1},
        {"3-", -1, -3},
        {"2147483648", -1, 2147483648},
        {"9223372036854775808", -1, -1},
        {"+-7", -1, -1},
        {"", -1, -1},
        {"seven", -1, -1},
    };
    for (const auto& [text, asInt, asLong] : numbers)
    {
        preferences.Set("number", text);
        EXPECT_EQ(preferences.GetInt("number", -1), asInt) << text;
        EXPECT_EQ(preferences.GetLong("number", -1), asLong) << text;
    }

    const std::tuple<const char*, bool, bool> flags[] = {
        // text, with the default false, with the default true
        {" TRUE ", true, true},
        {"false", false, false},
        {"1", false, true},
    };
    for (const auto& [text, orFalse, orTrue] : flags)
    {
        preferences.Set("flag", text);
        EXPECT_EQ(preferences.GetBool("flag", false), orFalse) << text;
        EXPECT_EQ(preferences.GetBool("flag", true), orTrue) << text;
    }

    const DateTime fallback(2020, 1, 1);
    for (const char* text : {"no date", "-1", "4611686018427387903"})
    {
        preferences.Set("date", text);
        EXPECT_EQ(preferences.GetDateTime("date", fallback), fallback) << text;
    }
}

}

}
