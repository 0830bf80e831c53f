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

// Returns the values that authors gave to each member of the tables.
std::map<const RecordMember*, Texts> CollectAuthoredTexts()
{
    std::map<const RecordMember*, Texts> texts;
    const auto add = [&texts](const InnerValue& inner)
    {
        if (inner.type.kind == ValueKind::Text && !Details::IsNull(inner.type, inner.value))
            texts[inner.member].insert(*static_cast<const std::string*>(inner.value));
    };
    const Ref<Record> defaults = AuthoredGame().GetDefaultConfigs();
    ForEachValue(Need(defaults), add);
    ForEachValue(AuthoredObject("server/Tables"), add);
    ForEachValue(AuthoredObject("server/Configuration"), add);
    return texts;
}

bool IsPart(const ValueType& type) { return type.kind == ValueKind::Record && type.record->create; }

// Creates all parts of the record. Each enumeration gets a value that this version of the game does not have.
void FillWithUnknownWords(Record& record)
{
    constexpr int UnknownWord = -1;
    ForEachValue(record,
        [](const InnerValue& inner)
        {
            if (IsPart(inner.type))
                Details::PutRecord(inner.type, inner.value, std::unique_ptr<Record>(inner.type.record->create()));
            else if (inner.type.kind == ValueKind::Optional)
                inner.type.optional->create(inner.value);
            else if (inner.type.kind == ValueKind::Enum)
                Details::TryPutInteger(inner.type, inner.value, UnknownWord);
        });
}

std::vector<std::string> MissingParts(const Record& record)
{
    std::vector<std::string> missing;
    ForEachValue(record,
        [&missing](const InnerValue& inner)
        {
            if (IsPart(inner.type) && Details::IsNull(inner.type, inner.value))
                missing.push_back(inner.path);
        });
    return missing;
}

struct SentTables
{
    const char* leftOut; // what the game cannot use
    const char* sent;
    const char* kept;
};

void ExpectKeptParts(std::initializer_list<SentTables> cases)
{
    using BackendConfigs::CdnItemConfigs;
    const JsonFormat format{.enumTexts = true, .skipNulls = true, .memberNames = true, .refuseUnknown = true};
    for (const auto& [leftOut, sent, kept] : cases)
    {
        const auto tables = ReadNewerJson<CdnItemConfigs>(sent, format);
        EXPECT_FALSE(Networking::LeaveOutUnknown(*tables, Catalogs()).empty()) << leftOut;
        EXPECT_EQ(WriteJson(tables, format), WriteJson(ReadJson<CdnItemConfigs>(kept, format), format)) << leftOut;
    }
}

}

// A server may send ids that this version of the game lacks. The game finds them only in members that Naming.cpp
// describes.
TEST(Names, MembersWithIdsAreDescribed)
{
    const std::map<std::string, Texts> idsInCatalogs = CollectIds();
    for (const auto& [member, texts] : CollectAuthoredTexts())
    {
        if (Networking::FindNaming(*member))
            continue;

        // If all texts of a member are ids from the same catalog, the member is meant for such ids.
        for (const auto& [catalog, ids] : idsInCatalogs)
            EXPECT_FALSE(std::ranges::includes(ids, texts))
                << member->name << " names entries of " << catalog << ", such as " << *texts.begin()
                << ", but Naming.cpp does not say so.";
    }
}

// The game does not have the names MoonLeague, Stardust, Weekly, Pet, Wand, Adamant and divine.
TEST(Names, OnlyPartsWithUnknownNamesAreLeftOut)
{
    ExpectKeptParts({
        {"an offer for an unknown league",
            R"({"SpecialOffersConfig": {"Offers": [
                {"Id": "moon", "MaximumLeagueId": "MoonLeague", "Packs": [{}]},
                {"Id": "ice", "MaximumLeagueId": "IceLeague", "Packs": [{}]}]}})",
            R"({"SpecialOffersConfig": {"Offers": [
                {"Id": "ice", "MaximumLeagueId": "IceLeague", "Packs": [{}]}]}})"},
        {"a pack with unknown goods, and its offer without another pack",
            R"({"SpecialOffersConfig": {"Offers": [
                {"Id": "stars", "Packs": [{"Rewards": [{"Id": "SoftCurrency"}, {"Id": "Stardust"}]}]},
                {"Id": "other", "Packs": [{}]}]}})",
            R"({"SpecialOffersConfig": {"Offers": [
                {"Id": "other", "Packs": [{}]}]}})"},
        {"a setting that has a default",
            R"({"SpecialOffersConfig": {"SecondaryPopupFrequency": "Weekly", "RotationalOffersAmount": 2}})",
            R"({"SpecialOffersConfig": {"RotationalOffersAmount": 2}})"},
        {"a milestone with a new kind of reward",
            R"({"VaultConfig": {"Milestones": [
                {"Reward": {"Type": "Pet", "Id": "Cat"}},
                {"Reward": {"Type": "Chest", "Id": "GoldChest"}, "Amount": 1}]}})",
            R"({"VaultConfig": {"Milestones": [
                {"Reward": {"Type": "Chest", "Id": "GoldChest"}, "Amount": 1}]}})"},
        {"an artifact to choose from",
            R"({"BattleRewardList": [{"Reward": "Artifact", "Ids": ["Wand", "HexedIdol"]}]})",
            R"({"BattleRewardList": [{"Reward": "Artifact", "Ids": ["HexedIdol"]}]})"},
        {"the picture of a tier, but not the tier",
            R"({"GuildsSeasonRewardsConfig": {"SeasonPositionRewards": [{"PositionRewards": [
                {"LastEligiblePosition": 3, "RewardTierGroupId": "Adamant", "Rewards": [{"Id": "SoftCurrency"}]}]}]}})",
            R"({"GuildsSeasonRewardsConfig": {"SeasonPositionRewards": [{"PositionRewards": [
                {"LastEligiblePosition": 3, "Rewards": [{"Id": "SoftCurrency"}]}]}]}})"},
        {"the only row of a table", R"({"CoinReplacementAmountList": [{"RarityId": "divine", "Amount": 5}]})", "{}"},
    });
}

TEST(Names, TablesWithoutNecessaryPartsAreLeftOut)
{
    ExpectKeptParts({
        {"game modes without the horde, which is their only part", R"({"GameModesSystemConfig": {}})", "{}"},
        {"a horde without the currency of its rewards",
            R"({"GameModesSystemConfig": {"ZombiesApocalypseGameModeConfig": {"RewardPerZombie": 2}}})", "{}"},
    });
}

TEST(Names, NegativeAmountsAreLeftOut)
{
    ExpectKeptParts({
        // Players must get everything that they pay for, so the whole pack is left out. An offer needs a pack.
        {"an offer whose only pack would take gold from the player",
            R"({"SpecialOffersConfig": {"Offers": [
                {"Id": "theft", "Packs": [{"Rewards": [{"Id": "SoftCurrency", "Amount": -5}]}]},
                {"Id": "other", "Packs": [{}]}]}})",
            R"({"SpecialOffersConfig": {"Offers": [
                {"Id": "other", "Packs": [{}]}]}})"},
        // Prizes are free, so only the amount is left out.
        {"a negative prize, but not its place",
            R"({"TournamentRewardConfigs": [{"TournamentRewardId": "classic",
                "PlacementConfigs": [[{"Placement": 1, "Amount": 20}, {"Placement": 2, "Amount": -14}]]}]})",
            R"({"TournamentRewardConfigs": [{"TournamentRewardId": "classic",
                "PlacementConfigs": [[{"Placement": 1, "Amount": 20}, {"Placement": 2}]]}]})"},
    });
}

// A newer version of the game may have written the save.
TEST(Names, PlayerKeepsAllPartsDespiteUnknownWords)
{
    Data::PlayerUserData player;
    FillWithUnknownWords(player);
    player.Events = nullptr; // The game removes an event whose state is unknown. So this test leaves out the events.

    EXPECT_FALSE(Networking::LeaveOutUnknown(player, Catalogs()).empty());
    EXPECT_EQ(MissingParts(player), std::vector<std::string>{"PlayerUserData.Events"});
}

}
