#include "Base/JsonText.h"

#include "Base/Json.h"

#include <rapidjson/error/en.h>
#include <rapidjson/prettywriter.h>
#include <rapidjson/reader.h>

#include <algorithm>

namespace Base
{

// Receives the parser's events and stores the values.
class JsonTextBuilder
{
public:
    using Ch = char;
    using Size = rapidjson::SizeType;

    JsonTextBuilder(JsonText& text, rapidjson::InsituStringStream& stream) : text(text), stream(stream) {}

    bool Null() { return Add(JsonValue::Kind::Null, stream.Tell() - 4); }
    bool Bool(bool value)
    {
        return value ? Add(JsonValue::Kind::True, stream.Tell() - 4) : Add(JsonValue::Kind::False, stream.Tell() - 5);
    }
    bool RawNumber(const char* digits, Size size, bool) { return Add(JsonValue::Kind::Number, OffsetOf(digits), size); }
    bool String(const char* letters, Size size, bool) { return Add(JsonValue::Kind::Text, OffsetOf(letters), size); }
    bool Key(const char* letters, Size size, bool) { return String(letters, size, false); }
    bool StartObject() { return Open(JsonValue::Kind::Object); }
    bool StartArray() { return Open(JsonValue::Kind::List); }
    bool EndObject(Size count) { return Close(count); }
    bool EndArray(Size count) { return Close(count); }

    // Not called, because the parser passes numbers as digits to RawNumber.
    bool Int(int) { return false; }
    bool Uint(unsigned) { return false; }
    bool Int64(int64_t) { return false; }
    bool Uint64(uint64_t) { return false; }
    bool Double(double) { return false; }

private:
    static constexpr size_t DeepestNesting = 256;

    size_t OffsetOf(const char* letters) const { return static_cast<size_t>(letters - text.buffer.data()); }

    bool Add(JsonValue::Kind kind, size_t offset, size_t size = 0)
    {
        const auto next = static_cast<uint32_t>(text.values.size() + 1); // For lists and objects, Close changes `next`.
        text.values.push_back({kind, static_cast<uint32_t>(offset), static_cast<uint32_t>(size), next});
        return true; // The parser continues.
    }

    bool Open(JsonValue::Kind kind)
    {
        open.push_back(text.values.size());
        return open.size() <= DeepestNesting && Add(kind, stream.Tell() - 1);
    }

    bool Close(Size count)
    {
        JsonValue& value = text.values[open.back()];
        value.size = count;
        value.next = static_cast<uint32_t>(text.values.size());
        open.pop_back();
        return true; // The parser continues.
    }

    JsonText& text;
    rapidjson::InsituStringStream& stream;
    std::vector<size_t> open;
};

JsonText::JsonText(std::string_view text) : source(text), buffer(text)
{
    if (text.size() > INT32_MAX) // Offsets are stored in 32 bits, lines and columns in an int.
        throw JsonException("The text is too long.", 1, 1);

    constexpr size_t LettersPerValue = 12; // an estimate
    values.reserve(text.size() / LettersPerValue);
    rapidjson::InsituStringStream stream(buffer.data());
    JsonTextBuilder builder(*this, stream);
    rapidjson::Reader reader;
    const auto result =
        reader.Parse<rapidjson::kParseInsituFlag | rapidjson::kParseNumbersAsStringsFlag>(stream, builder);
    // The builder stops the parser after a bracket that is nested too deeply, so the offset is behind this bracket.
    if (result.Code() == rapidjson::kParseErrorTermination)
        FailAt(result.Offset() - 1, "The values are nested too deeply.");
    if (!result)
        FailAt(result.Offset(), rapidjson::GetParseError_En(result.Code()));
    if (stream.Tell() != text.size()) // For the parser, a zero byte is the end of the text.
        FailAt(stream.Tell(), "The text contains a zero byte.");
}

void JsonText::FailAt(size_t offset, const std::string& message) const
{
    const Position position = PositionOf(offset);
    throw JsonException(message, position.line, position.column);
}

void JsonText::Fail(const JsonValue& value, const std::string& message) const { FailAt(StartOf(value), message); }

JsonText::Position JsonText::PositionOf(size_t offset) const
{
    const std::string_view before = source.substr(0, offset);
    const size_t lineBreak = before.rfind('\n');
    const size_t column = lineBreak == std::string_view::npos ? offset : offset - lineBreak - 1;
    return {static_cast<int>(std::count(before.begin(), before.end(), '\n')) + 1, static_cast<int>(column) + 1};
}

namespace
{

struct IndentingWriter : rapidjson::PrettyWriter<rapidjson::StringBuffer>
{
    using PrettyWriter::PrettyWriter;

    bool RawNumber(const char* digits, rapidjson::SizeType size, bool)
    {
        return RawValue(digits, size, rapidjson::kNumberType);
    }
};

}

std::string IndentJson(std::string_view json)
{
    rapidjson::MemoryStream stream(json.data(), json.size());
    rapidjson::StringBuffer indented;
    IndentingWriter writer(indented);
    writer.SetIndent(' ', 2);
    rapidjson::Reader reader;
    const auto result = reader.Parse<rapidjson::kParseNumbersAsStringsFlag>(stream, writer);
    if (!result)
        throw FormatException(rapidjson::GetParseError_En(result.Code()));

    return {indented.GetString(), indented.GetSize()};
}

}
