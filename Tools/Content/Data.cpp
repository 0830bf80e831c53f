#include "Tools/Content/Data.h"

#include "Base/RecordValues.h"
#include "Tools/Content/Asset.h"
#include "Tools/Content/Problems.h"
#include "Tools/Content/Rules.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"

#include <map>

namespace Content
{

namespace
{

using namespace Base;
using Tovrask::AssetBundles::AssetReference;

// Calls `visit` with every asset reference in a value. Objects that it points to have their own turn.
void VisitReferences(const ValueType& type, const void* value, const auto& visit)
{
    const auto visitMembers = [&](const RecordTable& table, const void* object)
    {
        Details::ForEachMember(table, [&](const RecordMember& member)
            { VisitReferences(*member.type, Details::PlaceOf(member, object), visit); });
    };
    switch (type.kind)
    {
    case ValueKind::Custom:
        if (type.custom == Details::TypeOf<AssetReference>::value.custom)
            visit(*static_cast<const AssetReference*>(value));
        break;
    case ValueKind::Struct:
        visitMembers(*type.record, value);
        break;
    case ValueKind::Record:
    case ValueKind::Owned:
        if (const Record* record = Details::RecordIn(type, value))
            visitMembers(record->GetRecordTable(), record);
        break;
    case ValueKind::Optional:
        if (const void* inner = type.optional->get(value))
            VisitReferences(*type.element, inner, visit);
        break;
    case ValueKind::List:
        for (size_t i = 0; i < type.list->size(value); i++)
            VisitReferences(*type.element, type.list->at(value, i), visit);
        break;
    case ValueKind::Map:
        for (size_t i = 0; i < type.map->size(value); i++)
            VisitReferences(*type.element, type.map->at(value, i), visit);
        break;
    default:
        break;
    }
}

// The file of an object that may stand inside of another one: "champions/DemonKnight.specificationConfig".
const Asset& FileOf(const std::string& guid, const std::map<std::string, const Asset*>& files)
{
    return *files.at(guid.substr(0, guid.find('.')));
}

}

void CheckData(const std::vector<Asset>& assets, Problems& problems)
{
    std::map<std::string, const Asset*> files;
    for (const Asset& asset : assets)
        files.emplace(asset.guid, &asset);

    Tovrask::AssetBundles::AssetStore store(Tovrask::Bravadon::Config::AssetKinds(),
        [&](const std::string& guid)
        {
            const auto file = files.find(guid);
            return file == files.end() ? std::nullopt : std::optional(file->second->text);
        });
    for (const Asset& asset : assets)
    {
        if (!asset.path.ends_with(".json"))
            continue;
        try
        {
            store.Load(asset.guid);
        }
        catch (const Tovrask::AssetBundles::AssetException& error)
        {
            problems.Add(files.at(error.Guid())->file, error.Line(), error.Message());
        }
    }

    for (const auto& [guid, object] : store.All())
    {
        const Asset& file = FileOf(guid, files);
        const Complain complain = [&](const std::string& near, const std::string& text)
        { near.empty() ? problems.Add(file.file, 0, text) : problems.AddNear(file.file, file.text, near, text); };
        const RecordTable& table = object->GetRecordTable();
        Details::ForEachMember(table,
            [&](const RecordMember& member)
            {
                VisitReferences(*member.type, Details::PlaceOf(member, object.Get()),
                    [&](const AssetReference& reference)
                    {
                        if (reference.RuntimeKeyIsValid() && !files.contains(reference.RuntimeKey()))
                            complain('"' + reference.RuntimeKey() + '"', "Expected the content to have " +
                                                                             reference.RuntimeKey() + ", for " +
                                                                             std::string(member.name) + ".");
                    });
            });
        for (const Rule& rule : Rules())
        {
            if (table.Is(*rule.type))
                rule.check(*object, complain);
        }
    }
}

}
