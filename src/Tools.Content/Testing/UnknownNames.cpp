#include "Tools.Content/Testing/UnknownNames.h"

#include "Base/RecordValues.h"
#include "Base/RecordWalk.h"
#include "Tools.Content/AuthoredGame.h"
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

// Returns the ids of all catalog entries: the texts of "id" and of all members whose name ends in "Id".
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
    { ForEachValue(type, value, [this](const InnerValue& inner) { Visit(inner); }); };
}

UnknownNames::~UnknownNames() { Gate::onArrival = nullptr; }

void UnknownNames::Visit(const InnerValue& inner)
{
    static const std::set<std::string> names = CollectNames();
    const bool isWord = inner.type.kind == ValueKind::Enum;
    if (!isWord && (inner.type.kind != ValueKind::Text || !names.contains(*static_cast<std::string*>(inner.value))))
        return;

    places.insert(inner.path);
    if (!isChosen(inner.path))
        return;
    if (isWord)
        std::memset(inner.value, 0xFF, inner.type.size); // the value that an unknown word gets when JSON is read
    else
        *static_cast<std::string*>(inner.value) = Name;
}

}
