#include "Base/Fraction.h"
#include "Base/Json.h"
#include "Base/RawJson.h"
#include "Base/RecordValues.h"
#include "Base/ReportJson.h"
#include "Base/Unicode.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Base
{

namespace
{

// Escapes characters that some programs treat as line breaks. In JSON, they can only occur inside texts, so they can be
// replaced everywhere.
void EscapeLineBreaks(std::string& json)
{
    ReplaceAll(json, "\u0085", "\\u0085");
    ReplaceAll(json, "\u2028", "\\u2028");
    ReplaceAll(json, "\u2029", "\\u2029");
}

class JsonWriter
{
public:
    explicit JsonWriter(const JsonFormat& format) : format(format) {}

    std::string text;
    std::span<const RawConverter> rawConverters;
    bool isReport = false; // See ReportJson.h.

    void Write(const ValueType& type, const void* value)
    {
        switch (type.kind)
        {
        case ValueKind::Bool:
            text += *static_cast<const bool*>(value) ? "true" : "false";
            break;
        case ValueKind::Integer:
            if (type.isSigned)
                WriteNumber(Details::IntegerIn(type, value));
            else
                WriteNumber(static_cast<uint64_t>(Details::IntegerIn(type, value)));
            break;
        case ValueKind::Enum:
            WriteEnum(type, Details::IntegerIn(type, value));
            break;
        case ValueKind::Float:
            WriteFloat(*static_cast<const float*>(value));
            break;
        case ValueKind::Double:
            WriteFloat(*static_cast<const double*>(value));
            break;
        case ValueKind::Text:
            WriteText(*static_cast<const std::string*>(value));
            break;
        case ValueKind::Date:
            WriteDate(*static_cast<const DateTime*>(value));
            break;
        case ValueKind::Span:
            WriteSpan(*static_cast<const TimeSpan*>(value));
            break;
        case ValueKind::Custom:
            WriteCustom(*type.custom, value);
            break;
        case ValueKind::Optional:
            WriteOptional(type, type.optional->get(value));
            break;
        case ValueKind::Struct:
            text += '{';
            WriteMembers(*type.record, value);
            text += '}';
            break;
        case ValueKind::Record:
        case ValueKind::Owned:
            WriteRecord(Details::RecordIn(type, value), type.record);
            break;
        case ValueKind::Authored:
            WriteAuthored(type.pointer->get(value));
            break;
        case ValueKind::List:
            WriteList(type, value);
            break;
        case ValueKind::Map:
            WriteMap(type, value);
            break;
        }
    }

    // `declared` is the class that a reader expects. If the record is of another class, "$type" names that class,
    // except in reports.
    void WriteRecord(const Record* record, const RecordTable* declared)
    {
        if (!record)
        {
            text += "null";
            return;
        }
        ++depth;
        if (depth > Details::DeepestNesting)
            throw InvalidOperationException(
                "This " + std::string(declared->name) + " cannot be written: it contains itself.");

        const RecordTable& table = record->GetRecordTable();
        text += '{';
        if (&table != declared && !isReport)
        {
            text += "\"$type\":";
            WriteText(std::string(format.typePrefix).append(table.name).append(format.typeSuffix));
        }
        WriteMembers(table, record);
        text += '}';
        --depth;
    }

    // The reader of the outermost record expects its class, so "$type" is not written.
    void WriteOutermostRecord(const Record* record)
    {
        WriteRecord(record, record ? &record->GetRecordTable() : nullptr);
    }

private:
    template<class T>
    void WriteNumber(T number)
    {
        char digits[32];
        text.append(digits, std::to_chars(digits, digits + sizeof(digits), number).ptr);
    }

    // JSON has no numbers for infinity and not-a-number, so they are written as texts.
    template<class T>
    void WriteFloat(T number)
    {
        if (std::isnan(number))
            WriteText("NaN");
        else if (std::isinf(number))
            WriteText(number > 0 ? "Infinity" : "-Infinity");
        else if (isReport)
            WriteReportFloat(number);
        else
            WriteNumber(number);
    }

    // Reports contain numbers such as 1.0, 0.1, 1099.14246 and 1E+20. A float has up to 7 digits, a double up to 15. If
    // these digits do not give the same number again, up to two more digits are written.
    template<class T>
    void WriteReportFloat(T number)
    {
        constexpr int UsualDigits = std::same_as<T, float> ? 7 : 15;
        std::string letters = WithDigits(number, UsualDigits);
        T readAgain = 0;
        TryReadFraction(letters, readAgain);
        if (readAgain != number)
            letters = WithDigits(number, UsualDigits + 2);
        std::ranges::replace(letters, 'e', 'E');
        text += letters;
        if (letters.find_first_of(".E") == std::string::npos)
            text += ".0";
    }

    static std::string WithDigits(double number, int digits)
    {
        char letters[40];
        const auto written =
            std::to_chars(letters, letters + sizeof(letters), number, std::chars_format::general, digits);
        return std::string(letters, written.ptr);
    }

    void WriteText(std::string_view letters)
    {
        text += '"';
        size_t written = 0;
        for (size_t i = 0; i < letters.size(); i++)
        {
            const unsigned char letter = static_cast<unsigned char>(letters[i]);
            if (letter >= 0x20 && letter != '"' && letter != '\\')
                continue;
            text += letters.substr(written, i - written);
            WriteEscaped(letter);
            written = i + 1;
        }
        text += letters.substr(written);
        text += '"';
    }

    void WriteEscaped(unsigned char letter)
    {
        constexpr const char* HexDigits = "0123456789abcdef";
        switch (letter)
        {
        case '"':
            text += "\\\"";
            break;
        case '\\':
            text += "\\\\";
            break;
        case '\b':
            text += "\\b";
            break;
        case '\f':
            text += "\\f";
            break;
        case '\n':
            text += "\\n";
            break;
        case '\r':
            text += "\\r";
            break;
        case '\t':
            text += "\\t";
            break;
        default:
            text += "\\u00";
            text += HexDigits[letter >> 4];
            text += HexDigits[letter & 0xF];
        }
    }

    void WriteSpan(TimeSpan span)
    {
        if (format.binaryTimes)
            WriteNumber(span.Ticks());
        else
            WriteText(span.ToText());
    }

    void WriteDate(DateTime date)
    {
        if (format.binaryTimes)
            return WriteNumber(date.ToBinary());

        std::string letters = date.ToText("yyyy-MM-dd'T'HH:mm:ss.fffffff");
        letters.erase(letters.find_last_not_of('0') + 1); // the zeros at the end of the fraction
        if (letters.back() == '.')
            letters.pop_back();
        const std::string timeZone = date.ToText("K");
        WriteText(letters + timeZone);
    }

    void WriteEnum(const ValueType& type, int64_t number)
    {
        if (!format.enumTexts)
            return WriteNumber(number);
        const EnumTable& table = type.enumeration();
        if (table.isFlags)
            return WriteFlags(table, number);

        const EnumValue* const value = table.Find(number);
        if (value)
            WriteText(format.memberNames ? value->name : value->text);
        else
            WriteNumber(number); // Numbers that the enumeration lacks have no text.
    }

    void WriteFlags(const EnumTable& table, int64_t number)
    {
        text += '[';
        for (size_t i = 0; i < table.valueCount; i++)
        {
            const EnumValue& flag = table.values[i];
            if (flag.value == 0 || (number & flag.value) != flag.value)
                continue;
            Separate();
            WriteText(format.memberNames ? flag.name : flag.text);
        }
        text += ']';
    }

    void WriteCustom(const CustomOperations& custom, const void* value)
    {
        // There are converters only in raw JSON, which contains the bits of fixed-point numbers.
        for (const RawConverter& converter : rawConverters)
            if (converter.type.custom == &custom)
                return WriteNumber(converter.getRaw(value));

        if (!custom.isText)
        {
            custom.append(value, text);
            return;
        }
        std::string letters;
        custom.append(value, letters);
        WriteText(letters);
    }

    // The backend expects optional dates in milliseconds since 1970.
    void WriteOptional(const ValueType& type, const void* value)
    {
        if (!value)
            text += "null";
        else if (type.element->kind == ValueKind::Date && !format.binaryTimes && !isReport)
            WriteNumber(static_cast<const DateTime*>(value)->UnixMilliseconds());
        else
            Write(*type.element, value);
    }

    void WriteAuthored(const Record* asset)
    {
        if (!asset)
            text += "null";
        else if (format.pathOfAsset)
            WriteText(format.pathOfAsset(*asset));
        else
            throw NotSupportedException("This " + std::string(asset->GetRecordTable().name) +
                                        " must be written as a path, which this format does not support.");
    }

    void WriteList(const ValueType& type, const void* list)
    {
        if (type.list->isNull(list))
        {
            text += "null";
            return;
        }
        text += '[';
        const size_t size = type.list->size(list);
        for (size_t i = 0; i < size; i++)
        {
            Separate();
            Write(*type.element, type.list->at(list, i));
        }
        text += ']';
    }

    void WriteMap(const ValueType& type, const void* map)
    {
        if (type.map->isNull(map))
        {
            text += "null";
            return;
        }
        text += '{';
        const size_t size = type.map->size(map);
        for (size_t i = 0; i < size; i++)
        {
            Separate();
            WriteText(type.map->key(map, i));
            text += ':';
            Write(*type.element, type.map->at(map, i));
        }
        text += '}';
    }

    void Separate()
    {
        if (text.back() != '{' && text.back() != '[')
            text += ',';
    }

    // The members of the base class come first. In reports, the members marked ALWAYS come first.
    void WriteMembers(const RecordTable& table, const void* record)
    {
        if (isReport)
        {
            WriteReportMembers(table, record, /*areMarkedAlways=*/true);
            WriteReportMembers(table, record, /*areMarkedAlways=*/false);
            return;
        }
        if (table.parent)
            WriteMembers(*table.parent, record);
        for (size_t i = 0; i < table.memberCount; i++)
            WriteMember(table.members[i], Details::PlaceOf(table.members[i], record));
    }

    // Writes either the members marked ALWAYS or all others. Members of the base class come last: see ReportJson.h.
    void WriteReportMembers(const RecordTable& table, const void* record, bool areMarkedAlways)
    {
        for (const RecordTable* part = &table; part; part = part->parent)
        {
            for (const RecordMember& member : std::span(part->members, part->memberCount))
            {
                const bool isMarkedAlways = member.use == MemberUse::Always;
                if (isMarkedAlways == areMarkedAlways && !IsReplaced(member.key, table, *part))
                    WriteMember(member, Details::PlaceOf(member, record));
            }
        }
    }

    // Returns true if a class that derives from `ofMember` has a member with the same key. Searches only `own`, the
    // class of the record, and its base classes.
    static bool IsReplaced(std::string_view key, const RecordTable& own, const RecordTable& ofMember)
    {
        for (const RecordTable* part = &own; part != &ofMember; part = part->parent)
        {
            const std::span members(part->members, part->memberCount);
            if (std::ranges::any_of(members, [&](const RecordMember& member) { return member.key == key; }))
                return true;
        }
        return false;
    }

    static bool IsZero(const ValueType& type, const void* value)
    {
        return type.kind == ValueKind::Bool ? !*static_cast<const bool*>(value) : Details::IntegerIn(type, value) == 0;
    }

    // An empty text also counts as null. Outside reports, members marked ALWAYS are written as they are.
    bool IsWrittenAsNull(const RecordMember& member, const void* value) const
    {
        return (isReport || member.use != MemberUse::Always) && Details::IsNull(*member.type, value);
    }

    bool IsLeftOut(const RecordMember& member, const void* value) const
    {
        if (member.use == MemberUse::Former)
            return true; // A former key is still read, but not written.
        if (member.use == MemberUse::Local && format.skipLocal)
            return true;
        // Reports leave out all booleans that are false.
        const bool isSparse = member.use == MemberUse::Sparse || (isReport && member.type->kind == ValueKind::Bool);
        if (isSparse && IsZero(*member.type, value))
            return true;
        return format.skipNulls && IsWrittenAsNull(member, value);
    }

    void WriteMember(const RecordMember& member, const void* value)
    {
        if (IsLeftOut(member, value))
            return;

        Separate();
        WriteText(format.memberNames ? member.name : member.key);
        text += ':';
        if (IsWrittenAsNull(member, value))
            text += "null";
        else
            Write(*member.type, value);
    }

    const JsonFormat& format;
    int depth = 0;
};

}

std::string WriteJson(const Record* record, const JsonFormat& format)
{
    JsonWriter writer(format);
    writer.WriteOutermostRecord(record);
    return std::move(writer.text);
}

std::string Details::WriteJson(const ValueType& type, const void* value, const JsonFormat& format)
{
    JsonWriter writer(format);
    writer.Write(type, value);
    return std::move(writer.text);
}

std::string WriteReportJson(const Record* record)
{
    const JsonFormat format{.enumTexts = true, .skipNulls = true};
    JsonWriter writer(format);
    writer.isReport = true;
    writer.WriteOutermostRecord(record);
    EscapeLineBreaks(writer.text);
    return std::move(writer.text);
}

std::string WriteRawJson(const Record& record, std::span<const RawConverter> converters)
{
    const JsonFormat format;
    JsonWriter writer(format);
    writer.rawConverters = converters;
    writer.WriteOutermostRecord(&record);
    return std::move(writer.text);
}

}
