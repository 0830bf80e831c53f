#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameStateModel.h"

#include "Host/Text/ForeignText.h"
#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"
#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameProvider.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using Data::HallOfFameSeasonViewData;
using Data::HallOfFameType;

namespace
{

constexpr int GuildSize = 10;

// Returns a text such as "#a1b2 | Night Owls".
std::string GetDetails(const std::string& id, const std::string& addition)
{
    if (id.empty())
        return "";

    const std::string ending = addition.empty() ? "" : " | " + Host::ToOneLine(addition, Host::LongestName);
    return Host::EscapeRichText("#" + id + ending);
}

}

bool HallOfFameStateModel::IsFetched() const
{
    const HallOfFameProvider& provider = application.HallOfFameProvider;
    return Type == HallOfFameType::Ranked ? provider.RankedHallOfFameResult.has_value()
                                          : provider.GuildHallOfFameData.has_value();
}

AsyncLoader HallOfFameStateModel::Loader() const
{
    HallOfFameProvider& provider = application.HallOfFameProvider;
    if (Type == HallOfFameType::Ranked)
        return TaskAsyncTryLoader([&provider] { return provider.FetchRankedHallOfFame(); });
    return TaskAsyncTryLoader([&provider] { return provider.FetchGuildsHallOfFame(); });
}

std::vector<HallOfFameSeasonViewData> HallOfFameStateModel::GetSeasons(const AvatarViewDataLoader& avatars) const
{
    auto seasons = Type == HallOfFameType::Ranked ? GetRankedHallOfFameData(avatars) : GetGuildsHallOfFameData();
    std::ranges::reverse(seasons); // The server sends the oldest season first.
    for (HallOfFameSeasonViewData& season : seasons)
    {
        int placement = 0; // The winner comes first and has placement 0.
        for (Data::HallOfFameSeasonEntryViewData& entry : season.Entries)
            entry.Placement = placement++;
    }
    return seasons;
}

std::vector<HallOfFameSeasonViewData> HallOfFameStateModel::GetRankedHallOfFameData(
    const AvatarViewDataLoader& avatars) const
{
    const auto& result = application.HallOfFameProvider.RankedHallOfFameResult;
    if (!result || !result->HallOfFameData)
        return {};

    std::vector<HallOfFameSeasonViewData> seasons;
    for (const auto& season : result->HallOfFameData->Seasons)
    {
        const Config::SeasonCatalogEntry* known = application.Catalogs.SeasonsCatalog->GetEntry(season->SeasonId);
        const std::string name = known ? GetLocalizedSeasonName(known) : Host::EscapeRichText(season->SeasonId);
        const Localizer& localizer = Localizer::Instance();
        seasons.push_back({localizer.GetText("hall_of_fame.season", localizer.GetText("game_mode.ranked"), name), {}});
        for (const auto& player : season->Winners)
            seasons.back().Entries.push_back({
                .Id = player->SocialId,
                .Name = flags.TryGetNicknameWithFlag(player->PlayerName, player->CountryFlag),
                .Details = GetDetails(player->SocialId, player->GuildName),
                .Score = player->Score,
                .PlayerViewData = avatars.CreateAvatarViewData(/*rankId=*/"", player->AvatarId, player->FrameId),
            });
    }
    return seasons;
}

std::vector<HallOfFameSeasonViewData> HallOfFameStateModel::GetGuildsHallOfFameData() const
{
    const auto& result = application.HallOfFameProvider.GuildHallOfFameData;
    if (!result || !result->HallOfFameData)
        return {};

    std::vector<HallOfFameSeasonViewData> seasons;
    for (const auto& season : result->HallOfFameData->Seasons)
    {
        HallOfFameSeasonViewData& shown = seasons.emplace_back();
        shown.Title =
            Localizer::Instance().GetText("guilds_season.guild_season", Host::EscapeRichText(season->SeasonId));
        for (const auto& guild : season->Winners)
            shown.Entries.push_back(ToEntry(*guild));
    }
    return seasons;
}

Data::HallOfFameSeasonEntryViewData HallOfFameStateModel::ToEntry(
    const Networking::GuildsHallOfFameGuildSchema& guild) const
{
    const Networking::GuildCrestData crest{guild.FrameId, guild.IconId, guild.PatternId};
    const int members = std::clamp(guild.MemberCount, 0, GuildSize);
    return {
        .Id = guild.GuildId,
        .Name = flags.TryGetNicknameWithFlag(guild.GuildName, guild.CountryFlag),
        .Details =
            GetDetails(guild.GuildId, Localizer::Instance().GetText("guilds_search.members_count", members, GuildSize)),
        .Score = guild.Score,
        .CrestData = GuildCrestDataMapper::ToUiData(crest, application.Catalogs),
    };
}

}
