/*
 * Tests that preferences return what was stored, even after a restart or a failed write, and that
 * unreadable text leads to the default. Stored values go through the public setters, and a second
 * store on the same files stands for the next start of the app.
 */
#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include "Host/Testing/HostTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class StoredValuesTest : public Host::Testing::HostTest
{
protected:
    // Must be declared before the preferences, which keep a reference to it.
    Host::PreferenceStore store{files, "test"};
    Preferences preferences{store};
};

TEST_F(StoredValuesTest, KeepsValuesOfAllTypesForTheNextStart)
{
    const DateTime local = DateTime::Now();
    preferences.Set("flag", true);
    preferences.Set("text", "true story");
    preferences.Set("small", -5);
    // Too large for 32 bits, so a setter or getter that narrowed the number would be noticed.
    preferences.Set("large", int64_t(1) << 40);
    preferences.Set("utc", DateTime::UtcNow());
    preferences.Set("local", local);

    Host::PreferenceStore storeAfterStart(files, "test");
    const Preferences read(storeAfterStart);
    // The defaults passed here differ from the stored values, so a lost value cannot pass as a
    // correct one.
    EXPECT_TRUE(read.GetBool("flag", false));
    EXPECT_EQ(read.GetString("text"), "true story");
    EXPECT_EQ(read.GetInt("small", 0), -5);
    EXPECT_EQ(read.GetLong("large", 0), int64_t(1) << 40);
    // Compares with a new call of UtcNow, so the clock must stand still during the test.
    EXPECT_EQ(read.GetDateTime("utc", {}), DateTime::UtcNow());
    EXPECT_EQ(read.GetDateTime("utc", {}).Kind(), DateTimeKind::Utc);
    EXPECT_EQ(read.GetDateTime("local", {}), local);
    EXPECT_EQ(read.GetDateTime("local", {}).Kind(), DateTimeKind::Local);
}

TEST_F(StoredValuesTest, KeepsValuesWhileTheDiskIsFull)
{
    // Opens a new store for each question, so the answer comes from the files and not from the
    // memory of the store under test. The key must exist, because the result is dereferenced at
    // once.
    const auto savedCount = [this] { return *Host::PreferenceStore(files, "test").TryGet("count"); };
    preferences.Set("count", 1);
    files.isFull = true;
    preferences.Set("count", 2);
    // The new value can be read although it could not be written yet.
    EXPECT_EQ(preferences.GetInt("count", 0), 2);

    files.isFull = false;
    EXPECT_EQ(savedCount(), "2") << "A failed write is repeated when the disk has space again.";
    preferences.Set("count", 3);
    EXPECT_EQ(preferences.GetInt("count", 0), 3);
    EXPECT_EQ(savedCount(), "3") << "Later values are saved, too.";
}

TEST_F(StoredValuesTest, InvalidNumbersBecomeTheDefault)
{
    constexpr int none = -1; // the default
    // The limits are exceeded by one: 2147483648 is the first number that no longer fits an int,
    // and 9223372036854775808 the first that no longer fits a long. No row expects a real -1,
    // since that would look like the default.
    const std::tuple<const char*, int, int64_t> cases[] = {
        // stored text, as int, as long
        {" 7 ", 7, 7},
        {"+7", 7, 7},
        // Only GetLong accepts separators, a fraction of zeros and a sign at the end.
        {"1,000", none, 1000},
        {"12.0", none, 12},
        {"3-", none, -3},
        // too large for an int, and too large for a long
        {"2147483648", none, 2147483648},
        {"9223372036854775808", none, none},
        // no whole numbers
        {"12.5", none, none},
        {"+-7", none, none},
        {"", none, none},
        {"seven", none, none},
    };
    for (const auto& [text, asInt, asLong] : cases)
    {
        // The overload for const char* stores the text unchanged, so the getters see the spaces
        // and signs exactly as listed.
        preferences.Set("number", text);
        EXPECT_EQ(preferences.GetInt("number", none), asInt) << text;
        EXPECT_EQ(preferences.GetLong("number", none), asLong) << text;
    }
}

TEST_F(StoredValuesTest, InvalidFlagsBecomeTheDefault)
{
    // Each text is read with both defaults. A readable flag gives the same result twice, while an
    // unreadable one such as "1" gives back whichever default was passed.
    const std::tuple<const char*, bool, bool> cases[] = {
        // stored text, result if the default is false, result if the default is true
        {" TRUE ", true, true},
        {"false", false, false},
        {"1", false, true},
    };
    for (const auto& [text, orFalse, orTrue] : cases)
    {
        preferences.Set("flag", text);
        EXPECT_EQ(preferences.GetBool("flag", false), orFalse) << text;
        EXPECT_EQ(preferences.GetBool("flag", true), orTrue) << text;
    }
}

TEST_F(StoredValuesTest, InvalidDatesBecomeTheDefault)
{
    const DateTime fallback(2020, 1, 1);
    // The first text already fails as a number. The other two are valid 64-bit numbers and are
    // refused only when they are turned into a time, so both ways to the default are covered.
    const std::pair<const char*, const char*> cases[] = {
        // reason, stored text
        {"no number", "no date"},
        {"neither a UTC nor a local time", "-1"},
        {"after the year 9999", "4611686018427387903"},
    };
    for (const auto& [reason, text] : cases)
    {
        preferences.Set("date", text);
        EXPECT_EQ(preferences.GetDateTime("date", fallback), fallback) << reason;
    }
}

}

}
