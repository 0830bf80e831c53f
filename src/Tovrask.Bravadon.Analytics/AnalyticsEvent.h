#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Analytics
{

// The optional fields of an event. Fields that are not set are left out, but an empty text is sent. Post reads `data`
// before it returns, so the record may be a temporary.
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

        // Sends null if there is no record, instead of leaving the field out. Some events need that.
        template<class T>
        static Record OrNull(const Ref<T>& record)
        {
            Record result(record);
            result.isNullWritten = true;
            return result;
        }

        std::optional<std::string> ToJson() const; // empty if the field is left out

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

// Sends the event only if the backend has switched its group on.
void PostIfActive(std::string_view groupId, std::string_view eventId, const EventFields& fields = {});

// Returns nothing for an empty text, so that its field is left out.
inline std::optional<std::string> NoneIfEmpty(const std::string& text)
{
    return text.empty() ? std::nullopt : std::optional(text);
}

// Returns the record that has this key in the member `keyMember`. If there is no such record, adds a new one.
template<class T>
T& GetOrAdd(List<Ref<T>>& records, std::string T::*keyMember, const std::string& key)
{
    const auto* known = std::ranges::find(records, key, keyMember);
    if (known != records.end())
        return **known;

    const Ref<T> added = New<T>();
    (*added).*keyMember = key;
    records.Add(added);
    return *added;
}

// Returns the text that records use for an enum value.
template<class Enum>
std::string GetSerializedValue(Enum value)
{
    const EnumValue* found = GetEnumTable(value).Find(static_cast<int64_t>(value));
    return found ? std::string(found->text) : std::to_string(static_cast<int64_t>(value));
}

}
