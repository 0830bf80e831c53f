#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Base
{

// One value of a JSON text. The values are stored in the order of the text. An object is followed by its keys, each
// with its value. A list is followed by its elements.
struct JsonValue
{
    enum class Kind : uint8_t
    {
        Null,
        False,
        True,
        Number, // kept as its digits, so that no precision is lost
        Text,
        List,
        Object,
    };

    Kind kind;
    uint32_t offset; // position of the value in the text, after the quotation mark if it has one
    uint32_t size;   // number of letters, elements or members
    uint32_t next;   // index of the next value that is not inside this one
};

// A parsed JSON text. The constructor throws a JsonException if the text is not valid.
class JsonText
{
public:
    explicit JsonText(std::string_view text);

    const JsonValue& operator[](uint32_t index) const { return values[index]; }
    std::string_view TextOf(const JsonValue& value) const { return {buffer.data() + value.offset, value.size}; }

    struct Position
    {
        int line;
        int column;
    };
    Position PositionOf(const JsonValue& value) const { return PositionOf(StartOf(value)); }

    // Throws a JsonException that names the place of the value.
    [[noreturn]] void Fail(const JsonValue& value, const std::string& message) const;

private:
    friend class JsonTextBuilder;

    static size_t StartOf(const JsonValue& value)
    {
        return value.offset - (value.kind == JsonValue::Kind::Text ? 1 : 0);
    }
    Position PositionOf(size_t offset) const;
    [[noreturn]] void FailAt(size_t offset, const std::string& message) const;

    std::string_view source;
    std::string buffer; // a copy of the text in which the escape sequences are resolved
    std::vector<JsonValue> values;
};

// Returns the same JSON text with line breaks and two spaces for each level, so that people can read it.
std::string IndentJson(std::string_view json);

}
