#include "Tovrask.Bravadon.Analytics/Friends/FriendEvents.h"
#include "Tovrask.Bravadon.Analytics/Guilds/GuildEvents.h"
#include "Tovrask.Bravadon.Analytics/RankedMode/RankProgressTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerProfileStatsStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/PlayerProfileRanksStateController.h"
#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Networking::SocialUserData;

Ref<Schema::PlayerProfileProfileEventData> GetProfileEventData(const Data::PlayerUserData& player)
{
    const auto profile = New<Schema::PlayerProfileProfileEventData>();
    profile->Name = player.User->Name;
    profile->Avatar = Logic::GetEquippedAvatarId(player);
    profile->Frame = Logic::GetEquippedAvatarFrameId(player);
    return profile;
}

// The base of the trackers for both profile tabs. When the player leaves a tab, the tracker reports the player's
// actions on this tab, and what has changed on the profile.
template<class TController>
class ProfileTabScreenTracker : public ScreenTracker<TController>
{
protected:
    using ScreenTracker<TController>::ScreenTracker;
    using ScreenTracker<TController>::Player;

    static void AddAction(List<std::string>& actions, const char* action) // Adds each action once.
    {
        if (!actions.Contains(action))
            actions.Add(action);
    }

    EventFields GetCommonFields() const
    {
        return {
            .p2 = NoneIfEmpty(Player().TournamentTypeId()),
            .p3 = Logic::GetPrestigePoints(Player(), this->Context().Application.Catalogs),
            .p4 = Player().NumberOfTournamentsPlayed(),
            .p5 = NoneIfEmpty(Player().League->ActiveLeagueId),
        };
    }

    void AddScreenExitEvent(const Schema::PlayerProfileProfileEventData& exitProfile)
    {
        AddChangeActions(exitProfile);
        EventFields fields = GetCommonFields();
        fields.elapsedMilliseconds = screenEnterTime.Milliseconds();
        fields.data = exitEventData;
        Post("screen-profile", "screen-exit", fields);
    }

    void AddChangeActions(const Schema::PlayerProfileProfileEventData& exitProfile)
    {
        List<std::string>& actions = exitEventData.ProfileTabActions;
        if (exitProfile.Name != enterProfile->Name)
            AddAction(actions, "nameChange");
        if (exitProfile.Avatar != enterProfile->Avatar)
            AddAction(actions, "avatarChange");
        if (exitProfile.Frame != enterProfile->Frame)
            AddAction(actions, "frameChange");
    }

    const Stopwatch screenEnterTime;
    const Ref<Schema::PlayerProfileProfileEventData> enterProfile = GetProfileEventData(Player());
    Schema::PlayerProfileScreenExitEventData exitEventData = NewExitEventData();

private:
    static Schema::PlayerProfileScreenExitEventData NewExitEventData()
    {
        Schema::PlayerProfileScreenExitEventData data;
        data.RanksTabActions = List<std::string>::New();
        data.ProfileTabActions = List<std::string>::New();
        return data;
    }
};

class PlayerProfileStatsScreenTracker : public ProfileTabScreenTracker<Controllers::PlayerProfileStatsStateController>
{
    using ProfileTabScreenTracker::ProfileTabScreenTracker;

    void AfterCreated() override
    {
        Controllers::PlayerProfileStatsStateController& controller = StateController();
        Observe(
            controller.OnRequestAvatarSelectionOpen, [this] { AddAction(exitEventData.ProfileTabActions, "visit"); });
        Observe(UiView().Statistics().OnSwitchGameModeRequested(),
            [this] { AddAction(exitEventData.ProfileTabActions, "swipe"); });
        Observe(controller.OnInviteActionSent, [this] { SendInviteActionEvent("invite-sent"); });
        Observe(controller.OnInviteCancelSent, [this] { SendInviteActionEvent("invite-cancel"); });
        Observe(
            controller.OnPlayerKicked, [this] { AddGuildAdminActionEvent(Context(), "kick", DescribeOtherPlayer()); });
        Observe(controller.OnGuildRequestAccepted,
            [this] { AddGuildAdminActionEvent(Context(), "approve-request", DescribeOtherPlayer()); });
        Observe(controller.OnGuildRequestDenied,
            [this] { AddGuildAdminActionEvent(Context(), "decline-request", DescribeOtherPlayer()); });
        Observe(controller.OnInitializationComplete, &PlayerProfileStatsScreenTracker::HandleLoaded);
    }

    void AfterDestroy() override
    {
        if (!Model().IsPlayerProfile)
            return; // For the profile of another player, the backend expects no exit event.

        const auto exitProfile = GetProfileEventData(Player());
        AddScreenExitEvent(*exitProfile);
        if (AreEqual(enterProfile.Get(), exitProfile.Get()))
            return;

        Schema::PlayerProfileProfileChangeEventData data;
        data.OldProfile = enterProfile;
        data.NewProfile = exitProfile;
        Post("profile-info", "change", {.data = data});
    }

    const Logic::PlayerProfileStatsStateModel& Model() const { return StateController().Model; }
    const Logic::SocialContext& Social() const { return Need(Context().Application.Social); }

    void HandleLoaded()
    {
        if (Model().IsPlayerProfile)
            return AddScreenEnterEvent();

        AddOpponentScreenEnterEvent();
        // Only the profile of another player has these actions.
        Logic::PlayerProfileActionsModel& actions = StateController().Actions.value();
        Observe(actions.OnFriendRequestSent, [this] { SendFriendRequestEvent("sent"); });
        Observe(actions.OnFriendRequestAccepted, [this] { SendFriendRequestEvent("accept"); });
        Observe(actions.OnFriendRequestCancelled, [this] { SendFriendRequestEvent("cancel"); });
    }

    // ---- The player's own profile ----

    void AddScreenEnterEvent()
    {
        Schema::PlayerProfileScreenEnterEventData data;
        if (Logic::IsAnyAvatarOrFrameNew(Player()))
            data.BadgeStatus = "new";
        data.CasualStats = GetClassicCasual();
        data.RankedStats = GetClassicRanked();
        data.ProgressStats = GetGameProgress();
        data.Favourites = GetMostUsed();
        data.ProfileData = enterProfile;
        data.RankData = GetSeason();
        data.AvatarData = New<Schema::PlayerProfileAvatarEventData>();
        data.AvatarData->Avatars = DescribeAvatars<Schema::PlayerProfileAvatarEntryEventData>(Player().UnlockedAvatars);
        data.AvatarData->Frames =
            DescribeAvatars<Schema::PlayerProfileFrameEntryEventData>(Player().UnlockedAvatarFrames);

        EventFields fields = GetCommonFields();
        fields.data = data;
        Post("screen-profile", "screen-enter", fields);
    }

    Ref<Schema::PlayerProfileClassicCasualEventData> GetClassicCasual() const
    {
        const std::string& mode = Need(Context().Application.Catalogs.TournamentsCatalog->casualTournament).id;
        const auto* played = Player().Statistics->GameModeStatistics.TryGet(mode);
        const auto data = New<Schema::PlayerProfileClassicCasualEventData>();
        if (!played || !(*played)->GeneralStatistics)
            return data;

        const Data::GeneralStatisticsData& statistics = *(*played)->GeneralStatistics;
        data->TN = statistics.TournamentsPlayed;
        data->BN = statistics.BattlesPlayed;
        data->WN = statistics.BattlesWon;
        data->WR = statistics.BattlesPlayed > 0 ? statistics.BattlesWon * 100 / statistics.BattlesPlayed : 0;
        return data;
    }

    Ref<Schema::PlayerProfileClassicRankedEventData> GetClassicRanked() const
    {
        const auto data = New<Schema::PlayerProfileClassicRankedEventData>();
        data->Unlocked = Model().IsRankedUnlocked();
        const auto& history = Model().PlayerProfileData().ClassicRankedSeasonsHistory;
        if (history.empty())
            return data;

        const auto highest =
            Logic::GetHighestClassicRankedSeasonHistoryData(history, *Context().Application.Catalogs.RanksCatalog);
        data->MaxRank = highest && highest->HighestRank ? highest->HighestRank->RankId : "";
        data->PrevSeasonStats = List<Ref<Schema::PlayerProfileSeasonHistoryEventData>>::New();
        for (const Ref<Data::ClassicRankedSeasonHistoryData>& season : history)
            data->PrevSeasonStats.Add(DescribeSeason(*season));
        return data;
    }

    static Ref<Schema::PlayerProfileSeasonHistoryEventData> DescribeSeason(
        const Data::ClassicRankedSeasonHistoryData& season)
    {
        const auto data = New<Schema::PlayerProfileSeasonHistoryEventData>();
        data->Season = season.SeasonId;
        data->Rank = season.HighestRank ? season.HighestRank->RankId : "";
        return data;
    }

    Ref<Schema::PlayerProfileGameProgressEventData> GetGameProgress() const
    {
        const Data::PlayerProfileGameProgressData progress = Model().GetGameProgressData();
        const auto data = New<Schema::PlayerProfileGameProgressEventData>();
        data->HeroesN = progress.HeroesFound;
        data->ChampionsN = progress.ChampionsFound;
        data->ArtifactsN = progress.ArtifactsFound;
        data->ChampionsDefeated = progress.ChampionsDefeated;
        data->HeroesDefeated = progress.HeroesDefeated;
        return data;
    }

    Ref<Schema::PlayerProfileMostUsedEventData> GetMostUsed() const
    {
        const auto getIdOrEmpty = [](const Config::CatalogEntry* entry) { return entry ? entry->id : std::string(); };
        const Data::PlayerProfileMostUsedData mostUsed = Model().GetMostUsedData();
        const auto data = New<Schema::PlayerProfileMostUsedEventData>();
        data->Legend = getIdOrEmpty(mostUsed.HeroEntry);
        data->Champion = getIdOrEmpty(mostUsed.ChampionEntry);
        data->Artifact = getIdOrEmpty(mostUsed.ArtifactEntry);
        return data;
    }

    Ref<Schema::PlayerProfileSeasonEventData> GetSeason() const // Null without a rank.
    {
        const Ref<Data::RankData> rank = Player().ClassicRank();
        if (!rank || rank->RankId.empty())
            return nullptr;

        const auto* season = Logic::RankedBackend(Context().Application).Season();
        const auto data = New<Schema::PlayerProfileSeasonEventData>();
        data->Rank = rank->RankId;
        data->RankPoints = rank->Trophies;
        data->Season = season ? season->SeasonId : "";
        data->DaysLeft = Model().GetCurrentSeasonDaysLeft();
        return data;
    }

    template<class Entry, class Avatar>
    static List<Ref<Entry>> DescribeAvatars(const List<Ref<Avatar>>& avatars)
    {
        auto result = List<Ref<Entry>>::New();
        for (const Ref<Avatar>& avatar : avatars)
        {
            const auto entry = New<Entry>();
            entry->Id = avatar->Id;
            entry->New = avatar->IsNew;
            result.Add(entry);
        }
        return result;
    }

    // ---- Another player's profile ----

    Data::SocialUserAnalyticsData GetAnalyticsData() const
    {
        const Logic::PlayerProfileData& profile = Model().PlayerProfileData();
        return {profile.SocialId, profile.Name, profile.CountryCode, profile.Trophies};
    }

    Ref<Schema::PlayerInfoEventSchema> DescribeOtherPlayer() const
    {
        const Logic::PlayerProfileData& profile = Model().PlayerProfileData();
        const auto player = New<Schema::PlayerInfoEventSchema>();
        player->Name = profile.Name;
        player->Pp = profile.PrestigePoints;
        return player;
    }

    void AddOpponentScreenEnterEvent()
    {
        const Logic::PlayerProfileData& profile = Model().PlayerProfileData();
        const auto standings = Social().Friends.GetTotalBattleStandings(profile.SocialId);

        Schema::PlayerUserOpponentRequestEventData data;
        CopyUser(GetAnalyticsData(), data);
        data.FriendsTimeStamp = GetFriendshipDateText(Social(), profile.SocialId);
        data.SocialStats = New<Schema::SocialStatsAnalyticsData>();
        data.SocialStats->Wins = standings->WinCount;
        data.SocialStats->Tn = standings->WinCount + standings->DefeatCount;
        if (profile.GuildInfo)
        {
            data.GuildInfo = New<Schema::GuildInfoBasicEventData>();
            data.GuildInfo->GuildId = profile.GuildInfo->GuildId;
            data.GuildInfo->GuildName = profile.GuildInfo->GuildName;
        }
        PostIfActive("screen-opponent-profile", "screen-enter",
            {.p1 = StateController().StateArgs.PreviousScreenId,
                .p2 = GetFriendshipStatus(profile.SocialId),
                .p5 = profile.Name,
                .data = data});
    }

    const char* GetFriendshipStatus(const std::string& otherId) const
    {
        const Ref<SocialUserData>& player = Social().SocialUser.GetData();
        if (!player)
            return ""; // The player's social data is not loaded yet.

        const Networking::SocialData& social = *player->SocialData;
        if (social.Friends.Contains(otherId))
            return "friend";
        if (social.BlockedUsers.Contains(otherId))
            return "blocked";
        if (social.IncomingRequests.Contains(otherId))
            return "requestReceived";
        if (social.OutgoingRequests.Contains(otherId))
            return "requestSent";
        return "none";
    }

    void SendFriendRequestEvent(const char* action)
    {
        AddFriendRequestEvent(action, GetAnalyticsData(), "profileButton");
    }

    void SendInviteActionEvent(const char* requestType)
    {
        const Ref<Schema::PlayerInfoEventSchema> invited = DescribeOtherPlayer();
        AddGuildRequestEvent(Context(), "join-invite", requestType, DescribeGuild(GetPlayersGuild(Context())), invited);
        // The backend expects a second event if the player is the guild's general. For other members, this call does
        // nothing.
        AddGuildAdminActionEvent(Context(), requestType, invited);
    }
};

class PlayerProfileRanksScreenTracker : public ProfileTabScreenTracker<Controllers::PlayerProfileRanksStateController>
{
    using ProfileTabScreenTracker::ProfileTabScreenTracker;

    void AfterCreated() override
    {
        Observe(UiView().Leaderboard().OnTabClicked(),
            [this](int tab)
            {
                const bool isGlobal =
                    static_cast<Data::RankedLeaderboardTab>(tab) == Data::RankedLeaderboardTab::Global;
                AddAction(exitEventData.RanksTabActions, isGlobal ? "globalList" : "localList");
            });
        Observe(StateController().LeaderboardController().OnIntroEnded,
            &PlayerProfileRanksScreenTracker::AddLeaderboardsShowEvent);
        if (const Ref<Data::RankChangeData>& change = StateController().StateArgs.RankChangeData)
            AddRankProgressEvent(Context(), *change);
    }

    void AfterDestroy() override { AddScreenExitEvent(*GetProfileEventData(Player())); }

    void AddLeaderboardsShowEvent()
    {
        // The intro plays again when the player switches between country and world. Only the first time is reported.
        if (std::exchange(isShowReported, true))
            return;

        const Data::ClassicRankedLeaderboardData& boards = Need(Player().RankedMode->ClassicRankedLeaderboard);
        Post("leaderboard-rank", "show",
            {.p2 = Player().User->Name,
                .p3 = Need(boards.Global).LastPosition,
                .p4 = Need(boards.Local).LastPosition,
                .p5 = NoneIfEmpty(boards.CurrentSeasonId),
                .data = GetLeaderboardData(boards)});
    }

    Schema::LeaderboardShowEventData GetLeaderboardData(const Data::ClassicRankedLeaderboardData& boards) const
    {
        Schema::LeaderboardShowEventData data;
        data.RankingPoints = Player().ClassicRank() ? Player().ClassicRank()->Trophies : 0;
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
        data.IsActiveSeason = Logic::RankedBackend(Context().Application).IsSeasonActive();
        data.SeasonStats = GetSeasonStats(boards, data.IsActiveSeason);
        data.TopPosition = New<Schema::LeaderboardPositionData>();
        data.TopPosition->Global = Need(boards.Global).HighestPosition;
        data.TopPosition->Local = Need(boards.Local).HighestPosition;
        return data;
    }

    static Ref<Schema::LeaderboardSeasonData> GetSeasonStats(
        const Data::ClassicRankedLeaderboardData& season, bool isActive)
    {
        const auto stats = New<Schema::LeaderboardSeasonData>();
        stats->SeasonStart = season.SeasonStart;
        if (isActive && season.SeasonEnd)
            stats->DaysLeft = static_cast<int>((*season.SeasonEnd - DateTime::UtcNow()).TotalDays());
        if (season.SeasonStart && season.SeasonEnd)
            stats->SeasonLength = static_cast<int>((*season.SeasonEnd - *season.SeasonStart).TotalDays());
        return stats;
    }

    bool isShowReported = false;
};

}

void AddProfileTrackers(ScreenTrackerTable& table)
{
    table.Add<PlayerProfileStatsScreenTracker>();
    table.Add<PlayerProfileRanksScreenTracker>();
}

}
