#pragma once

#include "Base/Json.h"

#include <gtest/gtest.h>

#include <concepts>
#include <ostream>
#include <tuple>
#include <utility>

// Lets failed tests show dates, numbers, enumerations, positions and records as text. GoogleTest alone shows their
// bytes. All tests must show a type in the same way, so TestsPrecompiled.h includes this file.

namespace Base::Details
{

// ---- Dates, numbers, and everything else that can be a member of a record ----

template<class T>
concept MemberValue =
    DescribedEnum<T> || DescribedStruct<T> || CustomType<T> || std::same_as<T, DateTime> || std::same_as<T, TimeSpan>;

inline std::string ReadableJson(const ValueType& type, const void* value)
{
    const JsonFormat format{
        .enumTexts = true,
        .memberNames = true,
        .pathOfAsset = [](const Record& asset) { return std::string(asset.GetRecordTable().name); },
    };
    return WriteJson(type, value, format);
}

template<MemberValue T>
void Show(const T& value, std::ostream& stream)
{
    const std::string json = ReadableJson(TypeOf<T>::value, &value);
    stream << (json.starts_with('"') ? json.substr(1, json.size() - 2) : json);
}

// Two records with the same content are not equal, so the address is shown as well.
template<class T>
void Show(const Ref<T>& record, std::ostream& stream)
{
    constexpr size_t MaxLength = 1000; // A whole player would fill many screens.
    if (record)
        stream << record.Get() << ' ';
    stream << ReadableJson(TypeOf<Ref<T>>::value, &record).substr(0, MaxLength);
}

// ---- Enumerations without a table ----

// Returns the name of a value, such as "Pause", or its number if it has no name. The compiler writes the value into the
// name of this function: "... [Value = Host::ApplicationEvent::Pause]" or "... [Value = (Host::ApplicationEvent)7]".
template<auto Value>
std::string_view NameFromCompiler()
{
    const std::string_view function = __PRETTY_FUNCTION__;
    const size_t start = function.find_last_of(":)") + 1;
    return function.substr(start, function.size() - 1 - start);
}

template<class Enum, size_t... Numbers>
void ShowName(Enum value, std::index_sequence<Numbers...>, std::ostream& stream)
{
    const std::string_view names[] = {NameFromCompiler<static_cast<Enum>(Numbers)>()...};
    const auto number = static_cast<size_t>(value);
    if (number < std::size(names))
        stream << names[number];
    else
        stream << static_cast<int64_t>(value);
}

template<class Enum>
    requires(std::is_enum_v<Enum> && !MemberValue<Enum> && !std::convertible_to<Enum, int>)
void Show(Enum value, std::ostream& stream)
{
    ShowName(value, std::make_index_sequence<32>(), stream);
}

// ---- Positions, vectors and rectangles ----

template<class T>
concept Coordinates =
    requires(const T& value) { value.x + value.y; } || requires(const T& value) { value.X + value.Z; };

template<class T>
    requires(Coordinates<T> && !MemberValue<T>)
void Show(const T& value, std::ostream& stream)
{
    if constexpr (requires { value.width; })
        stream << testing::PrintToString(std::tuple(value.x, value.y, value.width, value.height));
    else if constexpr (requires { value.z; })
        stream << testing::PrintToString(std::tuple(value.x, value.y, value.z));
    else if constexpr (requires { value.x; })
        stream << testing::PrintToString(std::tuple(value.x, value.y));
    else
        stream << testing::PrintToString(std::tuple(value.X, value.Y, value.Z));
}

}

namespace testing::internal
{

// GoogleTest calls this class to show a value. It would also accept an operator<<, but only in the namespace of the
// type, so each namespace with an enumeration would need one.
template<class T>
    requires requires(const T& value, std::ostream& stream) { Base::Details::Show(value, stream); }
class UniversalPrinter<T>
{
public:
    static void Print(const T& value, std::ostream* stream) { Base::Details::Show(value, *stream); }
};

}
