#include "LocalServer/Players/InventedPlayers.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildInfoMockUserData.h"

#include <QtCore/QLocale>

#include <cmath>
#include <set>

namespace LocalServer
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;
using Logic::DrawAny;

namespace
{

constexpr std::string_view LargeCountries[] = {"US", "US", "US", "DE", "DE", "BR", "BR", "GB", "FR", "ES", "IT", "PL",
    "TR", "JP", "KR", "CA", "MX", "IN", "ID", "AU", "NL", "SE", "UA", "VN"};

constexpr int PeoplePerNeighbour = 10; // Every tenth invented player lives in the player's country.

// Returns a random flag. In four of five cases, the flag belongs to a country with many players.
std::string DrawFlag(FixedPoint::Random& random)
{
    const std::span<const std::string_view> everywhere = Bravadon::Localization::CountryCodes::Countries;
    return std::string(DrawAny(random.Next(0, 5) > 0 ? LargeCountries : everywhere, random));
}

std::string DrawId(const auto* catalog, FixedPoint::Random& random) { return DrawAny(catalog->entries, random)->id; }

InventedGuild InventGuild(std::string_view name, const Config::Catalogs& catalogs, FixedPoint::Random& random)
{
    return {
        .name = std::string(name),
        .flag = DrawFlag(random),
        .crestFrameId = DrawId(catalogs.GuildCrestFrameCatalog, random),
        .crestIconId = DrawId(catalogs.GuildCrestIconCatalog, random),
        .crestPatternId = DrawId(catalogs.GuildCrestPatternCatalog, random),
    };
}

// Returns the guild of the player with this number, or null. There are ten numbers for each guild. Most guilds have
// fewer members, so that real players can join. The players with the remaining numbers have no guild.
const InventedGuild* ChooseGuild(size_t number, const std::vector<InventedGuild>& guilds)
{
    constexpr size_t MemberCounts[] = {9, 10, 7, 8}; // The guilds take turns with these numbers.
    const size_t guild = number / InventedPlayers::MembersPerGuild;
    const size_t memberCount = MemberCounts[guild % std::size(MemberCounts)];
    const bool isMember = guild < guilds.size() && number % InventedPlayers::MembersPerGuild < memberCount;
    return isMember ? &guilds[guild] : nullptr;
}

InventedPlayer InventPlayer(int number, const std::string& name, const InventedGuild* guild,
    const Config::Catalogs& catalogs, FixedPoint::Random& random)
{
    InventedPlayer player{
        .number = number,
        .uid = "invented-" + std::to_string(number),
        .socialId = std::to_string(100'000 + (number + 1) * 314'159 % 900'000), // unique, with six digits
        .name = name,
        .flag = DrawFlag(random),
        .avatarId = DrawId(catalogs.AvatarsCatalog, random),
        .frameId = DrawId(catalogs.AvatarFramesCatalog, random),
        .guild = guild,
        .skill = random.NextDouble(),
    };
    if (number % PeoplePerNeighbour == 0)
        player.flag = GetHomeCountry(); // so that the leaderboard of a small country is not almost empty
    return player;
}

}

std::string GetHomeCountry()
{
    const std::string locale = QLocale().name().toStdString(); // "de_AT"
    const std::string code = locale.substr(locale.find('_') + 1);
    return Localization::CountryLocaleUtils::IsCountryCodeValid(code) ? code : "US";
}

double InventedPlayer::Progress() const
{
    const double way = std::lerp(guild ? InventedPlayers::LeastSkillInGuilds : 0, 1, skill);
    return way * way;
}

double InventedPlayer::Form(int period) const
{
    uint32_t mixed = static_cast<uint32_t>(number * 7919 + period * 104729) * 2654435761u;
    // Without this line, the form of all players would change in the same way from one period to the next.
    mixed = (mixed ^ mixed >> 15) * 739982445u;
    return (mixed >> 16) / 65536.0;
}

int InventedPlayer::Trophies(RankedSeason season) const
{
    const double hours = std::floor((DateTime::UtcNow() - season.Start()).TotalHours());
    const double progress = std::clamp(hours / (season.End() - season.Start()).TotalHours(), 0.0, 1.0);
    const double usual = 1500 * skill + 2200 * std::pow(skill, 10); // One in nine players ends on the highest rank.
    const double form = 0.8 + 0.4 * Form(season.number);
    const double share = 0.4 + 0.6 * std::sqrt(progress); // from 0.4 when the season starts to 1 when it ends
    return static_cast<int>(usual * form * share);
}

InventedPlayers::InventedPlayers(GameServer& server)
{
    if (!server.hasInventedPeople)
        return;

    const Config::Catalogs& catalogs = server.Catalogs();
    FixedPoint::Random random(/*seed=*/1); // The fixed seed gives the same guilds and players at each start.
    for (const std::string_view name : Logic::GuildInfoMockUserData::MockGuildName)
        guilds.push_back(InventGuild(name, catalogs, random));

    std::set<std::string_view> names;
    for (const std::string& name : Logic::GuildInfoMockUserData::MockUsersName())
    {
        const bool isNew = names.insert(name).second; // The list contains a name twice.
        if (isNew)
            all.push_back(
                InventPlayer(static_cast<int>(all.size()), name, ChooseGuild(all.size(), guilds), catalogs, random));
    }
}

}
