#include "Base/Json.h"

#include "Base/Fraction.h"
#include "Base/ReportJson.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>

namespace Base::JsonTests
{

enum class Rarity
{
    Common,
    Rare = 3,
};
ENUM_TYPE(Rarity)

enum class Sides : uint8_t
{
    Left = 1,
    Right = 2,
};
ENUM_TYPE(Sides)

// A custom number type, such as other modules have.
struct Half
{
    int32_t Raw = 0; // the number of halves: 3 for 1.5

    static Half FromRaw(int32_t raw) { return {raw}; }
    static Half FromText(std::string_view digits)
    {
        double number = 0;
        TryReadFraction(digits, number);
        return {ToInt32(number * 2)};
    }
    void AppendTo(std::string& text) const { text += std::to_string(Raw / 2) + (Raw % 2 ? ".5" : ""); }
    bool operator==(const Half&) const = default;
};

struct Colour
{
    std::string hex;

    static Colour FromText(std::string_view text)
    {
        if (!text.starts_with('#'))
            throw FormatException("A colour begins with '#'.");
        return {std::string(text.substr(1))};
    }
    std::string ToText() const { return "#" + hex; }
    bool operator==(const Colour&) const = default;
};

struct Point
{
    Half X;
    Half Y;
    STRUCT_TYPE
};

struct Task : Record
{
    int32_t Count = 0;
    RECORD_TYPE
};

struct WinTask : Task
{
    std::string Hero;
    RECORD_TYPE
};

struct Player : Record
{
    std::string Id;
    std::string Description;
    std::optional<DateTime> Seen;
    DateTime Created;
    Rarity Best = Rarity::Common;
    Sides Open{};
    float Luck = 0.3f;
    double Share = 0;
    int64_t Coins = 0;
    uint8_t Level = 0;
    List<Ref<Task>> Tasks;
    Map<std::string, int32_t> Scores;
    Map<int32_t, Ref<Task>> ByNumber;
    List<std::string> Names;
    std::vector<std::unique_ptr<Task>> Owned;
    std::optional<TimeSpan> Wait;
    Point Position;
    Colour Tint;
    bool Muted = false;
    RECORD_TYPE
};

ENUM(Rarity, VALUE(Common, "common"), VALUE(Rare, "rare"))
FLAGS(Sides, VALUE(Left, "l"), VALUE(Right, "r"))
STRUCT(Point, FIELD(X, "x"), FIELD(Y, "y"))
RECORD(WinTask, Task, FIELD(Hero, "hero"))
using Tasks = Classes<WinTask>;
RECORD_FAMILY(Task, Record, Tasks, FIELD(Count, "count"))
RECORD(Player, Record,
    FIELD(Id, "id"),
    ALWAYS(Description, "description"),
    FIELD(Seen, "seen"),
    FIELD(Created, "created"),
    FIELD(Best, "best"),
    FIELD(Open, "open"),
    FIELD(Luck, "luck"),
    FIELD(Share, "share"),
    FIELD(Coins, "coins"),
    FIELD(Level, "level"),
    FIELD(Tasks, "tasks"),
    FIELD(Scores, "scores"),
    FIELD(ByNumber, "byNumber"),
    FIELD(Names, "names"),
    FIELD(Owned, "owned"),
    FIELD(Wait, "wait"),
    FIELD(Position, "position"),
    FIELD(Tint, "tint"),
    LOCAL(Muted, "muted"),
    FORMER(Id, "identity"))

// Authored objects, as a battle has them.
struct Specification : Record
{
    std::string Guid;
    static constexpr bool missingIsZero = true;
    RECORD_TYPE
};

struct Receiver : Specification
{
    int32_t Distance = 5;
    RECORD_TYPE
};

struct Attack : Specification
{
    const Receiver* Target = nullptr;
    std::vector<const Attack*> Next;
    float Angle = 90;
    RECORD_TYPE
};

RECORD(Specification, Record, PATH(Guid))
RECORD(Receiver, Specification, FIELD(Distance, "Distance"))
RECORD(Attack, Specification, FIELD(Target, "Target"), FIELD(Next, "Next"), FIELD(Angle, "Angle"))

namespace
{

constexpr auto LeftAndRight = static_cast<Sides>(3); // the sum of both flags

const JsonFormat backend{
    .enumTexts = true, .skipNulls = true, .skipLocal = true, .typePrefix = "Demo.Data.", .typeSuffix = ", Demo"};

Ref<Player> PlayerWithAllMembers()
{
    auto player = New<Player>();
    player->Id = "Zoë \"\\\n\x01 \U0001F600";
    player->Seen = DateTime(2021, 1, 1);
    player->Created = DateTime(2024, 2, 29, 13, 5, 0, DateTimeKind::Utc) + TimeSpan::FromMilliseconds(500);
    player->Best = Rarity::Rare;
    player->Open = LeftAndRight;
    player->Luck = 0.2f;
    player->Share = -std::numeric_limits<double>::infinity();
    player->Coins = INT64_MIN;
    player->Level = 255;
    player->Tasks = {New<WinTask>(), nullptr};
    player->Tasks[0]->Count = 7;
    player->Scores = {{"b", 1}, {"a", 2}};
    player->ByNumber[-3] = New<WinTask>();
    player->Names = {"", "x"};
    player->Owned.push_back(std::make_unique<WinTask>());
    player->Wait = TimeSpan::FromSeconds(1.5);
    player->Position = {{3}, {4}};
    player->Tint = {"FF00AA80"};
    player->Muted = true;
    return player;
}

Ref<Player> ReadPlayer(std::string_view text) { return ReadJson<Player>(text, backend); }

std::string ErrorOf(std::string_view text, const JsonFormat& format = {})
{
    try
    {
        ReadJson<Player>(text, format);
        return "no error";
    }
    catch (const JsonException& error)
    {
        return error.Message();
    }
}

}

TEST(Json, WritesEachTypeInItsOwnForm)
{
    const DateTime date = DateTime(2024, 2, 29, 13, 5, 0, DateTimeKind::Utc) + TimeSpan::FromMilliseconds(500);
    const auto task = New<WinTask>();
    task->Count = 7;
    std::vector<std::unique_ptr<Task>> owned;
    owned.push_back(std::make_unique<WinTask>());

    const std::tuple<const char*, std::string, const char*> cases[] = {
        {"special characters", WriteJson(std::string("Zoë \"\\\n\x01 \U0001F600")), R"("Zoë \"\\\n\u0001 😀")"},
        {"a date", WriteJson(date), R"("2024-02-29T13:05:00.5Z")"},
        {"an optional date, which the backend expects in milliseconds since 1970",
            WriteJson(std::optional(DateTime(2021, 1, 1))), "1609459200000"},
        {"an optional time span, which has no special form", WriteJson(std::optional(TimeSpan::FromSeconds(1.5))),
            R"("00:00:01.5000000")"},
        {"an enumeration", WriteJson(Rarity::Rare), "3"},
        {"the sum of two flags", WriteJson(LeftAndRight), "3"},
        {"a bool", WriteJson(true), "true"},
        {"a float", WriteJson(0.2f), "0.2"},
        {"infinity, for which JSON has no number", WriteJson(-std::numeric_limits<double>::infinity()),
            R"("-Infinity")"},
        {"the smallest integer", WriteJson(INT64_MIN), "-9223372036854775808"},
        {"the largest byte", WriteJson(uint8_t(255)), "255"},
        {"a struct of numbers of our own type", WriteJson(Point{Half{3}, Half{4}}), R"({"x":1.5,"y":2})"},
        {"a type of our own that is written as a text", WriteJson(Colour{"FF00AA80"}), R"("#FF00AA80")"},
        {"a list of texts", WriteJson(List<std::string>{"", "x"}), R"(["","x"])"},
        {"a list of records, with their class; the inherited count comes first",
            WriteJson(List<Ref<Task>>{task, nullptr}), R"([{"$type":"WinTask","count":7,"hero":null},null])"},
        {"a list that owns its records", WriteJson(owned), R"([{"$type":"WinTask","count":0,"hero":null}])"},
        {"a map, in the order of adding", WriteJson(Map<std::string, int32_t>{{"b", 1}, {"a", 2}}), R"({"b":1,"a":2})"},
        {"a map with numbers as keys", WriteJson(Map<int32_t, Ref<Task>>{{-3, task}}),
            R"({"-3":{"$type":"WinTask","count":7,"hero":null}})"},
    };
    for (const auto& [name, text, expected] : cases)
        EXPECT_EQ(text, expected) << name;
}

TEST(Json, BackendFormatSkipsNullAndLocalMembers)
{
    const Ref<Player> player = New<Player>();
    EXPECT_EQ(WriteJson(player),
        R"({"id":null,"description":"","seen":null,"created":"0001-01-01T00:00:00","best":0,"open":0,"luck":0.3,)"
        R"("share":0,"coins":0,"level":0,"tasks":null,"scores":null,"byNumber":null,"names":null,"owned":[],)"
        R"("wait":null,"position":{"x":0,"y":0},"tint":"#","muted":false})")
        << "The usual format contains all members, in the order of their table.";

    EXPECT_EQ(WriteJson(player, backend),
        R"({"description":"",)" // This text is marked ALWAYS, so it is written although it is empty.
        R"("created":"0001-01-01T00:00:00",)"
        R"("best":"common","open":[],)" // The backend gets enumerations as texts, not as numbers.
        R"("luck":0.3,"share":0,"coins":0,"level":0,"owned":[],)"
        R"("position":{"x":0,"y":0},"tint":"#"})"); // "muted" is marked LOCAL.
}

struct BaseReport : Record
{
    std::string Id;
    int Count = 0;
    std::string First;
    RECORD_TYPE
};

struct Report : BaseReport
{
    std::string OwnId;
    bool IsNew = false;
    std::optional<bool> IsSold;
    std::optional<std::string> Text;
    std::vector<float> Floats;
    double Double = 0;
    std::optional<DateTime> Date;
    Ref<BaseReport> Other;
    List<int> Numbers;
    RECORD_TYPE
};

RECORD(BaseReport, Record,
    FIELD(Id, "id"),
    FIELD(Count, "count"),
    ALWAYS(First, "first"))

RECORD(Report, BaseReport,
    FIELD(OwnId, "id"),
    FIELD(IsNew, "new"),
    FIELD(IsSold, "sold"),
    FIELD(Text, "text"),
    FIELD(Floats, "floats"),
    FIELD(Double, "double"),
    FIELD(Date, "date"),
    FIELD(Other, "other"),
    FIELD(Numbers, "numbers"))

// Report also has texts, a bool, a date, a record and a list, which are not set here.
TEST(Json, ReportsSkipNullFalseAndEmptyTexts)
{
    const Report report;
    EXPECT_EQ(WriteReportJson(&report), R"({"floats":[],"double":0.0,"count":0})")
        << "Numbers and empty lists are always written.";
    EXPECT_EQ(WriteReportJson(nullptr), "null") << "Only the members of a report are skipped.";
}

TEST(Json, ReportsWriteInheritedMembersLast)
{
    Report report;
    report.Id = "inherited";
    report.OwnId = "own"; // replaces the inherited Id, because both have the key "id"
    report.Count = 3;     // inherited
    report.First = "1";   // inherited, but comes first, because it is marked ALWAYS
    EXPECT_EQ(WriteReportJson(&report), R"({"first":"1","id":"own","floats":[],"double":0.0,"count":3})");
}

TEST(Json, ReportsWriteEachTypeInItsOwnForm)
{
    Report report;
    report.OwnId = "a\nb\u2028";
    report.IsNew = true;
    report.IsSold = false;
    report.Text = "";
    report.Floats = {3, 0.1f, 1099.14246f, 1e7f, 1e20f, std::numeric_limits<float>::infinity()};
    report.Double = 0.1;
    report.Date = DateTime(2030, 1, 15, 12, 0, 0, DateTimeKind::Utc);
    report.Other = New<Report>();
    report.Numbers = {1};
    EXPECT_EQ(WriteReportJson(&report),
        R"({"id":"a\nb\u2028",)"
        R"("new":true,)"
        R"("sold":false,"text":"",)"                               // An optional member is written if it has any value.
        R"("floats":[3.0,0.1,1099.14246,1E+07,1E+20,"Infinity"],)" // A finite float has a point or an exponent.
        R"("double":0.1,)"
        R"("date":"2030-01-15T12:00:00Z",)"
        R"("other":{"floats":[],"double":0.0,"count":0},)"
        R"("numbers":[1],)"
        R"("count":0})"); // Inherited members come last.
}

TEST(Json, ReadingReturnsTheWrittenRecord)
{
    const Ref<Player> player = PlayerWithAllMembers();
    const std::pair<const char*, JsonFormat> formats[] = {
        {"the usual format", {}},
        {"the format of authored content", {.enumTexts = true, .memberNames = true, .refuseUnknown = true}},
        {"binary times", {.binaryTimes = true}},
    };
    for (const auto& [name, format] : formats)
        EXPECT_TRUE(AreEqual(ReadJson<Player>(WriteJson(player, format), format).Get(), player.Get())) << name;
}

TEST(Json, BinaryTimesContainTicksAndKind)
{
    const JsonFormat binary{.binaryTimes = true};
    EXPECT_EQ(WriteJson(TimeSpan::FromSeconds(1.5), binary), "15000000") << "1.5 seconds have 15 million ticks.";

    const DateTime date(2024, 2, 29, DateTimeKind::Utc);
    const auto read = ReadJson<DateTime>(WriteJson(date, binary), binary);
    EXPECT_EQ(read, date);
    EXPECT_EQ(read.Kind(), DateTimeKind::Utc);
}

TEST(Json, LocalMembersAreNeitherSentNorReceived)
{
    const Ref<Player> player = PlayerWithAllMembers();
    player->Muted = true; // the only local member
    const std::string sent = WriteJson(player, backend);
    EXPECT_EQ(sent.find("muted"), std::string::npos) << sent;
    const Ref<Player> received = ReadJson<Player>(sent, backend);
    EXPECT_FALSE(received->Muted);
    EXPECT_FALSE(ReadPlayer(R"({"muted":true})")->Muted);

    received->Muted = true;
    EXPECT_TRUE(AreEqual(received.Get(), player.Get())) << "All other members are the same.";
}

TEST(Json, ReadsNumbersInDifferentForms)
{
    EXPECT_EQ(ReadPlayer(R"({"coins":5.0})")->Coins, 5);
    EXPECT_EQ(ReadPlayer(R"({"coins":"12"})")->Coins, 12);
    EXPECT_EQ(ReadPlayer(R"({"id":12})")->Id, "12") << "A number can also become a text.";
    EXPECT_TRUE(std::isnan(ReadPlayer(R"({"luck":"NaN"})")->Luck));
    EXPECT_EQ(ReadPlayer(R"({"luck":1.4e-45})")->Luck, std::numeric_limits<float>::denorm_min())
        << "This is the smallest positive float.";
    EXPECT_EQ(ReadPlayer(R"({"luck":1e-60})")->Luck, 0.0f) << "A number that is too small becomes 0.";
    EXPECT_EQ(ReadPlayer(R"({"luck":null})")->Luck, 0.3f) << "Null keeps the constructor's value.";
    EXPECT_EQ(ReadPlayer(R"({"position":{"x":{"raw":7}}})")->Position.X.Raw, 7)
        << "A number of our own type may be an object with its raw value.";
}

TEST(Json, ReadsEnumerationsInDifferentForms)
{
    // Rare has the number 3.
    for (const char* rare : {"3", "\"rare\"", "\"Rare\"", "\"RARE\"", "\"3\""})
        EXPECT_EQ(ReadPlayer("{\"best\":" + std::string(rare) + "}")->Best, Rarity::Rare) << rare;

    EXPECT_EQ(ReadPlayer(R"({"open":["l","Right"]})")->Open, LeftAndRight)
        << "A flag may have its short text or its name.";
}

TEST(Json, ReadsDatesInDifferentForms)
{
    EXPECT_EQ(ReadPlayer(R"({"seen":"2021-01-01T00:00:00Z"})")->Seen, DateTime(2021, 1, 1));
    EXPECT_EQ(ReadPlayer(R"({"seen":-62135596800000})")->Seen, DateTime::MinValue()) << "milliseconds since 1970";
    EXPECT_FALSE(ReadPlayer(R"({"seen":0})")->Seen) << "0 means that there is no date.";
}

TEST(Json, ReadsListsAndObjectsInDifferentForms)
{
    EXPECT_EQ(WriteJson(ReadJson<List<int32_t>>("[1,2]")), "[1,2]");
    EXPECT_EQ(ReadPlayer(R"({"names":"only"})")->Names[0], "only") << "A single element needs no brackets.";
    EXPECT_EQ(ReadPlayer(R"({"position":[1.5,2]})")->Position.X.Raw, 3)
        << "A struct may be a list. The raw value of 1.5 is 3, the number of halves.";
    EXPECT_FALSE(ReadJson<Player>("null"));

    const Ref<Player> player = ReadPlayer(R"({"tasks":[{"hero":"x","$type":"Demo.Data.WinTask, Demo"}]})");
    EXPECT_EQ(As<WinTask>(player->Tasks[0])->Hero, "x") << "The type may come last.";
}

TEST(Json, FindsMembersByTheirExactKeys)
{
    EXPECT_EQ(ReadPlayer(R"({"identity":"old"})")->Id, "old") << "This is a former key of the member.";
    EXPECT_EQ(ReadPlayer(R"({"ID":"x","unknown":[{}]})")->Id, "") << "Other keys are skipped, even \"ID\".";
}

TEST(Json, ErrorsNameTheLineAndTheColumn)
{
    const std::pair<const char*, const char*> cases[] = {
        {"", "Line 1, column 1: The document is empty."},
        {"{\n \"id\" 5}", "Line 2, column 7: Missing a colon after a name of object member."},
        {"{\"id\":\"x\"} {", "Line 1, column 12: The document root must not be followed by other values."},
        {"{\n  \"best\": \"Epic\"}", "Line 2, column 11: Unknown Rarity 'Epic' at 'best'."},
        {"{\"coins\":5.5}", "Line 1, column 10: Expected a whole number, not '5.5' at 'coins'."},
        {"{\"coins\":9223372036854775808}",
            "Line 1, column 10: Expected a whole number, not '9223372036854775808' at 'coins'."},
        {"{\"level\":256}", "Line 1, column 10: 256 is out of range at 'level'."},
        {"{\"position\":[{\"raw\":2147483648},0]}", "Line 1, column 14: 2147483648 is out of range at 'position.X'."},
        {"{\"seen\":1e300}", "Line 1, column 9: Expected a date, not '1e300' at 'seen'."},
        {"{\"seen\":9223372036854775807}", "Line 1, column 9: A date must be between the years 1 and 9999 at 'seen'."},
        {"{\"tint\":\"red\"}", "Line 1, column 9: A colour begins with '#' at 'tint'."},
        {"{\"byNumber\":{\"x\":null}}", "Line 1, column 13: 'x' is no key of this map at 'byNumber'."},
        {"{\"scores\":[]}", "Line 1, column 11: Expected an object, not a list at 'scores'."},
        {"{\"tasks\":[null,{\"count\":1}]}",
            "Line 1, column 16: Task is abstract: \"$type\" must say which one is meant at 'tasks[1]'."},
        {"{\"tasks\":[{\"$type\":\"Player\"}]}", "Line 1, column 20: 'Player' is no known Task at 'tasks[0]'."},
        {"{\"$type\":\"Task\"}", "Line 1, column 10: Only the type Player is allowed here."},
        {"[]", "Line 1, column 1: Expected an object, not a list."},
    };
    for (const auto& [text, error] : cases)
        EXPECT_EQ(ErrorOf(text), error) << text;

    EXPECT_EQ(ErrorOf(std::string("{}\0", 3)), "Line 1, column 3: The text contains a zero byte.");
    EXPECT_EQ(ErrorOf(std::string(100'000, '[')), "Line 1, column 257: The values are nested too deeply.")
        << "At most 256 values may be nested.";
    EXPECT_EQ(ErrorOf(R"({"Idd":1})", {.memberNames = true, .refuseUnknown = true}),
        "Line 1, column 2: Player has no member 'Idd'.");
}

// Reads authored objects, which may refer to each other.
struct AuthoredJsonTest : testing::Test
{
    const JsonFormat format{.memberNames = true, .refuseUnknown = true};
    AssetLinks links;
    std::map<std::string, const Record*, std::less<>> assets;

    // Other objects refer to this object by `path`. The pointers between objects are set by SetPointers.
    template<class T>
    Ref<T> Read(const std::string& path, std::string_view text)
    {
        const Ref<T> asset = ReadJson<T>(text, format, links, path);
        assets[path] = asset.Get();
        return asset;
    }

    void SetPointers() { SetPointers(links); }

    std::string ErrorOfAttack(std::string_view text) const
    {
        try
        {
            AssetLinks badLinks;
            const auto attack = ReadJson<Attack>(text, format, badLinks, "bad");
            SetPointers(badLinks);
            return "no error";
        }
        catch (const JsonException& error)
        {
            return error.Message();
        }
    }

private:
    void SetPointers(AssetLinks& unresolved) const
    {
        unresolved.Resolve(
            [&](std::string_view path)
            {
                const auto asset = assets.find(path);
                return asset == assets.end() ? nullptr : asset->second;
            });
    }
};

TEST_F(AuthoredJsonTest, ObjectsMayReferToEachOther)
{
    const Ref<Attack> first = Read<Attack>("first", R"({"Target": "near", "Next": ["second"]})");
    const Ref<Attack> second = Read<Attack>("second", R"({"Next": "first"})");
    const Ref<Receiver> near = Read<Receiver>("near", "{}");
    SetPointers();

    EXPECT_EQ(first->Target, near.Get());
    EXPECT_EQ(first->Next[0], second.Get());
    EXPECT_EQ(second->Next[0], first.Get());
}

TEST_F(AuthoredJsonTest, MissingMembersBecomeZero)
{
    const Ref<Attack> attack = Read<Attack>("attack", R"({"Target": {}, "Next": [{"Angle": 30}]})");
    EXPECT_EQ(attack->Angle, 0) << "not 90, as in the constructor";
    EXPECT_EQ(attack->Target->Distance, 0) << "not 5, as in the constructor";
    EXPECT_EQ(attack->Next[0]->Angle, 30) << "This member is not missing.";
}

TEST_F(AuthoredJsonTest, ObjectsGetTheirPathAsGuid)
{
    const Ref<Attack> attack = Read<Attack>("attack", R"({"Next": ["other", {"Target": {}}]})");
    EXPECT_EQ(attack->Guid, "attack");
    EXPECT_EQ(attack->Next[1]->Target->Guid, "attack.Next[1].Target");
    EXPECT_EQ(Read<Attack>("other", R"({"Guid": "own"})")->Guid, "own") << "The author has set another one.";
}

TEST_F(AuthoredJsonTest, FindsTheObjectsInsideAnObject)
{
    const Ref<Attack> attack = Read<Attack>("attack", R"({"Next": ["other", {"Target": {}}]})");
    ASSERT_EQ(links.innerAssets.size(), 2u) << "The attack contains another attack, which contains a target.";
    EXPECT_EQ(links.innerAssets[0].path, "attack.Next[1].Target");
    EXPECT_EQ(links.innerAssets[1].path, "attack.Next[1]");
}

TEST_F(AuthoredJsonTest, RejectsWrongMembers)
{
    const Ref<Attack> first = Read<Attack>("first", "{}");
    const Ref<Attack> second = Read<Attack>("second", "{}");
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Target": "far"})", "Line 1, column 12: There is no Receiver 'far'. (in 'bad')"},
        {R"({"Target": "first"})", "Line 1, column 12: 'first' has the type Attack, not Receiver. (in 'bad')"},
        {R"({"Next": [null]})", "Line 1, column 11: An element is missing at 'Next[0]'."},
        {R"({"Next": ["first"], "Next": ["second"]})", "Line 1, column 21: 'Next' appears twice."},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(ErrorOfAttack(text), expected) << text;
}

TEST_F(AuthoredJsonTest, WritesReferencesAsPaths)
{
    const Ref<Attack> first = Read<Attack>("first", "{}");
    const Ref<Attack> second = Read<Attack>("second", R"({"Next": ["first"]})");
    SetPointers();

    const auto pathOf = [&](const Record& asset) { return &asset == first.Get() ? "attacks/first" : "unknown"; };
    EXPECT_EQ(WriteJson(second, {.pathOfAsset = pathOf}),
        R"({"Guid":"second","Target":null,"Next":["attacks/first"],"Angle":0})");
    EXPECT_THROW(WriteJson(second), NotSupportedException) << "This format has no paths.";
}

namespace
{

// Returns the text with one to four random changes.
std::string Damaged(std::string text, std::mt19937& random)
{
    constexpr std::string_view pieces[] = {"{", "}", "[", "]", ",", ":", "\"", "\\", "\\u", "\\ud83d", "null", "1e999",
        "-", "$type", "\"count\":", std::string_view("\0", 1), "\xff", "9999999999999999999999"};
    const auto below = [&](size_t limit) { return random() % limit; };
    for (size_t changes = 1 + below(4); changes > 0 && !text.empty(); changes--)
    {
        const size_t place = below(text.size());
        switch (below(5))
        {
        case 0:
            text[place] = static_cast<char>(random());
            break;
        case 1:
            text.erase(place, below(20));
            break;
        case 2:
            text.insert(place, pieces[below(std::size(pieces))]);
            break;
        case 3: // repeats another part of the text
            text.insert(place, text.substr(below(text.size()), below(60)));
            break;
        default:
            if (below(10) == 0) // rarely, because it can remove nearly everything
                text.resize(place);
        }
    }
    return text;
}

// Reads a player. If this succeeds, the player must stay the same when it is written and read again.
void ReadWriteAndCompare(const std::string& text, const JsonFormat& format)
{
    const Ref<Player> player = ReadJson<Player>(text, format);
    Ref<Player> again;
    EXPECT_NO_THROW(again = ReadJson<Player>(WriteJson(player))) << "The record cannot be read again: " << text;
    EXPECT_TRUE(AreEqual(player.Get(), again.Get())) << text;
}

void ReadAttack(const std::string& text)
{
    AssetLinks links;
    const Ref<Attack> attack = ReadJson<Attack>(text, {}, links, "attack");
    links.Resolve([](std::string_view) { return nullptr; });
}

}

// Damaged documents must either be read or be rejected. DAMAGED_DOCUMENTS=400000 in the environment raises their
// number. Use it together with sanitizers.
TEST(Json, DamagedDocumentsAreReadOrRefused)
{
    const std::pair<std::string, std::function<void(const std::string&)>> documents[] = {
        {WriteJson(PlayerWithAllMembers()), [](const std::string& text) { ReadWriteAndCompare(text, {}); }},
        {WriteJson(PlayerWithAllMembers(), backend),
            [](const std::string& text) { ReadWriteAndCompare(text, backend); }},
        {R"({"Target": "near", "Next": ["second", {"Target": {"Distance": 3}, "Next": [{}], "Angle": 30}]})",
            ReadAttack},
    };
    const char* const wanted = std::getenv("DAMAGED_DOCUMENTS");
    const int count = wanted ? std::atoi(wanted) : 4'000;

    std::mt19937 random(/*seed=*/1);
    int readable = 0;
    for (int i = 0; i < count; i++)
    {
        const auto& [document, read] = documents[i % std::size(documents)];
        const std::string text = Damaged(document, random);
        try
        {
            read(text);
            readable++;
        }
        catch (const JsonException& error)
        {
            EXPECT_GE(error.Line(), 1) << text;
            EXPECT_GE(error.Column(), 1) << text;
        }
    }
    EXPECT_GT(readable, count / 50) << "Nearly all documents were rejected, so hardly any were read to the end.";
}

}
