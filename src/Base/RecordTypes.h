#pragma once

// How each type of member is described. Part of Record.h.
#include "Base/Record.h"

#include <charconv>
#include <vector>

namespace Base
{

template<class T>
concept DescribedEnum = std::is_enum_v<T> && requires(T value) {
    {
        GetEnumTable(value)
    } -> std::same_as<const EnumTable&>;
};

template<class T>
concept DescribedStruct = requires { typename T::RecordMembers; };

template<class T>
concept NumberType = requires(const T& number, std::string& text) { number.AppendTo(text); };

template<class T>
concept CustomType = requires(const T& value, std::string_view text) {
    {
        T::FromText(text)
    } -> std::convertible_to<T>;
    requires NumberType<T> || requires { value.ToText(); };
};

namespace Details
{

[[noreturn]] void ThrowKey(std::string_view key);

template<class Key>
std::string KeyText(const Key& key)
{
    if constexpr (std::is_enum_v<Key>)
        return std::string(NameOfValue(key));
    else if constexpr (std::is_integral_v<Key>)
        return std::to_string(key);
    else
        return key;
}

template<class Key>
Key KeyFromText(std::string_view text)
{
    if constexpr (std::is_enum_v<Key>)
    {
        const std::optional<Key> value = ValueFromText<Key>(text);
        if (!value)
            ThrowKey(text);
        return *value;
    }
    else if constexpr (std::is_integral_v<Key>)
    {
        Key key{};
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
        if (error != std::errc() || end != text.data() + text.size())
            ThrowKey(text);
        return key;
    }
    else
        return Key(text);
}

template<class L>
inline constexpr ListOperations listOperations{
    .isNull =
        [](const void* list)
    {
        if constexpr (std::is_base_of_v<SharedHandle, L>)
            return !*static_cast<const L*>(list);
        else
            return false;
    },
    .size = [](const void* list) { return static_cast<const L*>(list)->size(); },
    .at = [](const void* list, size_t index) -> void*
    {
        return const_cast<std::remove_const_t<typename L::value_type>*>(
            &*(static_cast<const L*>(list)->begin() + static_cast<ptrdiff_t>(index)));
    },
    .create =
        [](void* list, size_t size)
    {
        L created;
        if constexpr (std::is_base_of_v<SharedHandle, L>)
            created.Resize(size);
        else
            created.resize(size);
        *static_cast<L*>(list) = std::move(created);
    },
    .clear = [](void* list) { *static_cast<L*>(list) = L(); },
    .removeIf =
        [](void* list, const std::function<bool(void* element)>& isUnwanted)
    {
        const auto isElementUnwanted = [&](auto& element) { return isUnwanted(&element); };
        if constexpr (std::is_base_of_v<SharedHandle, L>)
            static_cast<L*>(list)->RemoveIf(isElementUnwanted);
        else
            std::erase_if(*static_cast<L*>(list), isElementUnwanted);
    },
};

template<class Key, class T>
inline constexpr MapOperations mapOperations{
    .isNull = [](const void* map) { return !*static_cast<const Map<Key, T>*>(map); },
    .size = [](const void* map) { return static_cast<const Map<Key, T>*>(map)->size(); },
    .key = [](const void* map, size_t index)
    { return KeyText(static_cast<const Map<Key, T>*>(map)->begin().key[index]); },
    .at = [](const void* map, size_t index) -> void*
    { return const_cast<T*>(static_cast<const Map<Key, T>*>(map)->begin().value + index); },
    .find = [](const void* map, std::string_view key) -> void*
    { return const_cast<T*>(static_cast<const Map<Key, T>*>(map)->TryGet(KeyFromText<Key>(key))); },
    .create =
        [](void* map, size_t size)
    {
        auto& created = *static_cast<Map<Key, T>*>(map) = Map<Key, T>::New();
        created.Reserve(size);
    },
    .add = [](void* map, std::string_view key) -> void*
    { return &(*static_cast<Map<Key, T>*>(map))[KeyFromText<Key>(key)]; },
    .clear = [](void* map) { *static_cast<Map<Key, T>*>(map) = nullptr; },
    .removeIf =
        [](void* map, const std::function<bool(const std::string& key, void* value)>& isUnwanted)
    {
        static_cast<Map<Key, T>*>(map)->RemoveIf(
            [&](const Key& key, T& value) { return isUnwanted(KeyText(key), &value); });
    },
};

template<class T>
inline constexpr OptionalOperations optionalOperations{
    .get = [](const void* optional) -> void*
    {
        const auto& value = *static_cast<const std::optional<T>*>(optional);
        return value ? const_cast<T*>(&*value) : nullptr;
    },
    .create = [](void* optional) -> void* { return &static_cast<std::optional<T>*>(optional)->emplace(); },
    .clear = [](void* optional) { static_cast<std::optional<T>*>(optional)->reset(); },
};

template<class T>
inline constexpr PointerOperations ownedOperations{
    .get = [](const void* pointer) -> const Record* { return static_cast<const std::unique_ptr<T>*>(pointer)->get(); },
    .set = [](void* pointer, const Record* record)
    { static_cast<std::unique_ptr<T>*>(pointer)->reset(const_cast<T*>(static_cast<const T*>(record))); },
};

template<class T>
inline constexpr PointerOperations authoredOperations{
    .get = [](const void* pointer) -> const Record* { return *static_cast<const T* const*>(pointer); },
    .set = [](void* pointer, const Record* record)
    { *static_cast<const T**>(pointer) = static_cast<const T*>(record); },
};

[[noreturn]] void ThrowRaw(int64_t raw);

// Returns a function that sets a fixed-point number from its bits. Returns null for other types.
template<class T>
constexpr decltype(CustomOperations::readRaw) RawReader()
{
    if constexpr (requires { T::FromRaw(0); })
        return [](void* number, int64_t raw)
        {
            const auto fitting = static_cast<decltype(T().Raw)>(raw);
            if (fitting != raw)
                ThrowRaw(raw);
            *static_cast<T*>(number) = T::FromRaw(fitting);
        };
    else
        return nullptr;
}

template<class T>
void AppendValue(const void* value, std::string& text)
{
    if constexpr (NumberType<T>)
        static_cast<const T*>(value)->AppendTo(text);
    else
        text += static_cast<const T*>(value)->ToText();
}

template<class T>
inline constexpr CustomOperations customOperations{
    .isText = !NumberType<T>,
    .append = AppendValue<T>,
    .read = [](void* value, std::string_view text) { *static_cast<T*>(value) = T::FromText(text); },
    .readRaw = RawReader<T>(),
    .equal = [](const void* a, const void* b) { return *static_cast<const T*>(a) == *static_cast<const T*>(b); },
    .copy = [](const void* from, void* to) { *static_cast<T*>(to) = *static_cast<const T*>(from); },
    .clear = [](void* value) { *static_cast<T*>(value) = T(); },
};

template<class T>
constexpr ValueType PlainType()
{
    if constexpr (std::is_same_v<T, bool>)
        return {.kind = ValueKind::Bool};
    else if constexpr (std::is_integral_v<T>)
        return {.kind = ValueKind::Integer, .size = sizeof(T), .isSigned = std::is_signed_v<T>};
    else if constexpr (DescribedEnum<T>)
        return {.kind = ValueKind::Enum,
            .size = sizeof(T),
            .isSigned = std::is_signed_v<std::underlying_type_t<T>>,
            .enumeration = []() -> const EnumTable& { return GetEnumTable(T()); }};
    else if constexpr (DescribedStruct<T>)
        return {.kind = ValueKind::Struct, .record = &T::recordTable};
    else if constexpr (CustomType<T>)
        return {.kind = ValueKind::Custom, .custom = &customOperations<T>};
    else
        static_assert(!sizeof(T), "This type cannot be a member of a record: see the list at the top of Record.h.");
}

template<class T>
struct TypeOf
{
    static constexpr ValueType value = PlainType<T>();
};

template<>
struct TypeOf<float>
{
    static constexpr ValueType value{.kind = ValueKind::Float};
};

template<>
struct TypeOf<double>
{
    static constexpr ValueType value{.kind = ValueKind::Double};
};

template<>
struct TypeOf<std::string>
{
    static constexpr ValueType value{.kind = ValueKind::Text};
};

template<>
struct TypeOf<DateTime>
{
    static constexpr ValueType value{.kind = ValueKind::Date};
};

template<>
struct TypeOf<TimeSpan>
{
    static constexpr ValueType value{.kind = ValueKind::Span};
};

template<class T>
struct TypeOf<std::optional<T>>
{
    static constexpr ValueType value{
        .kind = ValueKind::Optional, .element = &TypeOf<T>::value, .optional = &optionalOperations<T>};
};

template<class T>
struct TypeOf<Ref<T>>
{
    static constexpr ValueType value{.kind = ValueKind::Record, .record = &T::recordTable};
};

template<class T>
struct TypeOf<std::unique_ptr<T>>
{
    static constexpr ValueType value{
        .kind = ValueKind::Owned, .record = &T::recordTable, .pointer = &ownedOperations<T>};
};

template<class T>
struct TypeOf<const T*>
{
    static constexpr ValueType value{
        .kind = ValueKind::Authored, .record = &T::recordTable, .pointer = &authoredOperations<T>};
};

template<class T>
struct TypeOf<List<T>>
{
    static constexpr ValueType value{
        .kind = ValueKind::List, .element = &TypeOf<T>::value, .list = &listOperations<List<T>>};
};

// All lists of Refs share the same operations, and so do all maps of Refs with the same type of key.
template<class T>
struct TypeOf<List<Ref<T>>>
{
    static constexpr ValueType value{
        .kind = ValueKind::List, .element = &TypeOf<Ref<T>>::value, .list = &listOperations<List<Ref<Record>>>};
};

template<class T>
struct TypeOf<std::vector<T>>
{
    static constexpr ValueType value{
        .kind = ValueKind::List, .element = &TypeOf<T>::value, .list = &listOperations<std::vector<T>>};
};

template<class Key, class T>
struct TypeOf<Map<Key, T>>
{
    static constexpr ValueType value{
        .kind = ValueKind::Map, .element = &TypeOf<T>::value, .map = &mapOperations<Key, T>};
};

template<class Key, class T>
struct TypeOf<Map<Key, Ref<T>>>
{
    static constexpr ValueType value{
        .kind = ValueKind::Map, .element = &TypeOf<Ref<T>>::value, .map = &mapOperations<Key, Ref<Record>>};
};

using RecordFactory = Record* (*)();

template<class T>
constexpr RecordFactory Creator()
{
    if constexpr (std::is_abstract_v<T> || !std::is_default_constructible_v<T>)
        return nullptr;
    else
        return []() -> Record* { return new T; };
}

constexpr std::string_view WithoutNamespace(std::string_view name)
{
    const size_t colon = name.rfind(':');
    return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

constexpr std::string_view KeyOf(std::string_view, std::string_view key) { return key; }
constexpr std::string_view KeyOf(std::string_view name) { return name; }

}

// The classes that a member may hold if it is declared with their common base class. In JSON, "$type" names one of
// them.
template<class... Types>
struct Classes
{
    static constexpr const RecordTable* list[] = {&Types::recordTable...};
    static constexpr size_t count = sizeof...(Types);

    static constexpr bool Has(const RecordTable* table)
    {
        for (const RecordTable* known : list)
            if (known == table)
                return true;
        return false;
    }
};

}

// clang-format off

#define RECORD_TYPE                                                                                                    \
    struct RecordMembers;                                                                                              \
    static const ::Base::RecordTable recordTable;                                                                      \
    const ::Base::RecordTable& GetRecordTable() const override;

// For a small struct that is held by value, such as a position.
#define STRUCT_TYPE                                                                                                    \
    struct RecordMembers;                                                                                              \
    static const ::Base::RecordTable recordTable;

#define ENUM_TYPE(Type) const ::Base::EnumTable& GetEnumTable(Type);

#define BASE_RECORD_MEMBERS(Type, ...)                                                                                 \
    struct Type::RecordMembers                                                                                         \
    {                                                                                                                  \
        using Self = Type;                                                                                             \
        static constexpr ::Base::RecordMember list[] = {__VA_ARGS__ __VA_OPT__(,) {}};                                 \
    };

#define BASE_RECORD(Type, Parent, ClassList, ClassCount, Create, ...)                                                  \
    BASE_RECORD_MEMBERS(Type, __VA_ARGS__)                                                                             \
    static_assert(std::is_base_of_v<Parent, Type>, #Type " does not derive from " #Parent ".");                        \
    const ::Base::RecordTable& Type::GetRecordTable() const { return recordTable; }                                    \
    constinit const ::Base::RecordTable Type::recordTable{                                                             \
        .name = ::Base::Details::WithoutNamespace(#Type),                                                              \
        .size = sizeof(Type),                                                                                          \
        .parent = &Parent::recordTable,                                                                                \
        .members = RecordMembers::list,                                                                                \
        .memberCount = std::size(RecordMembers::list) - 1,                                                             \
        .create = Create,                                                                                              \
        .classes = ClassList,                                                                                          \
        .classCount = ClassCount,                                                                                      \
        .missingIsZero = missingIsZero};

#define RECORD(Type, Parent, ...)                                                                                      \
    BASE_RECORD(Type, Parent, nullptr, 0, ::Base::Details::Creator<Type>(), __VA_ARGS__)

// For a class that others derive from. A member declared with this class can hold only the classes in ClassNames. The
// class itself counts as abstract unless ClassNames contains it.
#define RECORD_FAMILY(Type, Parent, ClassNames, ...)                                                                   \
    BASE_RECORD(Type, Parent, ClassNames::list, ClassNames::count,                                                     \
        ClassNames::Has(&Type::recordTable) ? ::Base::Details::Creator<Type>() : nullptr, __VA_ARGS__)

#define STRUCT(Type, ...)                                                                                              \
    BASE_RECORD_MEMBERS(Type, __VA_ARGS__)                                                                             \
    constinit const ::Base::RecordTable Type::recordTable{                                                             \
        .name = ::Base::Details::WithoutNamespace(#Type),                                                              \
        .size = sizeof(Type),                                                                                          \
        .members = RecordMembers::list,                                                                                \
        .memberCount = std::size(RecordMembers::list) - 1};

#define BASE_MEMBER(Member, Use, ...)                                                                                  \
    {                                                                                                                  \
        #Member, ::Base::Details::KeyOf(#Member __VA_OPT__(,) __VA_ARGS__), __builtin_offsetof(Self, Member),          \
            sizeof(Self::Member), alignof(decltype(Self::Member)), ::Base::MemberUse::Use,                             \
            &::Base::Details::TypeOf<decltype(Self::Member)>::value                                                    \
    }

// FIELD(Member, "key"), or FIELD(Member) where the key is the member's name.
#define FIELD(Member, ...) BASE_MEMBER(Member, Normal, __VA_ARGS__)
#define LOCAL(Member, ...) BASE_MEMBER(Member, Local, __VA_ARGS__)   // Not for the backend.
#define ALWAYS(Member, ...) BASE_MEMBER(Member, Always, __VA_ARGS__) // written even if empty, except in reports
#define SPARSE(Member, ...) BASE_MEMBER(Member, Sparse, __VA_ARGS__) // Only written when it is not 0 or false.
#define PATH(Member, ...) BASE_MEMBER(Member, Path, __VA_ARGS__) // set to the object's path, unless the author sets it
#define FORMER(Member, Key) BASE_MEMBER(Member, Former, Key) // a former key: still read, but not written
#define REQUIRED(Member, ...) BASE_MEMBER(Member, Required, __VA_ARGS__) // Authors must fill it in.
#define SIGNED(Member, ...) BASE_MEMBER(Member, Signed, __VA_ARGS__)     // Authors may set it below 0.

#define BASE_ENUM(Type, IsFlags, ...)                                                                                  \
    const ::Base::EnumTable& GetEnumTable(Type)                                                                        \
    {                                                                                                                  \
        using Self = Type;                                                                                             \
        static constexpr ::Base::EnumValue values[] = {__VA_ARGS__};                                                   \
        static constexpr ::Base::EnumTable table{                                                                      \
            ::Base::Details::WithoutNamespace(#Type), values, std::size(values), IsFlags};                             \
        return table;                                                                                                  \
    }

#define ENUM(Type, ...) BASE_ENUM(Type, false, __VA_ARGS__)
#define FLAGS(Type, ...) BASE_ENUM(Type, true, __VA_ARGS__)
// VALUE(Name, "text"), or VALUE(Name) where the text is the name.
#define VALUE(Name, ...)                                                                                               \
    {                                                                                                                  \
        #Name, ::Base::Details::KeyOf(#Name __VA_OPT__(,) __VA_ARGS__), static_cast<int64_t>(Self::Name)               \
    }

// Records are not "standard layout" types. But each has only one base class, so the offsets of their members are
// constant.
#pragma clang diagnostic ignored "-Winvalid-offsetof"

// clang-format on
