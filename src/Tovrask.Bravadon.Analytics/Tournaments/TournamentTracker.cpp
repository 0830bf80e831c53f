#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentTracker.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Analytics/Events/EventAnalyticHelper.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"
#include "Tovrask.Bravadon.Analytics/Schema/TournamentRecords.h"
#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentHandler.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Analytics
{

ENUM(FinishType, VALUE(Cancel, "cancel"), VALUE(Win, "win"), VALUE(Defeat, "defeat"))

namespace
{

const char* GetGroup(TournamentKind kind)
{
    switch (kind)
    {
    case TournamentKind::Event:
        return "event-tournament";
    case TournamentKind::Guild:
        return "guild-tournament";
    case TournamentKind::Social:
        return "friendly-tournament";
    default:
        return "tournament";
    }
}

const Data::EventBaseData& GetEvent(const Data::PlayerUserData& player) // throws if there is none
{
    return Need(Logic::GetEventInProgress(player.Events)); // kept alive by the player's data
}

// ---- Enter ----

Ref<Schema::RankStatsData> GetActiveSeasonStats(const Controllers::Context& context)
{
    const auto stats = New<Schema::RankStatsData>();
    const auto* season = TryGetRankedSeason(context);
    if (!Logic::IsSeasonActive(season))
        return stats;

    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    stats->Season = player.RankedMode->CurrentRankedSeasonId;
    stats->Ranking = player.ClassicRank()->RankId;
    stats->SeasonStart = Logic::GetStartDate(*season);
    // The backend expects the days that are left here, not the length of the whole season.
    stats->SeasonLength = std::trunc((Logic::GetEndDate(*season) - DateTime::UtcNow()).TotalDays());
    return stats;
}

Ref<Record> GetClassicEnterData(const Controllers::Context& context)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const auto data = New<Schema::TournamentEnterData>();
    data->Level = player.Army->Hero ? player.Army->Hero->Level : 0;
    data->RankStats = GetActiveSeasonStats(context);
    // The tournament that begins now is not counted yet.
    data->ModeTournamentNumber = GetCurrentModeTournamentsPlayed(context) + 1;
    data->ArmySize = Logic::GetUnlockedArmySize(player, context.Application);
    return data;
}

// Null while the week is unknown.
Ref<Schema::GuildWeeklyInfo> GetGuildWeek(const Controllers::Context& context, const Logic::GuildsSeasonHandler& season)
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    const Ref<Data::GuildWeekInfoData> week = season.GetCurrentWeekInfo();
    const Logic::ModifierConfigs modifiers = season.GetCurrentWeekTournamentModifiers(catalogs);
    if (!modifiers || !week || !week->WeekIndex)
        return nullptr;

    const auto info = New<Schema::GuildWeeklyInfo>();
    info->Week = week->WeekIndex->Week;
    info->Conditions = List<std::string>::New();
    for (const Ref<BackendConfigs::TournamentModifierConfig>& modifier : modifiers)
        info->Conditions.Add(
            Logic::GenerateTournamentModifier(*modifier, *catalogs.TournamentModifiersCatalog)->ToString());
    return info;
}

Ref<Record> GetGuildEnterData(const Controllers::Context& context, const std::string& tournamentTypeId)
{
    const auto data = New<Schema::GuildEnterTournamentData>();
    data->GuildId = GetGuildId(context);
    // The tournament that begins now is not counted yet.
    data->ModeTournamentNumber = GetTournamentsPlayed(*context.User.CurrentPlayer(), tournamentTypeId) + 1;
    const Logic::GuildsSeasonHandler& season = Need(context.Application.Social).GuildsSeason;
    if (const auto& config = season.GetSeasonsBackendConfig())
        data->DailyTournamentsLeft = config->RemainingTournamentsPerDay - 1; // without the tournament that begins now
    data->WeeklyInfo = GetGuildWeek(context, season);
    return data;
}

Ref<Record> GetSocialEnterData(const Controllers::Context& context)
{
    const Logic::SocialContext& social = Need(context.Application.Social);
    const auto data = New<Schema::SocialEnterTournamentData>();
    data->UserDesc = GetPlayerDescription(social.SocialUser.GetData().Get());
    // The server sends no uids, because requests are signed with them.
    if (data->UserDesc)
        data->UserDesc->Uid = Native::DeviceInfo::Uid();
    data->PlayerDesc = GetPlayerDescription(social.Challenges.GetActiveTournament()->GetOpponentData().Get());
    data->ModeDesc = GetChallengeSettings(context);
    return data;
}

Ref<Record> GetEnterData(const Controllers::Context& context, TournamentKind kind, const std::string& tournamentTypeId)
{
    switch (kind)
    {
    case TournamentKind::Event:
        return GetAnalyticsEventData(context, GetEvent(*context.User.CurrentPlayer()));
    case TournamentKind::Guild:
        return GetGuildEnterData(context, tournamentTypeId);
    case TournamentKind::Social:
        return GetSocialEnterData(context);
    default:
        return GetClassicEnterData(context);
    }
}

// ---- End ----

List<Ref<Schema::CumulativeBattleReward>> GetCumulativeRewards(const Data::TournamentData& tournament)
{
    auto rewards = List<Ref<Schema::CumulativeBattleReward>>::New();
    for (const Ref<Data::ObtainedRewardData>& obtained : tournament.ObtainedRewards)
    {
        Schema::CumulativeBattleReward& reward = GetOrAdd(rewards, &Schema::CumulativeBattleReward::Id, obtained->Id);
        reward.Type = ToBattleRewardType(obtained->Type);
        reward.Amount += obtained->Amount;
        reward.Obtained |= obtained->Obtained;
        reward.Tier = obtained->Tier < 0 ? std::nullopt : std::optional(obtained->Tier); // Only artifacts have a tier.
    }
    return rewards;
}

List<Ref<Schema::UsedHeroesInfo>> GetUsedHeroes(const Data::TournamentData& tournament)
{
    auto heroes = List<Ref<Schema::UsedHeroesInfo>>::New();
    for (const Ref<Data::BattleStatisticsData>& battle : tournament.Battles)
    {
        if (battle->Army && battle->Army->Hero)
            GetOrAdd(heroes, &Schema::UsedHeroesInfo::Id, battle->Army->Hero->Id).N++;
    }
    return heroes;
}

void UpdateEndTournamentData(const Controllers::Context& context, Schema::EndTournamentData& data)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const Data::TournamentData& tournament = GetCurrentTournament(context);
    const Data::BattleResults results = Logic::GetBattleResults(tournament);
    data.Rounds = static_cast<int>(tournament.Battles.size());
    data.Wins = results.NumberOfWins;
    data.Losses = results.NumberOfLosses;
    data.Draws = results.NumberOfDraws;
    data.Heroes = GetUsedHeroes(tournament);
    data.TotalRoundRewards = GetCumulativeRewards(tournament);
    data.ModeTournamentNumber = GetCurrentModeTournamentsPlayed(context);
    data.Mode = player.TournamentTypeId();
    data.ArmySize = Logic::GetUnlockedArmySize(player, context.Application);
}

Ref<Record> GetSocialEndData(const Controllers::Context& context, const EndTournamentEventArgs& args)
{
    const Data::BattleResults results = Logic::GetBattleResults(GetCurrentTournament(context));
    const auto data = New<Schema::SocialEndTournamentData>();
    data->ModeDesc = GetChallengeSettings(context);
    data->ResultStats = New<Schema::BattleResultsData>();
    data->ResultStats->Wins = results.NumberOfWins;
    data->ResultStats->Draws = results.NumberOfDraws;
    data->ResultStats->Losses = results.NumberOfLosses;
    data->CancelReason = args.CancelReason;
    return data;
}

Ref<Record> GetEndData(const Controllers::Context& context, TournamentKind kind, const EndTournamentEventArgs& args)
{
    if (kind == TournamentKind::Social)
        return GetSocialEndData(context, args);

    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    Ref<Schema::EndTournamentData> data;
    if (kind == TournamentKind::Event)
    {
        const auto eventData = New<Schema::EventEndTournamentData>();
        eventData->EventCondition = GetEventConditions(GetEvent(player));
        data = eventData;
    }
    else if (kind == TournamentKind::Guild)
    {
        const auto guildData = New<Schema::GuildEndTournamentData>();
        guildData->GuildId = GetGuildId(context);
        guildData->Conditions = GetGuildConditions(GetCurrentTournament(context));
        guildData->HeroHealthPercentageLeft = player.Army->Hero ? player.Army->Hero->HealthPercentage() : 0;
        data = guildData;
    }
    else
    {
        data = New<Schema::EndTournamentData>();
        data->RankStats = GetRankStats(context);
    }
    UpdateEndTournamentData(context, *data);
    return data;
}

int64_t GetTimeInBattles(const Data::TournamentData& tournament)
{
    int64_t milliseconds = 0;
    for (const Ref<Data::BattleStatisticsData>& battle : tournament.Battles)
        milliseconds += static_cast<int64_t>(battle->Time);
    return milliseconds;
}

// ---- What follows the end ----

void AddCancelEventEvent(const Controllers::Context& context, int placement)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    Schema::CancelEventTournamentData data;
    data.EventCondition = GetEventConditions(GetEvent(player));
    data.LI = player.League->ActiveLeagueId;
    data.HP = player.Army->Hero ? player.Army->Hero->HealthPercentage() : 0;
    Post("cancel-event", "button-click",
        {.p1 = GetSubjectId(context, TournamentKind::Event),
            .p2 = player.TournamentTypeId(),
            .p3 = placement,
            .p4 = player.NumberOfTournamentsPlayed(),
            .p5 = std::to_string(GetCurrentTournament(context).NumberOfCurrentRound),
            .data = data});
}

Ref<Schema::GuildLeaderboardResultsData> NewResults(int weekly, int seasonal)
{
    const auto results = New<Schema::GuildLeaderboardResultsData>();
    results->Weekly = weekly;
    results->Seasonal = seasonal;
    return results;
}

Ref<Schema::GuildPointsData> GetGuildPointsCustomData(Logic::SocialContext& social)
{
    const Ref<Networking::GuildInfoFull> guild = social.Guilds.GetGuild();
    const auto weekly = social.GuildsSeason.GetGuildsLeaderboard(/*isSeason=*/false);
    const auto seasonal = social.GuildsSeason.GetGuildsLeaderboard(/*isSeason=*/true);
    if (!guild || !weekly || !seasonal)
        return nullptr;

    const Networking::GuildInfoBase& info = *guild->BaseInfo;
    const Ref<Data::GuildWeekInfoData> week = social.GuildsSeason.GetCurrentWeekInfo();
    const Ref<Data::GuildSeasonWeekIndexData> index = week ? week->WeekIndex : nullptr;
    const auto data = New<Schema::GuildPointsData>();
    data->GuildId = info.GuildId;
    data->Score = NewResults(info.WeeklySplitCrowns, info.SeasonCrowns);
    data->Position = NewResults(weekly->ComputePlace(&info), seasonal->ComputePlace(&info));
    // The backend expects -1 if the week is not known.
    data->Week = index ? index->Week : -1;
    data->Season = index ? index->Season : -1;
    return data;
}

void AddGuildPointsEvent(const Controllers::Context& context)
{
    const Ref<Data::GuildTournamentCrownsData> crowns = context.User.CurrentPlayer()->Social->Guilds->TournamentCrowns;
    if (!crowns)
        return; // The backend has not granted crowns for this tournament.

    Logic::SocialContext& social = Need(context.Application.Social);
    const Ref<Networking::GuildMemberData> member = social.Guilds.GetPlayerGuildMemberData();
    Post("gc", "guild-tournament",
        {.p1 = "guild-points",
            .p3 = crowns->TotalCrowns(),
            .p4 = member ? std::optional<int64_t>(member->WeeklySplitCrowns) : std::nullopt,
            .p5 = member ? std::optional(std::to_string(member->SeasonCrowns)) : std::nullopt,
            .data = GetGuildPointsCustomData(social)});
}

}

void AddEnterTournamentEvent(
    const Controllers::Context& context, TournamentKind kind, const std::string& tournamentTypeId)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    // The tournament that begins now is not counted yet.
    const int tournamentNumber = GetTournamentsPlayed(context, kind, tournamentTypeId) + 1;
    Post(GetGroup(kind), "enter",
        {.p1 = GetSubjectId(context, kind),
            .p2 = tournamentTypeId,
            .p3 = Logic::GetPrestigePoints(player, context.Application.Catalogs),
            .p4 = tournamentNumber,
            .p5 = player.League->ActiveLeagueId,
            .data = GetEnterData(context, kind, tournamentTypeId)});
}

void AddEndTournamentEvents(const Controllers::Context& context, const EndTournamentEventArgs& args)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const Ref<Data::TournamentData> tournament = player.CurrentTournament();
    if (Need(tournament).IsEndTold)
        return; // The end was already reported.

    tournament->IsEndTold = true;
    // Without saving, the end would be reported again after a restart.
    context.Application.Players.SavePlayerSoon(context.User.CurrentPlayer());
    const TournamentKind kind = GetTournamentKind(context);
    Post(GetGroup(kind), "finish",
        {.elapsedMilliseconds = GetTimeInBattles(*tournament),
            .p1 = GetSubjectId(context, kind),
            .p2 = GetSerializedValue(args.FinishType),
            .p3 = args.PlayerPlacement,
            .p4 = GetTournamentsPlayed(context, kind, player.TournamentTypeId()),
            .p5 = player.League->ActiveLeagueId,
            .data = GetEndData(context, kind, args)});
    const bool isCanceled = args.FinishType == FinishType::Cancel;
    if (kind == TournamentKind::Event && isCanceled)
        AddCancelEventEvent(context, args.PlayerPlacement);
    if (kind == TournamentKind::Guild && !isCanceled)
        AddGuildPointsEvent(context);
}

void AddEndArmyDraftEvent(const Controllers::Context& context, const Data::ArmyCollectionData& army)
{
    const auto& entry = Need(
        context.Application.Catalogs.FriendlyChallengeCatalog->GetEntry(GetChallenge(context).FriendlyChallengeId));
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    Schema::SocialEndArmyDraftData data;
    data.Heroes = GetCharacterIds(army.Heroes);
    data.Champions = GetCharacterIds(army.Champions);
    data.ModeDesc = GetChallengeSettings(context);
    PostIfActive("friendly-tournament-info", "army-info",
        {.p1 = entry.analyticsId,
            .p4 = GetTournamentsPlayed(player, Need(entry.tournamentCatalogEntry).id),
            .p5 = player.League->ActiveLeagueId,
            .data = data});
}

}
