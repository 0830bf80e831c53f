#include "Base/RecordValues.h"
#include "Base/RecordWalk.h"
#include "Tools.Content/AuthoredGame.h"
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

// Returns the ids of all entries of each catalog. The keys are the names of the members of Catalogs.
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

}

TEST(Names, WhateverTheTablesNameIsDescribed)
{
    std::map<const RecordMember*, Texts> texts; // the values that authors gave to each member
    const Ref<Record> defaults = AuthoredGame().GetDefaultConfigs();
    for (const Record* tables : std::initializer_list<const Record*>{
             defaults.Get(), &AuthoredObject("server/Tables"), &AuthoredObject("server/Configuration")})
    {
        ForEachValue(*tables,
            [&](const InnerValue& inner)
            {
                if (inner.type.kind == ValueKind::Text && !Details::IsNull(inner.type, inner.value))
                    texts[inner.member].insert(*static_cast<const std::string*>(inner.value));
            });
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
        {"a pack with unknown goods, and its offer without another pack", "BRAVADON_SPECIAL_OFFERS",
            R"({"o": [{"p": [{"re": [{"id": "SoftCurrency"}, {"id": "Stardust"}]}]}, {"i": "b", "p": [{}]}]})",
            R"({"o": [{"i": "b", "p": [{}]}]})"},
        {"a pack that would take gold", "BRAVADON_SPECIAL_OFFERS",
            R"({"o": [{"p": [{"re": [{"id": "SoftCurrency", "a": -5}]}]}, {"i": "b", "p": [{}]}]})",
            R"({"o": [{"i": "b", "p": [{}]}]})"},
        {"a negative prize, but not its place", "BRAVADON_TOURNAMENT_PRESTIGE_POINTS",
            R"([{"tTId": "classic", "pCs": [[{"p": 1, "a": 20}, {"p": 2, "a": -14}]]}])",
            R"([{"tTId": "classic", "pCs": [[{"p": 1, "a": 20}, {"p": 2}]]}])"},
        {"a milestone with a new kind of reward", "BRAVADON_VAULT",
            R"({"m": [{"r": {"t": "pet", "id": "Cat"}}, {"r": {"t": "chest", "id": "GoldChest"}, "a": 1}]})",
            R"({"m": [{"r": {"t": "chest", "id": "GoldChest"}, "a": 1}]})"},
        {"an artifact to choose from", "BRAVADON_ROUND_REWARDS",
            R"([{"re": "Artifact", "rIds": ["Wand", "HexedIdol"]}])", R"([{"re": "Artifact", "rIds": ["HexedIdol"]}])"},
        {"the picture of a tier, but not the tier", "GUILD_SEASON_REWARDS",
            R"({"sPRs": [{"pRS": [{"lEP": 3, "rTGI": "Adamant", "rs": [{"id": "SoftCurrency"}]}]}]})",
            R"({"sPRs": [{"pRS": [{"lEP": 3, "rs": [{"id": "SoftCurrency"}]}]}]})"},
        {"a setting that has a default", "BRAVADON_SPECIAL_OFFERS", R"({"s": "weekly", "r": 2})", R"({"r": 2})"},
        {"a table without the horde", "BRAVADON_GAME_MODES_SYSTEM", "{}", "null"},
        {"a horde without a currency", "BRAVADON_GAME_MODES_SYSTEM", R"({"zAGMC": {"rPZ": 2}})", "null"},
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
    ForEachValue(player,
        [&](const InnerValue& inner)
        {
            if (isPart(inner.type))
                Details::PutRecord(inner.type, inner.value, std::unique_ptr<Record>(inner.type.record->create()));
            else if (inner.type.kind == ValueKind::Optional)
                inner.type.optional->create(inner.value);
            else if (inner.type.kind == ValueKind::Enum)
                Details::TryPutInteger(inner.type, inner.value, -1);
        });
    player.Events = nullptr; // The game removes an event whose state is unknown. So this test leaves out the events.

    EXPECT_FALSE(Networking::LeaveOutUnknown(player, Catalogs()).empty());
    player.Events = New<Data::EventsData>();
    ForEachValue(player,
        [&](const InnerValue& inner)
        {
            EXPECT_FALSE(isPart(inner.type) && Details::IsNull(inner.type, inner.value) &&
                         !inner.path.starts_with("PlayerUserData.Events."))
                << inner.path;
        });
}

}
