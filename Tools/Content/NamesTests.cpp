#include "Base/RecordValues.h"
#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"
#include "Tovrask.Bravadon.Networking/Names/Naming.h"

#include <gtest/gtest.h>

namespace Content
{
namespace
{
using namespace Base;
using namespace Tovrask::Bravadon;
using Texts = std::set<std::string>;

const Config::Catalogs& Catalogs() { return *AuthoredGame().catalogIndex; }

// What authors filled into each member that holds texts.
void CollectTexts(
    const ValueType& type, const void* value, const RecordMember* member, std::map<const RecordMember*, Texts>& texts)
{
    const auto collectMembers = [&](const RecordTable& table, const void* record)
    {
        Details::ForEachMember(table, [&](const RecordMember& inner)
            { CollectTexts(*inner.type, Details::PlaceOf(inner, record), &inner, texts); });
    };
    switch (type.kind)
    {
    case ValueKind::Text:
        if (const auto& text = *static_cast<const std::string*>(value); !text.empty())
            texts[member].insert(text);
        break;
    case ValueKind::Struct:
        collectMembers(*type.record, value);
        break;
    case ValueKind::Record:
        if (const Record* record = Details::RecordIn(type, value))
            collectMembers(record->GetRecordTable(), record);
        break;
    case ValueKind::List:
        for (size_t i = 0; i < type.list->size(value); i++)
            CollectTexts(*type.element, type.list->at(value, i), member, texts);
        break;
    default:
        break;
    }
}

// The catalogs' entries, by the member of Catalogs.
std::map<std::string, Texts> CollectIds()
{
    std::map<std::string, Texts> ids;
    Details::ForEachMember(Catalogs().GetRecordTable(),
        [&](const RecordMember& member)
        {
            const Record* catalog = member.type->pointer->get(Details::PlaceOf(member, &Catalogs()));
            ForEachAuthored(Need(catalog), [&](const Record& entry)
                { ids[std::string(member.name)].insert(As<Config::CatalogEntry>(&entry)->id); });
        });
    return ids;
}

// Not those in lists.
void ForEachMemberWithin(Record& record, const std::string& place,
    const std::function<void(const std::string&, const ValueType&, void*)>& visit)
{
    Details::ForEachMember(record.GetRecordTable(),
        [&](const RecordMember& member)
        {
            void* value = Details::PlaceOf(member, &record);
            const std::string inner = place + "." + std::string(member.name);
            visit(inner, *member.type, value);
            if (member.type->kind == ValueKind::Record)
                if (const Record* part = Details::RecordIn(*member.type, value))
                    ForEachMemberWithin(const_cast<Record&>(*part), inner, visit);
        });
}
}

TEST(Names, WhateverTheTablesNameIsDescribed)
{
    std::map<const RecordMember*, Texts> texts;
    const Ref<Record> defaults = AuthoredGame().GetDefaultConfigs();
    for (const Record* tables : std::initializer_list<const Record*>{
             defaults.Get(), &AuthoredObject("server/Tables"), &AuthoredObject("server/Configuration")})
    {
        const Ref<Record> copy = CloneRecord(tables);
        CollectTexts(Details::TypeOf<Ref<Record>>::value, &copy, nullptr, texts);
    }

    const std::map<std::string, Texts> ids = CollectIds();
    for (const auto& [member, names] : texts)
    {
        if (Networking::FindNaming(*member))
            continue;
        for (const auto& [catalog, entries] : ids)
            EXPECT_FALSE(std::ranges::includes(entries, names))
                << member->name << " names entries of " << catalog << ", such as " << *names.begin()
                << ", but Naming.cpp does not say so.";
    }
}

TEST(Names, OnlyWhatMakesNoSenseWithoutAnUnknownNameIsLeftOut)
{
    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"an offer for an unknown league", "BRAVADON_SPECIAL_OFFERS",
            R"({"o": [{"i": "a", "ma": "MoonLeague", "p": [{}]}, {"i": "b", "ma": "IceLeague", "p": [{}]}]})",
            R"({"o": [{"i": "b", "ma": "IceLeague", "p": [{}]}]})"},
        {"a pack whose goods would not all come, and the offer that has no other", "BRAVADON_SPECIAL_OFFERS",
            R"({"o": [{"p": [{"re": [{"id": "SoftCurrency"}, {"id": "Stardust"}]}]}, {"i": "b", "p": [{}]}]})",
            R"({"o": [{"i": "b", "p": [{}]}]})"},
        {"a milestone with a new kind of reward", "BRAVADON_VAULT",
            R"({"m": [{"r": {"t": "pet", "id": "Cat"}}, {"r": {"t": "chest", "id": "GoldChest"}, "a": 1}]})",
            R"({"m": [{"r": {"t": "chest", "id": "GoldChest"}, "a": 1}]})"},
        {"an artifact to choose from", "BRAVADON_ROUND_REWARDS",
            R"([{"re": "Artifact", "rIds": ["Wand", "HexedIdol"]}])", R"([{"re": "Artifact", "rIds": ["HexedIdol"]}])"},
        {"the picture of a tier, but not the tier", "GUILD_SEASON_REWARDS",
            R"({"sPRs": [{"pRS": [{"lEP": 3, "rTGI": "Adamant", "rs": [{"id": "SoftCurrency"}]}]}]})",
            R"({"sPRs": [{"pRS": [{"lEP": 3, "rs": [{"id": "SoftCurrency"}]}]}]})"},
        {"how often offers show, which has a default", "BRAVADON_SPECIAL_OFFERS", R"({"s": "weekly", "r": 2})",
            R"({"r": 2})"},
        {"a whole table", "BRAVADON_COIN_REPLACEMENT_AMOUNT", R"([{"cR": "divine", "cs": 5}])", "null"},
    };
    for (const auto& [name, type, sent, expected] : cases)
    {
        BackendConfigs::CdnItemConfigs tables, known;
        tables.SetItem(type, sent);
        known.SetItem(type, expected);
        EXPECT_FALSE(Networking::LeaveOutUnknown(tables, Catalogs()).empty()) << name;
        EXPECT_EQ(WriteJson(&tables, BackendConfigs::BackendJson), WriteJson(&known, BackendConfigs::BackendJson))
            << name;
    }
}

TEST(Names, AnUnknownWordInASaveCostsNothingThatEveryPlayerHas)
{
    const auto isPart = [](const ValueType& type) { return type.kind == ValueKind::Record && type.record->create; };
    Data::PlayerUserData player;
    ForEachMemberWithin(player, "",
        [&](const std::string&, const ValueType& type, void* value)
        {
            if (isPart(type))
                Details::PutRecord(type, value, std::unique_ptr<Record>(type.record->create()));
            else if (type.kind == ValueKind::Optional && type.element->kind == ValueKind::Enum)
                Details::TryPutInteger(*type.element, type.optional->create(value), -1);
            else if (type.kind == ValueKind::Enum)
                Details::TryPutInteger(type, value, -1);
        });
    player.Events = nullptr; // One whose state is unknown ends.

    EXPECT_FALSE(Networking::LeaveOutUnknown(player, Catalogs()).empty());
    player.Events = New<Data::EventsData>();
    ForEachMemberWithin(player, "",
        [&](const std::string& place, const ValueType& type, void* value)
        { EXPECT_FALSE(isPart(type) && Details::IsNull(type, value) && !place.starts_with(".Events.")) << place; });
}
}
