#include "Base/Json.h"

#include "Base/Fraction.h"
#include "Base/JsonText.h"
#include "Base/NewerJson.h"
#include "Base/RawJson.h"
#include "Base/RecordValues.h"

#include <charconv>
#include <cmath>

namespace Base
{

namespace
{

constexpr int64_t UnknownWord = -1; // No enumeration has this value.
constexpr uint32_t Root = 0;        // the index of the outermost value

// Error messages quote at most this many letters.
constexpr size_t MaxQuotedValueLength = 40;
constexpr size_t MaxQuotedNameLength = 80; // the name of a class or member

bool HasPointOrExponent(std::string_view digits) { return digits.find_first_of(".eE") != std::string_view::npos; }

template<class T>
bool TryReadDigits(std::string_view digits, T& number)
{
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    return error == std::errc() && end == digits.data() + digits.size();
}

// Reads a number that is written with a point or an exponent. Accepts 5.0 and 5e0, but not 5.5.
bool TryReadWithoutFraction(std::string_view digits, int64_t& number)
{
    double exact = 0;
    constexpr double MostExact = 9007199254740992.0; // A double cannot hold every whole number above this.
    if (!TryReadFraction(digits, exact) || exact != std::trunc(exact) || std::abs(exact) > MostExact)
        return false;
    number = static_cast<int64_t>(exact);
    return true;
}

// Accepts 5, 5.0 and 5e0, but not 5.5.
bool TryReadInteger(std::string_view digits, int64_t& number)
{
    return HasPointOrExponent(digits) ? TryReadWithoutFraction(digits, number) : TryReadDigits(digits, number);
}

// Like TryReadInteger, but for numbers from 0 to the highest unsigned 64-bit number. `bits` gets the bits of the
// number.
bool TryReadUnsigned(std::string_view digits, int64_t& bits)
{
    if (digits.starts_with('-'))
        return false;
    if (HasPointOrExponent(digits))
        return TryReadWithoutFraction(digits, bits);
    uint64_t number = 0;
    if (!TryReadDigits(digits, number))
        return false;
    bits = static_cast<int64_t>(number);
    return true;
}

template<class T>
bool TryReadFloat(std::string_view digits, T& number)
{
    // TryReadFraction also accepts "nan" and "inf", and turns numbers that are too large into infinity. Here, only
    // "NaN", "Infinity" and "-Infinity" are allowed.
    return TryReadFraction(digits, number) &&
           (std::isfinite(number) || digits == "NaN" || digits.ends_with("Infinity"));
}

std::string KindOf(const JsonValue& value)
{
    constexpr const char* names[] = {"null", "false", "true", "a number", "a text", "a list", "an object"};
    return names[static_cast<int>(value.kind)];
}

}

// Reads a JSON text into the members that a record's table describes.
class JsonRecordReader
{
public:
    // `links` and `path` are for authored content.
    JsonRecordReader(
        const JsonText& text, const JsonFormat& format, AssetLinks* links = nullptr, std::string_view path = {})
        : text(text), format(format), links(links), path(path)
    {
    }

    bool hasRawNumbers = false; // See RawJson.h.
    bool hasNewWords = false;   // See NewerJson.h.

    void ReadRoot(const ValueType& type, void* value)
    {
        const size_t linksBefore = links ? links->links.size() : 0;
        const size_t assetsBefore = links ? links->innerAssets.size() : 0;
        try
        {
            Read(Root, type, value, /*place=*/{});
        }
        catch (...)
        {
            if (links) // The new links point into an object that is now discarded.
            {
                links->links.resize(linksBefore);
                links->innerAssets.resize(assetsBefore);
            }
            throw;
        }
    }

    void ReadRootInto(const RecordTable& table, void* record)
    {
        if (text[Root].kind != JsonValue::Kind::Object)
            Fail(Root, /*place=*/{}, "Expected an object, not " + KindOf(text[Root]) + ".");
        ReadMembers(Root, table, record, /*place=*/{});
    }

private:
    // The reader's position in the text. It is used in error messages and in the paths of inner objects.
    struct Place
    {
        const Place* outer = nullptr;
        std::string_view name;
        size_t index = 0; // position in a list, if there is no name
        const RecordMember* member = nullptr;

        bool IsSigned() const { return member ? member->use == MemberUse::Signed : outer && outer->IsSigned(); }

        std::string ToText() const
        {
            if (!outer) // The outermost value has no name.
                return {};
            const std::string before = outer->ToText();
            if (name.empty())
                return before + "[" + std::to_string(index) + "]";
            return before.empty() ? std::string(name) : before + "." + std::string(name);
        }
    };

    using Kind = JsonValue::Kind;

    [[noreturn]] void Fail(uint32_t index, const Place& place, std::string message) const
    {
        if (message.ends_with('.'))
            message.pop_back();
        const std::string at = place.ToText();
        text.Fail(text[index], message + (at.empty() ? "." : " at '" + at + "'."));
    }

    [[noreturn]] void FailExpecting(uint32_t index, const Place& place, const char* expected) const
    {
        const JsonValue& value = text[index];
        const bool isShort =
            value.kind == Kind::Number || (value.kind == Kind::Text && value.size <= MaxQuotedValueLength);
        const std::string actual = isShort ? "'" + std::string(text.TextOf(value)) + "'" : KindOf(value);
        Fail(index, place, std::string("Expected ") + expected + ", not " + actual + ".");
    }

    void Read(uint32_t index, const ValueType& type, void* to, const Place& place)
    {
        const JsonValue& value = text[index];
        if (value.kind == Kind::Null)
            return; // The member keeps its value.
        // In authored content, for which `links` is set, only members marked SIGNED may be below 0.
        if (links && value.kind == Kind::Number && text.TextOf(value).starts_with('-') && !place.IsSigned())
            FailExpecting(index, place, "at least 0");

        try
        {
            ReadPresent(index, type, to, place);
        }
        catch (const JsonException&)
        {
            throw;
        }
        catch (const std::exception& error) // thrown while a date, a time span, a key or a custom type was read
        {
            Fail(index, place, error.what());
        }
    }

    void ReadPresent(uint32_t index, const ValueType& type, void* to, const Place& place)
    {
        switch (type.kind)
        {
        case ValueKind::Bool:
            *static_cast<bool*>(to) = ReadBool(index, place);
            break;
        case ValueKind::Integer:
            ReadInteger(index, type, to, place);
            break;
        case ValueKind::Enum:
            ReadEnum(index, type, to, place);
            break;
        case ValueKind::Float:
            if (!TryReadFloat(Letters(index), *static_cast<float*>(to)))
                FailExpecting(index, place, "a number");
            break;
        case ValueKind::Double:
            if (!TryReadFloat(Letters(index), *static_cast<double*>(to)))
                FailExpecting(index, place, "a number");
            break;
        case ValueKind::Text:
            if (!IsPlain(index))
                FailExpecting(index, place, "a text");
            *static_cast<std::string*>(to) = Letters(index);
            break;
        case ValueKind::Date:
            *static_cast<DateTime*>(to) = ReadDate(index, place);
            break;
        case ValueKind::Span:
            *static_cast<TimeSpan*>(to) = ReadSpan(index);
            break;
        case ValueKind::Custom:
            ReadCustom(index, *type.custom, to, place);
            break;
        case ValueKind::Optional:
            ReadOptional(index, type, to, place);
            break;
        case ValueKind::Struct:
            ReadStruct(index, *type.record, to, place);
            break;
        case ValueKind::Record:
        case ValueKind::Owned:
            Details::PutRecord(type, to, ReadRecord(index, *type.record, place));
            break;
        case ValueKind::Authored:
            ReadAuthored(index, type, to, place);
            break;
        case ValueKind::List:
            ReadList(index, type, to, place);
            break;
        case ValueKind::Map:
            ReadMap(index, type, to, place);
            break;
        }
    }

    bool IsPlain(uint32_t index) const { return text[index].kind == Kind::Text || text[index].kind == Kind::Number; }

    // Returns the characters of a text or a number. Numbers may be sent as texts, and texts as numbers. For other
    // values, returns an empty text, which cannot be read as anything.
    std::string_view Letters(uint32_t index) const
    {
        return IsPlain(index) ? text.TextOf(text[index]) : std::string_view();
    }

    bool ReadBool(uint32_t index, const Place& place) const
    {
        const JsonValue& value = text[index];
        if (value.kind == Kind::True || value.kind == Kind::False)
            return value.kind == Kind::True;
        int64_t number = 0; // A bool may also be written as a number.
        if (TryReadInteger(Letters(index), number))
            return number != 0;
        FailExpecting(index, place, "true or false");
    }

    void ReadInteger(uint32_t index, const ValueType& type, void* to, const Place& place) const
    {
        int64_t number = 0;
        const bool isUnsigned64 = !type.isSigned && type.size == sizeof(uint64_t);
        const bool isRead =
            isUnsigned64 ? TryReadUnsigned(Letters(index), number) : TryReadInteger(Letters(index), number);
        if (!isRead)
            FailExpecting(index, place, "a whole number");
        if (!Details::TryPutInteger(type, to, number))
            Fail(index, place, std::string(Letters(index)) + " is out of range.");
    }

    int64_t ReadEnumValue(uint32_t index, const EnumTable& table, const Place& place) const
    {
        const std::string_view letters = Letters(index);
        const bool isText = text[index].kind == Kind::Text;
        const EnumValue* const named = isText ? table.Find(letters) : nullptr;
        if (named)
            return named->value;
        int64_t number = 0; // Both 3 and "3" are accepted.
        if (TryReadInteger(letters, number))
            return number;
        if (!isText)
            FailExpecting(index, place, "a text");
        if (hasNewWords) // A newer program may have written this text, so the text is no error.
            return table.isFlags ? 0 : UnknownWord;
        Fail(index, place,
            "Unknown " + std::string(table.name) + " '" + std::string(letters.substr(0, MaxQuotedValueLength)) + "'.");
    }

    void ReadEnum(uint32_t index, const ValueType& type, void* to, const Place& place) const
    {
        const EnumTable& table = type.enumeration();
        int64_t number = 0;
        if (table.isFlags && text[index].kind == Kind::List)
            for (uint32_t i = index + 1; i < text[index].next; i = text[i].next)
                number |= ReadEnumValue(i, table, place);
        else
            number = ReadEnumValue(index, table, place);
        const bool fits = Details::TryPutInteger(type, to, number);
        // An unsigned enumeration cannot hold UnknownWord, which is -1. Its highest number is stored instead.
        if (!fits && number != UnknownWord)
            Fail(index, place, std::to_string(number) + " is out of range.");
    }

    TimeSpan ReadSpan(uint32_t index) const
    {
        int64_t ticks = 0;
        const bool isBinary = format.binaryTimes && TryReadInteger(Letters(index), ticks);
        return isBinary ? TimeSpan::FromTicks(ticks) : TimeSpan::FromText(Letters(index));
    }

    DateTime ReadDate(uint32_t index, const Place& place) const
    {
        if (text[index].kind == Kind::Text)
            return DateTime::FromText(Letters(index));
        int64_t number = 0;
        if (text[index].kind != Kind::Number || !TryReadDigits(Letters(index), number))
            FailExpecting(index, place, "a date");
        return format.binaryTimes ? DateTime::FromBinary(number) : DateTime::FromUnixMilliseconds(number);
    }

    // {"raw": 6554} contains the bits of a fixed-point number. Returns the index of the value 6554, or nothing if the
    // JSON value is not such an object.
    std::optional<uint32_t> FindRaw(uint32_t index) const
    {
        const bool hasOneMember = text[index].kind == Kind::Object && text[index].size == 1;
        return hasOneMember ? FindValue(index, "raw") : std::nullopt;
    }

    // The JSON may contain the bits of a fixed-point number: as {"raw": 6554}, or as 6554 if all numbers are raw.
    // Returns these bits, or nothing if the JSON contains the number itself.
    std::optional<int64_t> ReadBits(uint32_t index, const Place& place) const
    {
        int64_t bits = 0;
        const std::optional<uint32_t> rawIndex = FindRaw(index);
        if (rawIndex && TryReadInteger(Letters(*rawIndex), bits))
            return bits;
        if (!hasRawNumbers)
            return std::nullopt;
        if (!TryReadInteger(Letters(index), bits))
            FailExpecting(index, place, "a whole number");
        return bits;
    }

    void ReadCustom(uint32_t index, const CustomOperations& custom, void* to, const Place& place) const
    {
        const bool isFixedPoint = custom.readRaw != nullptr; // Other types have no such function.
        const std::optional<int64_t> bits = isFixedPoint ? ReadBits(index, place) : std::nullopt;
        if (bits)
            return custom.readRaw(to, *bits);
        if (!IsPlain(index))
            FailExpecting(index, place, custom.isText ? "a text" : "a number");
        custom.read(to, Letters(index));
    }

    void ReadOptional(uint32_t index, const ValueType& type, void* to, const Place& place)
    {
        // 0 means that there is no date.
        if (type.element->kind == ValueKind::Date && text[index].kind == Kind::Number && Letters(index) == "0")
            type.optional->clear(to);
        else
            Read(index, *type.element, type.optional->create(to), place);
    }

    // A struct may also be written as the list of its members: [1.5, 2] is a position.
    void ReadStruct(uint32_t index, const RecordTable& table, void* to, const Place& place)
    {
        const JsonValue& value = text[index];
        if (value.kind == Kind::Object)
            return ReadMembers(index, table, to, place);
        if (value.kind != Kind::List || value.size != table.memberCount)
            FailExpecting(index, place, "an object");

        uint32_t element = index + 1;
        for (size_t i = 0; i < table.memberCount; i++, element = text[element].next)
        {
            const RecordMember& member = table.members[i];
            Read(element, *member.type, Details::PlaceOf(member, to),
                {.outer = &place, .name = member.name, .member = &member});
        }
    }

    std::unique_ptr<Record> ReadRecord(uint32_t index, const RecordTable& declared, const Place& place)
    {
        if (text[index].kind != Kind::Object)
            FailExpecting(index, place, "an object");

        const RecordTable& table = declared.classCount > 0 ? ClassOf(index, declared, place) : declared;
        if (!table.create)
            Fail(index, place, std::string(table.name) + " is abstract: \"$type\" must say which one is meant.");

        std::unique_ptr<Record> record(table.create());
        if (table.missingIsZero)
            ClearMembers(*record);
        ReadMembers(index, table, record.get(), place);
        if (links) // Only authored objects have a path.
            SetPath(table, record.get(), place);
        return record;
    }

    std::string PathOf(const Place& place) const
    {
        const std::string inner = place.ToText();
        return std::string(path) + (inner.empty() || inner.starts_with('[') ? "" : ".") + inner;
    }

    // Sets the members marked PATH, unless the author has given them another text.
    void SetPath(const RecordTable& table, void* record, const Place& place) const
    {
        Details::ForEachMember(table,
            [&](const RecordMember& member)
            {
                if (member.use == MemberUse::Path && Details::IsNull(*member.type, Details::PlaceOf(member, record)))
                    *static_cast<std::string*>(Details::PlaceOf(member, record)) = PathOf(place);
            });
    }

    // Returns the index of the value that an object has for a key. In `text`, an object is followed by its keys, each
    // with its value.
    std::optional<uint32_t> FindValue(uint32_t object, std::string_view wanted) const
    {
        for (uint32_t key = object + 1; key < text[object].next; key = text[key + 1].next)
            if (text.TextOf(text[key]) == wanted)
                return key + 1;
        return std::nullopt;
    }

    const RecordTable& ClassOf(uint32_t index, const RecordTable& declared, const Place& place) const
    {
        const std::optional<uint32_t> type = FindValue(index, "$type");
        if (!type)
            return declared;

        const std::string_view name = ClassName(*type);
        const RecordTable* found =
            Details::FindClass(declared, [&](const RecordTable& candidate) { return candidate.name == name; });
        if (!found)
            Fail(*type, place,
                "'" + std::string(name.substr(0, MaxQuotedNameLength)) + "' is no known " + std::string(declared.name) +
                    ".");
        return *found;
    }

    std::string_view ClassName(uint32_t index) const
    {
        std::string_view name = Letters(index);
        if (name.starts_with(format.typePrefix) && name.ends_with(format.typeSuffix) &&
            name.size() > format.typePrefix.size() + format.typeSuffix.size())
        {
            name.remove_prefix(format.typePrefix.size());
            name.remove_suffix(format.typeSuffix.size());
        }
        return name;
    }

    void ReadMembers(uint32_t index, const RecordTable& table, void* record, const Place& place)
    {
        const RecordMember* previous = nullptr;
        std::vector<uint32_t> readOffsets; // Members are compared by offset, because a member can have several keys.
        // In `text`, an object is followed by its keys, each with its value.
        for (uint32_t key = index + 1; key < text[index].next; key = text[key + 1].next)
        {
            const std::string_view name = text.TextOf(text[key]);
            const RecordMember* found = FindMember(table, name, previous);
            if (!found)
            {
                CheckKeyWithoutMember(key, name, table, place);
                continue;
            }
            previous = found;
            // Links hold the addresses of pointers. Reading a member twice would make these addresses invalid.
            if (links)
            {
                if (std::find(readOffsets.begin(), readOffsets.end(), found->offset) != readOffsets.end())
                    Fail(key, place, "'" + std::string(found->name) + "' appears twice.");
                readOffsets.push_back(found->offset);
            }
            const bool isSkipped = found->use == MemberUse::Local && format.skipLocal;
            if (!isSkipped)
                Read(key + 1, *found->type, Details::PlaceOf(*found, record),
                    {.outer = &place, .name = name, .member = found});
        }
    }

    std::string_view NameOf(const RecordMember& member) const
    {
        return format.memberNames && member.use != MemberUse::Former ? member.name : member.key;
    }

    // Members are mostly in the order of their table, so the member after the previous one is tried first. Every table
    // ends with an empty member, which has no type.
    const RecordMember* FindMember(const RecordTable& table, std::string_view name, const RecordMember* previous) const
    {
        if (previous && previous[1].type && NameOf(previous[1]) == name)
            return previous + 1;
        for (const RecordTable* part = &table; part; part = part->parent)
            for (size_t i = 0; i < part->memberCount; i++)
                if (NameOf(part->members[i]) == name)
                    return &part->members[i];
        return nullptr;
    }

    // Throws if the format refuses unknown keys. The key "$type" names a class instead of a member.
    void CheckKeyWithoutMember(uint32_t key, std::string_view name, const RecordTable& table, const Place& place) const
    {
        if (name == "$type")
        {
            // If the table lists classes, ClassOf has already checked the name.
            if (table.classCount == 0 && ClassName(key + 1) != table.name)
                Fail(key + 1, place, "Only the type " + std::string(table.name) + " is allowed here.");
        }
        else if (format.refuseUnknown)
            Fail(key, place,
                std::string(table.name) + " has no member '" + std::string(name.substr(0, MaxQuotedNameLength)) + "'.");
    }

    // A text is the path of a shared object. A JSON object defines a new one.
    void ReadAuthored(uint32_t index, const ValueType& type, void* to, const Place& place)
    {
        if (!links)
            Fail(index, place, "An authored object is not allowed here.");
        if (text[index].kind == Kind::Text)
        {
            const JsonText::Position position = text.PositionOf(text[index]);
            links->links.push_back({.path = std::string(Letters(index)),
                .pointer = to,
                .type = &type,
                .owner = std::string(path),
                .line = position.line,
                .column = position.column});
            return;
        }
        const Ref<Record> asset(ReadRecord(index, *type.record, place).release());
        type.pointer->set(to, asset.Get());
        links->innerAssets.push_back({.path = PathOf(place), .asset = asset}); // keeps the object alive
    }

    void ReadList(uint32_t index, const ValueType& type, void* to, const Place& place)
    {
        const JsonValue& value = text[index];
        if (value.kind != Kind::List) // A list with a single element is sometimes sent without its brackets.
        {
            type.list->create(to, 1);
            return Read(index, *type.element, type.list->at(to, 0), place);
        }

        type.list->create(to, value.size);
        uint32_t element = index + 1;
        for (size_t i = 0; i < value.size; i++, element = text[element].next)
        {
            const Place inner = PlaceOfElement(element, *type.element, i, place);
            const bool isPointer = type.element->kind == ValueKind::Authored || type.element->kind == ValueKind::Owned;
            if (isPointer && text[element].kind == Kind::Null) // Lists of pointers must not contain null.
                Fail(element, inner, "An element is missing.");
            Read(element, *type.element, type.list->at(to, i), inner);
        }
    }

    // If an authored object in a list has an id, its path contains the id instead of the list's name and the position:
    // "catalogs/Chests.VaultChest". So the path stays the same if other objects are inserted before this one.
    Place PlaceOfElement(uint32_t index, const ValueType& type, size_t position, const Place& list) const
    {
        const bool mayHaveId = type.kind == ValueKind::Authored && text[index].kind == Kind::Object;
        const std::optional<uint32_t> id = mayHaveId ? FindValue(index, "id") : std::nullopt;
        if (!id || Letters(*id).empty())
            return {.outer = &list, .index = position};
        const Place* const outer = list.outer ? list.outer : &list; // An outermost list adds no name to the path.
        return {.outer = outer, .name = Letters(*id)};
    }

    void ReadMap(uint32_t index, const ValueType& type, void* to, const Place& place)
    {
        if (text[index].kind != Kind::Object)
            FailExpecting(index, place, "an object");

        type.map->create(to, text[index].size);
        for (uint32_t key = index + 1; key < text[index].next; key = text[key + 1].next)
        {
            const std::string_view name = text.TextOf(text[key]);
            // Links hold the addresses of pointers. Reading a value twice would make these addresses invalid.
            if (links && type.map->find(to, name))
                Fail(key, place, "'" + std::string(name) + "' appears twice.");
            Read(key + 1, *type.element, type.map->add(to, name), {.outer = &place, .name = name});
        }
    }

    const JsonText& text;
    const JsonFormat& format;
    AssetLinks* links;
    std::string_view path;
};

JsonException::JsonException(const std::string& message, int line, int column)
    : FormatException("Line " + std::to_string(line) + ", column " + std::to_string(column) + ": " + message),
      line(line),
      column(column)
{
}

void AssetLinks::Resolve(const std::function<const Record*(std::string_view path)>& find)
{
    for (const Link& link : links)
    {
        const RecordTable& expected = *link.type->record;
        const Record* asset = find(link.path);
        const auto throwError = [&](const std::string& message)
        { throw JsonException(message + " (in '" + link.owner + "')", link.line, link.column); };
        if (!asset)
            throwError("There is no " + std::string(expected.name) + " '" + link.path + "'.");
        if (!asset->GetRecordTable().Is(expected))
            throwError("'" + link.path + "' has the type " + std::string(asset->GetRecordTable().name) + ", not " +
                       std::string(expected.name) + ".");
        link.type->pointer->set(link.pointer, asset);
    }
    links.clear();
    kept.clear(); // These objects were only kept until their pointers were set.
}

void Details::ReadJson(std::string_view text, const ValueType& type, void* value, const JsonFormat& format,
    AssetLinks* links, std::string_view path)
{
    const JsonText parsed(text);
    JsonRecordReader(parsed, format, links, path).ReadRoot(type, value);
}

void Details::ReadNewerJson(std::string_view text, const ValueType& type, void* value, const JsonFormat& format)
{
    const JsonText parsed(text);
    JsonRecordReader reader(parsed, format);
    reader.hasNewWords = true;
    reader.ReadRoot(type, value);
}

void ReadJsonInto(Record& record, std::string_view text, const JsonFormat& format)
{
    const JsonText parsed(text);
    JsonRecordReader(parsed, format).ReadRootInto(record.GetRecordTable(), &record);
}

void ReadRawJsonInto(Record& record, std::string_view text)
{
    const JsonText parsed(text);
    const JsonFormat format;
    JsonRecordReader reader(parsed, format);
    reader.hasRawNumbers = true;
    reader.ReadRootInto(record.GetRecordTable(), &record);
}

}
