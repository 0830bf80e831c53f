#pragma once

#include "Base/Collections.h"
#include "Base/Time.h"

#include <concepts>
#include <cstddef>
#include <functional>
#include <memory>
#include <optional>

// Records are data whose members are described once, in a table. The table is used for JSON, deep copies, comparisons
// and copying between types.
//
//     // header                                            // source file
//     enum class Rarity { Common, Rare };                  ENUM(Rarity, VALUE(Common, "common"), VALUE(Rare, "rare"))
//     ENUM_TYPE(Rarity)
//
//     struct TaskDocument : Record                         using TaskDocuments = Classes<WinTaskDocument>;
//     {                                                    RECORD_FAMILY(TaskDocument, Record, TaskDocuments,
//         int32_t Count = 0;                                   FIELD(Count, "c"))
//         RECORD_TYPE
//     };
//     struct WinTaskDocument : TaskDocument                RECORD(WinTaskDocument, TaskDocument, FIELD(Hero, "h"))
//     {
//         std::string Hero;
//         RECORD_TYPE
//     };
//
// Members may be: bool, whole numbers, float, double, std::string, DateTime, TimeSpan, described enumerations and
// structs, std::optional of these; Ref, List, Map, std::vector, std::unique_ptr; `const T*` for an authored object that
// is owned elsewhere; and types of other modules with static FromText(std::string_view) and either
// AppendTo(std::string&), for numbers, or ToText(), for texts.

namespace Base
{

struct RecordTable;
struct EnumTable;

// A class of records must have exactly one base class. The tables store each member's offset from the beginning of the
// object, and a second base class would not start there.
struct Record : Shared
{
    virtual const RecordTable& GetRecordTable() const = 0;

    // If true, members that are missing in a JSON text become zero or null. Otherwise they keep the values from the
    // constructor. Derived classes inherit this setting.
    static constexpr bool missingIsZero = false;

    static const RecordTable recordTable;
};

// A shared handle to a record, may be null. Using a null handle throws.
template<class T>
class Ref : public SharedHandle
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    explicit Ref(T* record) : SharedHandle(record) {} // not for local variables: the last Ref deletes the record
    template<class Derived>
        requires(!std::same_as<Derived, T> && std::convertible_to<Derived*, T*>)
    Ref(const Ref<Derived>& other) : SharedHandle(other)
    {
    }

    T* Get() const { return static_cast<T*>(static_cast<Record*>(object)); }
    T& operator*() const { return *Existing(); }
    T* operator->() const { return Existing(); }

    template<class Other>
    bool operator==(const Ref<Other>& other) const
    {
        return Get() == other.Get();
    }
    bool operator==(std::nullptr_t) const { return object == nullptr; }

private:
    T* Existing() const
    {
        if (!object)
            Details::ThrowNull(typeid(T), /*place=*/{}); // The operators * and -> cannot receive the caller's place.
        return Get();
    }
};

template<class T, class... Arguments>
Ref<T> New(Arguments&&... arguments)
{
    return Ref<T>(new T(std::forward<Arguments>(arguments)...));
}

template<class T>
T& GetOrCreate(Ref<T>& record)
{
    if (!record)
        record = New<T>();
    return *record;
}

template<class To, class From>
Ref<To> As(const Ref<From>& record, const std::source_location& place = std::source_location::current())
{
    return Ref<To>(As<To>(record.Get(), place));
}

template<class T>
struct Details::StoredAs<Ref<T>>
{
    using Type = Ref<Record>;
    // All Refs consist of a SharedHandle only.
    static Ref<T>& Element(Type& stored) { return static_cast<Ref<T>&>(static_cast<SharedHandle&>(stored)); }
};

// Returns a deep copy. Authored objects stay shared. Throws if references form a circle.
Ref<Record> CloneRecord(const Record* record);

template<class T>
Ref<T> Clone(const T* record)
{
    return Ref<T>(static_cast<T*>(CloneRecord(record).Get()));
}

template<class T>
Ref<T> Clone(const Ref<T>& record)
{
    return Clone<T>(record.Get());
}

// Returns true if the class and the content are the same. The order in maps does not matter.
bool AreEqual(const Record* a, const Record* b);

// Copies the members that have the same name in both classes. Sub-records are copied deeply, and enumerations by the
// names of their values. A number that does not fit becomes the nearest one that does.
// If a member may hold several classes, the copy gets the class with the corresponding name: a HeroDailyDealDocument
// becomes a HeroDailyDealData.
// Records, lists and maps that are null in `from` are taken from `defaults`. This also applies inside sub-records, but
// not inside lists and maps. Without a default, `to` keeps its value, or gets null if both records are of the same
// class.
// Between different classes, throws for unknown enumeration values, and if two members with the same name have
// different kinds.
void CopyMembers(const Record& from, Record& to, const Record* defaults = nullptr);

// Sets every described member to zero or null.
void ClearMembers(Record& record);

// Calls the function for each authored object that the record points to, at any depth. Pointers inside authored objects
// are not followed.
void ForEachAuthored(const Record& record, const std::function<void(const Record&)>& function);

// ---- Descriptions ----

enum class ValueKind : uint8_t
{
    Bool,
    Integer,
    Float,
    Double,
    Text,
    Date,
    Span,
    Enum,
    Custom, // a number or text type of another module
    Optional,
    Struct,
    Record,   // Ref
    Owned,    // std::unique_ptr
    Authored, // const T*
    List,
    Map,
};

struct ListOperations
{
    bool (*isNull)(const void* list);
    size_t (*size)(const void* list);
    void* (*at)(const void* list, size_t index);
    void (*create)(void* list, size_t size); // Replaces the content by new elements.
    void (*clear)(void* list);               // makes the list null, or empty if its type has no null
    // `isUnwanted` is called once for each element, in order.
    void (*removeIf)(void* list, const std::function<bool(void* element)>& isUnwanted);
};

// Keys are passed and returned as texts.
struct MapOperations
{
    bool (*isNull)(const void* map);
    size_t (*size)(const void* map);
    std::string (*key)(const void* map, size_t index);
    void* (*at)(const void* map, size_t index);
    void* (*find)(const void* map, std::string_view key); // null if the key is missing
    // makes an empty map with memory for `size` values, so that adding them does not change their addresses
    void (*create)(void* map, size_t size);
    void* (*add)(void* map, std::string_view key);
    void (*clear)(void* map);
    void (*removeIf)(void* map, const std::function<bool(const std::string& key, void* value)>& isUnwanted);
};

struct OptionalOperations
{
    void* (*get)(const void* optional); // null if it has no value
    void* (*create)(void* optional);
    void (*clear)(void* optional);
};

struct PointerOperations
{
    const Record* (*get)(const void* pointer);
    void (*set)(void* pointer, const Record* record);
};

struct CustomOperations
{
    bool isText;
    void (*append)(const void* value, std::string& text);
    void (*read)(void* value, std::string_view text);
    void (*readRaw)(void* value, int64_t raw); // Null for types without a static FromRaw.
    bool (*equal)(const void* a, const void* b);
    void (*copy)(const void* from, void* to);
    void (*clear)(void* value);
};

// Describes the type of a member.
struct ValueType
{
    ValueKind kind;
    uint8_t size = 0; // Bytes of a whole number or an enumeration.
    bool isSigned = true;
    const ValueType* element = nullptr;  // the type inside an optional, a list or a map
    const RecordTable* record = nullptr; // the table of a record, an owned or authored object, or a struct
    const EnumTable& (*enumeration)() = nullptr;
    union
    {
        const void* none = nullptr;
        const ListOperations* list;
        const MapOperations* map;
        const OptionalOperations* optional;
        const PointerOperations* pointer;
        const CustomOperations* custom;
    };
};

enum class MemberUse : uint8_t
{
    Normal,
    Local,    // Not for the backend.
    Always,   // written even if empty; in reports, this only means that the member comes first
    Sparse,   // A number or bool: only written when it is not 0 or false.
    Path,     // a text that is set to the path of its authored object, unless the author sets another text
    Former,   // a former key of a member: still read, but not written
    Required, // Authors must set this member: the build rejects null, an empty text and 0.
    Signed,   // A number that authors may set below 0.
};

struct RecordMember
{
    std::string_view name;
    std::string_view key;
    uint32_t offset = 0;
    uint32_t size = 0;
    uint8_t alignment = 1;
    MemberUse use = MemberUse::Normal;
    const ValueType* type = nullptr;
};

struct RecordTable
{
    std::string_view name;
    size_t size = 0;
    const RecordTable* parent = nullptr;
    const RecordMember* members = nullptr;
    size_t memberCount = 0;
    Record* (*create)() = nullptr;               // Null for an abstract class.
    const RecordTable* const* classes = nullptr; // the classes that a member of this type may hold
    size_t classCount = 0;
    bool missingIsZero = false;

    bool Is(const RecordTable& ancestor) const;
};

struct EnumValue
{
    std::string_view name;
    std::string_view text;
    int64_t value = 0;
};

struct EnumTable
{
    std::string_view name;
    const EnumValue* values = nullptr;
    size_t valueCount = 0;
    bool isFlags = false;

    const EnumValue* Find(int64_t value) const;
    const EnumValue* FindName(std::string_view name) const;
    const EnumValue* Find(std::string_view text) const; // searches the texts, then the names, then both ignoring case
};

// NameOfValue returns the name of a value. ValueFromText returns the value for a text or a name.
template<class Enum>
std::string_view NameOfValue(Enum value)
{
    const EnumValue* found = GetEnumTable(value).Find(static_cast<int64_t>(value));
    return found ? found->name : std::string_view();
}

template<class Enum>
std::optional<Enum> ValueFromText(std::string_view text)
{
    const EnumValue* found = GetEnumTable(Enum()).Find(text);
    return found ? std::optional(static_cast<Enum>(found->value)) : std::nullopt;
}

// Declared here, because Time.h cannot include this file.
const EnumTable& GetEnumTable(DayOfWeek);

}

// Defines the macros, such as RECORD and FIELD. It comes last, because it uses the declarations above.
#include "Base/RecordTypes.h"
