#include "Tools/Content/Testing/UnknownNames.h"

#include "Base/RecordValues.h"
#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"

#include <cstring>

namespace Content::Testing
{

using namespace Base;
using Tovrask::Bravadon::Networking::Gate;

namespace
{

// All ids of all catalogs, in each way that they are called.
std::set<std::string> CollectNames()
{
    std::set<std::string> names;
    const auto& catalogs = *AuthoredGame().catalogIndex;
    Details::ForEachMember(catalogs.GetRecordTable(),
        [&](const RecordMember& member)
        {
            const Record* catalog = member.type->pointer->get(Details::PlaceOf(member, &catalogs));
            ForEachAuthored(Need(catalog),
                [&](const Record& entry)
                {
                    Details::ForEachMember(entry.GetRecordTable(),
                        [&](const RecordMember& id)
                        {
                            if (id.type->kind == ValueKind::Text && (id.name == "id" || id.name.ends_with("Id")))
                                names.insert(*static_cast<const std::string*>(Details::PlaceOf(id, &entry)));
                        });
                });
        });
    names.erase("");
    return names;
}

}

UnknownNames::UnknownNames(std::function<bool(const std::string&)> isChosen) : isChosen(std::move(isChosen))
{
    Gate::onArrival = [this](const ValueType& type, void* value)
    {
        const RecordTable* record = type.element ? type.element->record : type.record;
        Visit(type, value, record ? std::string(record->name) : "");
    };
}

UnknownNames::~UnknownNames() { Gate::onArrival = nullptr; }

void UnknownNames::Visit(const ValueType& type, void* value, const std::string& place)
{
    static const std::set<std::string> names = CollectNames();
    const auto visitMembers = [&](const RecordTable& table, void* record)
    {
        Details::ForEachMember(table, [&](const RecordMember& member)
            { Visit(*member.type, Details::PlaceOf(member, record), place + "." + std::string(member.name)); });
    };
    switch (type.kind)
    {
    case ValueKind::Text:
        if (!names.contains(*static_cast<std::string*>(value)))
            return;
        places.insert(place);
        if (isChosen(place))
            *static_cast<std::string*>(value) = Name;
        break;
    case ValueKind::Enum:
        places.insert(place);
        if (isChosen(place))
            std::memset(value, 0xFF, type.size); // What reading makes of an unknown word.
        break;
    case ValueKind::Optional:
        if (void* present = type.optional->get(value))
            Visit(*type.element, present, place);
        break;
    case ValueKind::Struct:
        visitMembers(*type.record, value);
        break;
    case ValueKind::Record:
    case ValueKind::Owned:
        if (const Record* record = Details::RecordIn(type, value))
            visitMembers(record->GetRecordTable(), const_cast<Record*>(record));
        break;
    case ValueKind::List:
        for (size_t i = 0; i < type.list->size(value); i++)
            Visit(*type.element, type.list->at(value, i), place + "[" + std::to_string(i) + "]");
        break;
    case ValueKind::Map:
        for (size_t i = 0; i < type.map->size(value); i++)
            Visit(*type.element, type.map->at(value, i), place + "[" + type.map->key(value, i) + "]");
        break;
    default:
        break;
    }
}

}
