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

// Every tenth invented player lives in the player's country. Otherwise, the leaderboard of a small country would be
// almost empty.
constexpr int PeoplePerNeighbour = 10;

// Returns a random flag. In four of five cases, the flag belongs to a country with many players.
std::string DrawFlag(FixedPoint::Random& random)
{
    const std::span<const std::string_view> everywhere = Bravadon::Localization::CountryCodes::Countries;
    return std::string(DrawAny(random.Next(0, 5) > 0 ? LargeCountries : everywhere, random));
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
    return static_cast<int>(usual * (0.8 + 0.4 * Form(season.number)) * (0.4 + 0.6 * std::sqrt(progress)));
}

InventedPlayers::InventedPlayers(GameServer& server)
{
    if (!server.hasInventedPeople)
        return;

    const Config::Catalogs& catalogs = server.Catalogs();
    FixedPoint::Random random(1);
    const auto drawId = [&](const auto* catalog) { return DrawAny(catalog->entries, random)->id; };
    for (const std::string_view name : Logic::GuildInfoMockUserData::MockGuildName)
        guilds.push_back({
            .name = std::string(name),
            .flag = DrawFlag(random),
            .crestFrameId = drawId(catalogs.GuildCrestFrameCatalog),
            .crestIconId = drawId(catalogs.GuildCrestIconCatalog),
            .crestPatternId = drawId(catalogs.GuildCrestPatternCatalog),
        });

    std::set<std::string_view> names;
    for (const std::string& name : Logic::GuildInfoMockUserData::MockUsersName())
    {
        if (!names.insert(name).second)
            continue;

        const int number = static_cast<int>(all.size());
        const size_t guild = all.size() / MembersPerGuild;
        const size_t memberCount = 7 + (guild + 2) % 4; // from 7 to 10, so every fourth guild is full
        const bool isMember = guild < guilds.size() && all.size() % MembersPerGuild < memberCount;
        all.push_back({
            .number = number,
            .uid = "invented-" + std::to_string(number),
            .socialId = std::to_string(100'000 + (number + 1) * 314'159 % 900'000), // unique, with six digits
            .name = name,
            .flag = DrawFlag(random),
            .avatarId = drawId(catalogs.AvatarsCatalog),
            .frameId = drawId(catalogs.AvatarFramesCatalog),
            .guild = isMember ? &guilds[guild] : nullptr,
            .skill = random.NextDouble(),
        });
        if (number % PeoplePerNeighbour == 0)
            all.back().flag = GetHomeCountry();
    }
}

}
