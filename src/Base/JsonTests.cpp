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
RECORD(WinTask, Task, FIELD(Hero, "h"))
using Tasks = Classes<WinTask>;
RECORD_FAMILY(Task, Record, Tasks, FIELD(Count, "c"))
RECORD(Player, Record, FIELD(Id, "id"), ALWAYS(Description, "d"), FIELD(Seen, "s"), FIELD(Created, "cr"),
    FIELD(Best, "be"), FIELD(Open, "op"), FIELD(Luck, "l"), FIELD(Share, "sh"), FIELD(Coins, "co"), FIELD(Level, "le"),
    FIELD(Tasks, "ts"), FIELD(Scores, "sc"), FIELD(ByNumber, "bn"), FIELD(Names, "na"), FIELD(Owned, "ow"),
    FIELD(Wait, "w"), FIELD(Position, "p"), FIELD(Tint, "ti"), LOCAL(Muted, "m"), FORMER(Id, "identity"))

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

Ref<Player> SomePlayer()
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

TEST(Json, WritesMembersInTheOrderOfTheirTable)
{
    EXPECT_EQ(WriteJson(SomePlayer()),
        R"({"id":"Zoë \"\\\n\u0001 😀","d":"",)"
        R"("s":1609459200000,)" // an optional date, in milliseconds since 1970
        R"("cr":"2024-02-29T13:05:00.5Z",)"
        R"("be":3,"op":3,"l":0.2,)"
        R"("sh":"-Infinity",)" // JSON has no number for infinity.
        R"("co":-9223372036854775808,"le":255,)"
        R"("ts":[{"$type":"WinTask","c":7,"h":null},null],)" // The inherited member "c" comes first.
        R"("sc":{"b":1,"a":2},)"                             // in the order in which the keys were added
        R"("bn":{"-3":{"$type":"WinTask","c":0,"h":null}},)"
        R"("na":["","x"],)"
        R"("ow":[{"$type":"WinTask","c":0,"h":null}],)"
        R"("w":"00:00:01.5000000",)"
        R"("p":{"x":1.5,"y":2},)"
        R"("ti":"#FF00AA80",)"
        R"("m":true})");
}

// The backend gets no empty texts, and no members that are null or local. The text "d" is marked ALWAYS, so it is
// written.
TEST(Json, BackendFormatSkipsNullAndLocalMembers)
{
    EXPECT_EQ(WriteJson(New<Player>(), backend),
        R"({"d":"","cr":"0001-01-01T00:00:00","be":"common","op":[],"l":0.3,"sh":0,"co":0,"le":0,"ow":[],)"
        R"("p":{"x":0,"y":0},"ti":"#"})");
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

TEST(Json, ReportsSkipNullFalseAndEmptyTexts)
{
    const Report report;
    EXPECT_EQ(WriteReportJson(&report), R"({"floats":[],"double":0.0,"count":0})");
    EXPECT_EQ(WriteReportJson(nullptr), "null");
}

TEST(Json, ReportsWriteInheritedMembersLast)
{
    Report report;
    report.Id = "replaced by OwnId, which has the same key";
    report.OwnId = "a\nb\u2028";
    report.First = "1";
    report.IsNew = true;
    report.IsSold = false;
    report.Text = "";
    report.Floats = {3, 0.1f, 1099.14246f, 1e7f, 1e20f, std::numeric_limits<float>::infinity()};
    report.Double = 0.1;
    report.Date = DateTime(2030, 1, 15, 12, 0, 0, DateTimeKind::Utc);
    report.Other = New<Report>();
    report.Numbers = {1};
    EXPECT_EQ(WriteReportJson(&report),
        R"({"first":"1",)" // inherited, but marked ALWAYS
        R"("id":"a\nb\u2028","new":true,)"
        R"("sold":false,"text":"",)" // An optional member is written if it has any value.
        R"("floats":[3.0,0.1,1099.14246,1E+07,1E+20,"Infinity"],"double":0.1,"date":"2030-01-15T12:00:00Z",)"
        R"("other":{"floats":[],"double":0.0,"count":0},"numbers":[1],)"
        R"("count":0})");
}

TEST(Json, ReadingReturnsTheWrittenRecord)
{
    const Ref<Player> player = SomePlayer();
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
    const Ref<Player> player = SomePlayer();
    EXPECT_EQ(WriteJson(player->Wait, binary), "15000000") << "1.5 seconds have 15 million ticks.";
    EXPECT_EQ(ReadJson<Player>(WriteJson(player, binary), binary)->Created.Kind(), DateTimeKind::Utc);
}

TEST(Json, LocalMembersAreNeitherSentNorReceived)
{
    const Ref<Player> player = SomePlayer();
    const Ref<Player> restored = ReadJson<Player>(WriteJson(player, backend), backend);
    EXPECT_FALSE(restored->Muted);
    EXPECT_FALSE(ReadPlayer(R"({"m":true})")->Muted);

    restored->Muted = true;
    EXPECT_TRUE(AreEqual(restored.Get(), player.Get())) << "All other members are the same.";
}

TEST(Json, ReadsNumbersInDifferentForms)
{
    EXPECT_EQ(ReadPlayer(R"({"co":5.0})")->Coins, 5);
    EXPECT_EQ(ReadPlayer(R"({"co":"12"})")->Coins, 12);
    EXPECT_EQ(ReadPlayer(R"({"id":12})")->Id, "12");
    EXPECT_TRUE(std::isnan(ReadPlayer(R"({"l":"NaN"})")->Luck));
    EXPECT_EQ(ReadPlayer(R"({"l":1e-60})")->Luck, 0.0f) << "A number that is too small becomes 0.";
    EXPECT_EQ(ReadPlayer(R"({"l":1.4e-45})")->Luck, std::numeric_limits<float>::denorm_min());
    EXPECT_EQ(ReadPlayer(R"({"l":null})")->Luck, 0.3f) << "Null keeps the constructor's value.";
    EXPECT_EQ(ReadPlayer(R"({"p":{"x":{"raw":7}}})")->Position.X.Raw, 7);
}

TEST(Json, ReadsEnumerationsInDifferentForms)
{
    for (const char* rare : {"3", "\"rare\"", "\"Rare\"", "\"RARE\"", "\"3\""})
        EXPECT_EQ(ReadPlayer("{\"be\":" + std::string(rare) + "}")->Best, Rarity::Rare) << rare;
    EXPECT_EQ(ReadPlayer(R"({"op":["l","Right"]})")->Open, LeftAndRight);
}

TEST(Json, ReadsDatesInDifferentForms)
{
    EXPECT_FALSE(ReadPlayer(R"({"s":0})")->Seen) << "0 means that there is no date.";
    EXPECT_EQ(ReadPlayer(R"({"s":"2021-01-01T00:00:00Z"})")->Seen, DateTime(2021, 1, 1));
    EXPECT_EQ(ReadPlayer(R"({"s":-62135596800000})")->Seen, DateTime::MinValue()) << "milliseconds since 1970";
}

TEST(Json, ReadsListsAndObjectsInDifferentForms)
{
    EXPECT_EQ(ReadJson<List<int32_t>>("[1,2]").size(), 2u);
    EXPECT_EQ(ReadPlayer(R"({"na":"only"})")->Names[0], "only") << "A single element needs no brackets.";
    EXPECT_EQ(ReadPlayer(R"({"p":[1.5,2]})")->Position.X.Raw, 3) << "A struct may be a list.";
    EXPECT_EQ(As<WinTask>(ReadPlayer(R"({"ts":[{"h":"x","$type":"Demo.Data.WinTask, Demo"}]})")->Tasks[0])->Hero, "x")
        << "The type may come last.";
    EXPECT_FALSE(ReadJson<Player>("null"));
}

TEST(Json, FindsMembersByTheirExactKeys)
{
    EXPECT_EQ(ReadPlayer(R"({"identity":"old"})")->Id, "old") << "This is a former key of the member.";
    EXPECT_EQ(ReadPlayer(R"({"ID":"x","unknown":[{}]})")->Id, "") << "Other keys are skipped.";
}

TEST(Json, ErrorsNameTheLineAndTheColumn)
{
    const std::pair<const char*, const char*> cases[] = {
        {"", "Line 1, column 1: The document is empty."},
        {"{\n \"id\" 5}", "Line 2, column 7: Missing a colon after a name of object member."},
        {"{\"id\":\"x\"} {", "Line 1, column 12: The document root must not be followed by other values."},
        {"{\n  \"be\": \"Epic\"}", "Line 2, column 9: Unknown Rarity 'Epic' at 'be'."},
        {"{\"co\":5.5}", "Line 1, column 7: Expected a whole number, not '5.5' at 'co'."},
        {"{\"co\":9223372036854775808}",
            "Line 1, column 7: Expected a whole number, not '9223372036854775808' at 'co'."},
        {"{\"le\":256}", "Line 1, column 7: 256 is out of range at 'le'."},
        {"{\"p\":[{\"raw\":2147483648},0]}", "Line 1, column 7: 2147483648 is out of range at 'p.X'."},
        {"{\"s\":1e300}", "Line 1, column 6: Expected a date, not '1e300' at 's'."},
        {"{\"s\":9223372036854775807}", "Line 1, column 6: A date must be between the years 1 and 9999 at 's'."},
        {"{\"ti\":\"red\"}", "Line 1, column 7: A colour begins with '#' at 'ti'."},
        {"{\"bn\":{\"x\":null}}", "Line 1, column 7: 'x' is no key of this map at 'bn'."},
        {"{\"sc\":[]}", "Line 1, column 7: Expected an object, not a list at 'sc'."},
        {"{\"ts\":[null,{\"c\":1}]}",
            "Line 1, column 13: Task is abstract: \"$type\" must say which one is meant at 'ts[1]'."},
        {"{\"ts\":[{\"$type\":\"Player\"}]}", "Line 1, column 17: 'Player' is no known Task at 'ts[0]'."},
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

// Two attacks that refer to each other, and a receiver that the first one refers to. The first attack also contains an
// attack without a name, which contains a receiver.
struct AuthoredJsonTest : testing::Test
{
    const JsonFormat format{.memberNames = true, .refuseUnknown = true};
    AssetLinks links;
    const Ref<Attack> first = ReadJson<Attack>(
        R"({"Target": "near", "Next": ["second", {"Target": {}, "Angle": 30}]})", format, links, "first");
    const Ref<Attack> second = ReadJson<Attack>(R"({"Guid": "own", "Next": "first"})", format, links, "second");
    const Ref<Receiver> near = ReadJson<Receiver>("{}", format, links, "near");

    AuthoredJsonTest() { ResolveLinks(links); }

    void ResolveLinks(AssetLinks& unresolved) const
    {
        const std::map<std::string_view, const Record*> assets{
            {"first", first.Get()}, {"second", second.Get()}, {"near", near.Get()}};
        unresolved.Resolve([&](std::string_view path) { return assets.contains(path) ? assets.at(path) : nullptr; });
    }
};

TEST_F(AuthoredJsonTest, ObjectsMayReferToEachOther)
{
    EXPECT_EQ(first->Target, near.Get());
    EXPECT_EQ(first->Next[0], second.Get());
    EXPECT_EQ(second->Next[0], first.Get());
}

TEST_F(AuthoredJsonTest, MissingMembersBecomeZero)
{
    EXPECT_EQ(first->Angle, 0) << "not 90, as in the constructor";
    EXPECT_EQ(first->Next[1]->Angle, 30);
    EXPECT_EQ(first->Next[1]->Target->Distance, 0) << "not 5, as in the constructor";
}

TEST_F(AuthoredJsonTest, ObjectsGetTheirPathAsGuid)
{
    EXPECT_EQ(first->Guid, "first");
    EXPECT_EQ(first->Next[1]->Target->Guid, "first.Next[1].Target");
    EXPECT_EQ(second->Guid, "own") << "The author has set another one.";

    ASSERT_EQ(links.innerAssets.size(), 2u);
    EXPECT_EQ(links.innerAssets[0].path, "first.Next[1].Target");
    EXPECT_EQ(links.innerAssets[1].path, "first.Next[1]");
}

TEST_F(AuthoredJsonTest, RejectsWrongMembers)
{
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Target": "far"})", "Line 1, column 12: There is no Receiver 'far'. (in 'bad')"},
        {R"({"Target": "first"})", "Line 1, column 12: 'first' has the type Attack, not Receiver. (in 'bad')"},
        {R"({"Next": [null]})", "Line 1, column 11: An element is missing at 'Next[0]'."},
        {R"({"Next": ["first"], "Next": ["second"]})", "Line 1, column 21: 'Next' appears twice."},
    };
    for (const auto& [text, expected] : cases)
    {
        try
        {
            AssetLinks badLinks;
            const auto bad = ReadJson<Attack>(text, format, badLinks, "bad");
            ResolveLinks(badLinks);
            ADD_FAILURE() << text;
        }
        catch (const JsonException& error)
        {
            EXPECT_EQ(error.Message(), expected);
        }
    }
}

TEST_F(AuthoredJsonTest, WritesReferencesAsPaths)
{
    const auto pathOf = [&](const Record& asset) { return &asset == first.Get() ? "first" : "?"; };
    EXPECT_EQ(WriteJson(second, {.pathOfAsset = pathOf}), R"({"Guid":"own","Target":null,"Next":["first"],"Angle":0})");
    EXPECT_THROW(WriteJson(second), NotSupportedException) << "This format has no paths.";
}

namespace
{

// Returns the text with one to four random changes.
std::string Damaged(std::string text, std::mt19937& random)
{
    constexpr std::string_view pieces[] = {"{", "}", "[", "]", ",", ":", "\"", "\\", "\\u", "\\ud83d", "null", "1e999",
        "-", "$type", "\"c\":", std::string_view("\0", 1), "\xff", "9999999999999999999999"};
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

}

// Damaged documents must either be read or be rejected. DAMAGED_DOCUMENTS=400000 in the environment raises their
// number. Use it together with sanitizers.
TEST(Json, DamagedDocumentsAreReadOrRefused)
{
    const auto readPlayer = [](const std::string& text, const JsonFormat& format)
    {
        const Ref<Player> player = ReadJson<Player>(text, format);
        Ref<Player> again;
        EXPECT_NO_THROW(again = ReadJson<Player>(WriteJson(player))) << "The record cannot be read again: " << text;
        EXPECT_TRUE(AreEqual(player.Get(), again.Get())) << text;
    };
    const auto readAttack = [](const std::string& text)
    {
        AssetLinks links;
        const Ref<Attack> attack = ReadJson<Attack>(text, {}, links, "attack");
        links.Resolve([](std::string_view) { return nullptr; });
    };
    const std::pair<std::string, std::function<void(const std::string&)>> documents[] = {
        {WriteJson(SomePlayer()), [&](const std::string& text) { readPlayer(text, {}); }},
        {WriteJson(SomePlayer(), backend), [&](const std::string& text) { readPlayer(text, backend); }},
        {R"({"Target": "near", "Next": ["second", {"Target": {"Distance": 3}, "Next": [{}], "Angle": 30}]})",
            readAttack},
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
