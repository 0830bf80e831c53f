#pragma once

#include "Base/Collections.h"
#include "Base/Time.h"

#include <concepts>
#include <cstddef>
#include <functional>
#include <memory>
#include <optional>

// Records are data whose members are described once, in a table. The table serves JSON, deep copies, comparisons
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
// somebody else owns; and types of other modules with static FromText(std::string_view) and either
// AppendTo(std::string&), for numbers, or ToText(), for texts.

namespace Base
{

struct RecordTable;
struct EnumTable;

// A record has one base class, which stands first: the tables count from its beginning.
struct Record : Shared
{
    virtual const RecordTable& GetRecordTable() const = 0;

    // When true, a member that a JSON text leaves out becomes zero or null instead of keeping the constructor's value.
    // Classes derived from one that says so follow it.
    static constexpr bool missingIsZero = false;

    static const RecordTable recordTable;
};

// A shared handle to a record, may be null. Using a null one throws.
template<class T>
class Ref : public SharedHandle
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    explicit Ref(T* record) : SharedHandle(record) {} // Of an object made by New, never of a local variable.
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
            Details::ThrowNull(typeid(T), {});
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
};

// A deep copy; authored objects stay shared. References in a circle throw.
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

// Same class and same content, maps in any order.
bool AreEqual(const Record* a, const Record* b);

// Copies the members that both classes name alike. Sub-records are copied deeply, enumerations by the names of their
// values, and where several classes may stand, HeroDailyDealDocument becomes HeroDailyDealData. Records, lists and maps
// that `from` lacks come from `defaults`, at any depth, else they stay as they are; in a record of the same class they
// become null. A number that does not fit becomes the nearest that does. Throws where two members of one name have
// different kinds, and for unknown enumeration values.
void CopyMembers(const Record& from, Record& to, const Record* defaults = nullptr);

// Sets every described member to zero or null.
void ClearMembers(Record& record);

// The authored objects that a record points to, at any depth; what those point to is not followed.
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
    void (*clear)(void* list);               // To null, where a list can be null.
    void (*removeIf)(void* list, const std::function<bool(void* element)>& isUnwanted); // Asks once for each, in order.
};

// Keys take part as texts.
struct MapOperations
{
    bool (*isNull)(const void* map);
    size_t (*size)(const void* map);
    std::string (*key)(const void* map, size_t index);
    void* (*at)(const void* map, size_t index);
    void* (*find)(const void* map, std::string_view key); // Null for none.
    void (*create)(void* map, size_t size);               // Empty, with room: values stay where they are.
    void* (*add)(void* map, std::string_view key);
    void (*clear)(void* map);
    void (*removeIf)(void* map, const std::function<bool(const std::string& key, void* value)>& isUnwanted);
};

struct OptionalOperations
{
    void* (*get)(const void* optional); // Null for none.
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

// What a member's type is made of.
struct ValueType
{
    ValueKind kind;
    uint8_t size = 0; // Bytes of a whole number or an enumeration.
    bool isSigned = true;
    const ValueType* element = nullptr;  // of an optional, a list or a map
    const RecordTable* record = nullptr; // of a record, an owned or authored object, or a struct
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
    Always,   // Written even when empty; reports only put it first.
    Sparse,   // A number or bool: only written when it is not 0 or false.
    Path,     // A text: the path of an authored object, unless the author gives another.
    Former,   // Another key: only read.
    Required, // The build asks authors for it: a null, an empty text or 0 makes no sense.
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
    const RecordTable* const* classes = nullptr; // What may stand where this class is declared.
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
    const EnumValue* Find(std::string_view text) const; // Text, then name, then both ignoring case.
};

// The name of a value, and the value for a text or a name.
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

}

#include "Base/RecordTypes.h"

namespace Base
{

ENUM_TYPE(DayOfWeek)

}
