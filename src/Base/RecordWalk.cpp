#include "Base/RecordWalk.h"

#include "Base/RecordValues.h"

namespace Base
{

using namespace Details;

namespace
{

class Walk
{
public:
    Walk(const ValueVisitor& visit, const RecordTable* outermost) : visit(visit), path(outermost ? outermost->name : "")
    {
    }

    // Visits the value, then all values inside.
    void Enter(const ValueType& type, void* value, const RecordMember* member)
    {
        visit({.type = type, .value = value, .member = member, .path = path});
        switch (type.kind)
        {
        case ValueKind::Optional:
            if (void* present = type.optional->get(value))
                Enter(*type.element, present, member);
            break;
        case ValueKind::Struct:
            EnterMembers(*type.record, value);
            break;
        case ValueKind::Record:
        case ValueKind::Owned:
            if (Record* record = RecordIn(type, value))
                EnterMembers(record->GetRecordTable(), record);
            break;
        case ValueKind::List:
            for (size_t i = 0; i < type.list->size(value); i++)
                EnterStep({"[", std::to_string(i), "]"}, *type.element, type.list->at(value, i), member);
            break;
        case ValueKind::Map:
            for (size_t i = 0; i < type.map->size(value); i++)
                EnterStep({"[", type.map->key(value, i), "]"}, *type.element, type.map->at(value, i), member);
            break;
        default:
            break;
        }
    }

    void EnterMembers(const RecordTable& table, void* record)
    {
        ForEachMember(table,
            [&](const RecordMember& member) {
                EnterStep({".", member.name}, *member.type, PlaceOf(member, record), &member);
            });
    }

private:
    // Changes the path in place. Copies would slow down each start of the game, which visits everything that is saved.
    void EnterStep(
        std::initializer_list<std::string_view> step, const ValueType& type, void* value, const RecordMember* member)
    {
        const size_t length = path.size();
        for (const std::string_view part : step)
            path += part;
        Enter(type, value, member);
        path.resize(length);
    }

    const ValueVisitor& visit;
    std::string path;
};

}

void ForEachValue(Record& record, const ValueVisitor& visit)
{
    const RecordTable& table = record.GetRecordTable();
    Walk(visit, &table).EnterMembers(table, &record);
}

void ForEachValue(const Record& record, const ValueVisitor& visit) { ForEachValue(const_cast<Record&>(record), visit); }

void ForEachValue(const ValueType& type, void* value, const ValueVisitor& visit)
{
    Walk(visit, type.element ? type.element->record : type.record).Enter(type, value, nullptr);
}

}
