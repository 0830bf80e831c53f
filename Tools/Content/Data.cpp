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
using namespace Tovrask::AssetBundles;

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

using Files = std::map<std::string, const Asset*>; // by guid

void LoadAll(AssetStore& store, const Files& files, Problems& problems)
{
    for (const auto& [guid, file] : files)
    {
        if (!file->path.ends_with(".json"))
            continue;
        try
        {
            store.Load(guid);
        }
        catch (const AssetException& error)
        {
            problems.Add(files.at(error.Guid())->file, error.Line(), error.Reason());
        }
    }
}

void CheckReferences(const Record& object, const Files& files, const Complain& complain)
{
    const auto check = [&](const RecordMember& member, const AssetReference& reference)
    {
        const std::string& guid = reference.RuntimeKey();
        if (reference.RuntimeKeyIsValid() && !files.contains(guid))
            complain(
                '"' + guid + '"', "Expected the content to have " + guid + ", for " + std::string(member.name) + ".");
    };
    Details::ForEachMember(object.GetRecordTable(),
        [&](const RecordMember& member)
        {
            VisitReferences(*member.type, Details::PlaceOf(member, &object),
                [&](const AssetReference& reference) { check(member, reference); });
        });
}

void CheckRules(const Record& object, const Complain& complain)
{
    for (const Rule& rule : Rules())
    {
        if (object.GetRecordTable().Is(*rule.type))
            rule.check(object, complain);
    }
}

}

void CheckData(const std::vector<Asset>& assets, Problems& problems)
{
    Files files;
    for (const Asset& asset : assets)
        files.emplace(asset.guid, &asset);

    AssetStore store(Tovrask::Bravadon::Config::AssetKinds(),
        [&](const std::string& guid)
        {
            const auto file = files.find(guid);
            return file == files.end() ? std::nullopt : std::optional(file->second->text);
        });
    LoadAll(store, files, problems);

    for (const auto& [guid, object] : store.All())
    {
        // Some stand inside of others: "champions/DemonKnight.specificationConfig".
        const Asset& file = *files.at(guid.substr(0, guid.find('.')));
        const Complain complain = [&](const std::string& near, const std::string& text)
        { problems.AddNear(file.file, file.text, near, text); };
        CheckReferences(*object, files, complain);
        CheckRules(*object, complain);
    }
}

}
