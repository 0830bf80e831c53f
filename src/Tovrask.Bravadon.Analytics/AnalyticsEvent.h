#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Analytics
{

// What an event tells besides its name. What is not set is left out; an empty text is sent as one. The record is read
// before Post returns, so a temporary will do.
struct EventFields
{
    class Record
    {
    public:
        Record() = default;
        Record(const Base::Record& record) : record(&record) {}
        template<class T>
        Record(const Ref<T>& record) : record(record.Get())
        {
        }
        Record(const List<std::string>& texts) : texts(&texts) {}
        template<class T>
        Record(const List<Ref<T>>& list) : records(std::in_place)
        {
            for (const Ref<T>& item : list)
                records->push_back(item.Get());
        }

        // Some events say that there is none.
        template<class T>
        static Record OrNull(const Ref<T>& record)
        {
            Record result(record);
            result.isNullWritten = true;
            return result;
        }

        std::optional<std::string> ToJson() const; // None for none.

    private:
        const Base::Record* record = nullptr;
        const List<std::string>* texts = nullptr;
        std::optional<std::vector<const Base::Record*>> records;
        bool isNullWritten = false;
    };

    std::optional<int64_t> elapsedMilliseconds;
    std::optional<std::string> p1;
    std::optional<std::string> p2;
    std::optional<int64_t> p3;
    std::optional<int64_t> p4;
    std::optional<std::string> p5;
    Record data;
    bool immediate = false;
};

// Sends an event:
//   Post("name", "change", {.p1 = newName, .p2 = oldName});
void Post(std::string_view groupId, std::string_view eventId, const EventFields& fields = {});

// Only when the backend wants events of this group.
void PostIfActive(std::string_view groupId, std::string_view eventId, const EventFields& fields = {});

// For a text that is left out when it is empty.
inline std::optional<std::string> NoneIfEmpty(const std::string& text)
{
    return text.empty() ? std::nullopt : std::optional(text);
}

// The record of `thing` in a list that has one for each. Adds it when it is missing.
template<class T>
T& GetOrAdd(List<Ref<T>>& records, std::string T::*key, const std::string& thing)
{
    const auto* known = std::ranges::find(records, thing, key);
    if (known != records.end())
        return **known;

    const Ref<T> added = New<T>();
    (*added).*key = thing;
    records.Add(added);
    return *added;
}

// The text of an enumeration's value, as records carry it.
template<class Enum>
std::string GetSerializedValue(Enum value)
{
    const EnumValue* found = GetEnumTable(value).Find(static_cast<int64_t>(value));
    return found ? std::string(found->text) : std::to_string(static_cast<int64_t>(value));
}

}
