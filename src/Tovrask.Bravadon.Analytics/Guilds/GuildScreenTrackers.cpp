#include "Tovrask.Bravadon.Analytics/Guilds/GuildEvents.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Guilds/CreateEditGuildStateController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildHubStateController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildInfoStateController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildLobbyStateController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildMembershipControllers.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildsChatStateController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildsSearchStateController.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/LeagueRequirements.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Networking::GuildInfoBase;
using Networking::GuildInfoFull;

// Returns null if there is no guild.
std::optional<std::string> GetGuildId(const GuildInfoFull* guild)
{
    return guild ? NoneIfEmpty(guild->BaseInfo->GuildId) : std::nullopt;
}

int CountOnlineMembers(const GuildInfoFull& guild)
{
    return static_cast<int>(std::ranges::count_if(guild.Members, [](const auto& member) { return member->Online(); }));
}

template<class TController>
class GuildScreenTracker : public ScreenTracker<TController>
{
protected:
    using ScreenTracker<TController>::ScreenTracker;
    using ScreenTracker<TController>::Player;

    std::optional<std::string> LeagueId() const { return NoneIfEmpty(Player().League->ActiveLeagueId); }
    int PrestigePoints() const { return Logic::GetPrestigePoints(Player(), this->Context().Application.Catalogs); }
    Logic::SocialContext& Social() const { return Need(this->Context().Application.Social); }
    Ref<GuildInfoFull> Guild() const { return GetPlayersGuild(this->Context()); }
};

// ---- The hubs ----

class GuildHubStateScreenTracker : public GuildScreenTracker<Controllers::GuildHubStateController>
{
    using GuildScreenTracker::GuildScreenTracker;

    void AfterCreated() override
    {
        const Ref<GuildInfoFull> guild = Guild();
        Schema::GuildHubScreenData data;
        data.Score = New<Schema::GuildSeasonalWeeklyData>();
        if (guild)
        {
            data.GuildId = guild->BaseInfo->GuildId;
            data.Type = GetGuildTypeText(guild->BaseInfo->ApplicationType);
            data.TotalMembers = static_cast<int>(guild->Members.size());
            data.OnlineMembers = CountOnlineMembers(*guild);
            data.Score->Weekly = guild->BaseInfo->WeeklySplitCrowns;
            data.Score->Seasonal = guild->BaseInfo->SeasonCrowns;
        }
        data.Position = New<Schema::GuildSeasonalWeeklyData>();
        data.Position->Weekly = GetPlace(guild.Get(), /*isSeason=*/false);
        data.Position->Seasonal = GetPlace(guild.Get(), /*isSeason=*/true);
        Post("screen-guilds", "screen-enter",
            {.p1 = StateController().StateArgs.PreviousStateId,
                .p4 = PrestigePoints(),
                .p5 = GetGuildId(guild.Get()),
                .data = data});
    }

    int GetPlace(const GuildInfoFull* guild, bool isSeason) const // 0: there is no leaderboard.
    {
        const auto leaderboard = Social().GuildsSeason.GetGuildsLeaderboard(isSeason);
        return leaderboard ? leaderboard->ComputePlace(guild ? guild->BaseInfo.Get() : nullptr) : 0;
    }
};

class NoGuildHubScreenTracker : public GuildScreenTracker<Controllers::NoGuildHubStateController>
{
    using GuildScreenTracker::GuildScreenTracker;

    void AfterCreated() override
    {
        Schema::NoGuildHubScreenData data;
        if (const Logic::GuildsHandler::Membership& membership = Social().Guilds.GetCachedMembershipInfo())
        {
            if (const auto request = membership->PendingJoinGuildRequest())
                data.PendingGuildId = request->Guild->GuildId;
            data.Invitations = List<std::string>::New();
            for (const auto& invite : membership->IncomingGuildInvites)
                data.Invitations.Add(invite->Guild->GuildId);
        }
        Post("screen-no-guilds", "screen-enter",
            {.p1 = StateController().StateArgs.PreviousStateId, .p4 = PrestigePoints(), .data = data});

        Observe(StateController().OnRequestCancelButtonClicked, &NoGuildHubScreenTracker::AddRequestCanceledEvent);
    }

    // The backend expects only "request-only" or "open" here, so a guild of the type InviteOnly is reported as open.
    void AddRequestCanceledEvent(const Ref<GuildInfoBase>& guild)
    {
        const Ref<Schema::GuildInfoEventSchema> data = DescribeGuild(guild.Get());
        if (guild->ApplicationType != Networking::GuildApplicationType::RequiresApproval)
            data->Type = GetGuildTypeText(Networking::GuildApplicationType::FreeToJoin);
        AddGuildRequestEvent(Context(), "join-request", "request-cancel", data);
    }
};

class LockedGuildStateScreenTracker : public GuildScreenTracker<Controllers::LockedGuildStateController>
{
    using GuildScreenTracker::GuildScreenTracker;

    void AfterCreated() override
    {
        Post("screen-locked-guilds", "screen-enter",
            {.p1 = StateController().StateArgs.PreviousStateId, .p4 = PrestigePoints()});
    }
};

class GuildsUnlockStateScreenTracker : public ScreenTracker<Controllers::GuildUnlockPresentationStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override { AddGuildsUnlockedEvent(Context()); }
};

// ---- Membership ----

class GuildInfoScreenTracker : public GuildScreenTracker<Controllers::GuildInfoStateController>
{
    using GuildScreenTracker::GuildScreenTracker;

    void AfterCreated() override
    {
        Controllers::GuildInfoStateController& controller = StateController();
        Observe(controller.OnJoinRequestButtonClicked, [this] { AddRequestEvent("join-request", "request"); });
        Observe(controller.OnRequestCanceled, [this] { AddRequestEvent("join-request", "request-cancel"); });
        Observe(controller.OnInvitationDeclinedButtonClicked, &GuildInfoScreenTracker::AddDeclineInvitationEvent);
        Observe(controller.OnJoinButtonClicked, [this] { AddRequestEvent("member-action", "join"); });
        Observe(controller.OnInviteAcceptClicked, [this] { AddRequestEvent("member-action", "join-invite-approved"); });
        Observe(controller.OnGuildInfoLoaded, &GuildInfoScreenTracker::AddScreenEnterEvent);
    }

    void AddRequestEvent(
        const char* eventId, const char* requestType, const Ref<Schema::PlayerInfoEventSchema>& player = nullptr)
    {
        AddGuildRequestEvent(Context(), eventId, requestType, DescribeGuild(StateController().GuildInfo), player);
    }

    void AddDeclineInvitationEvent()
    {
        const auto player = New<Schema::PlayerInfoEventSchema>();
        player->Name = Player().User->Name;
        player->Pp = PrestigePoints();
        AddRequestEvent("join-invite", "invite-decline", player);
    }

    void AddScreenEnterEvent(const Ref<GuildInfoFull>& loadedGuild)
    {
        const GuildInfoBase& guild = *loadedGuild->BaseInfo;
        Schema::GuildInfoScreenEnterData data;
        data.GuildInfo = GetExtendedInfo(guild);
        const auto leaderboard = Social().GuildsSeason.GetGuildsLeaderboard(/*isSeason=*/true);
        const bool isPlayersGuild = GetGuildId(Guild().Get()) == guild.GuildId;
        Post("screen-guild-info", "screen-enter",
            {.p1 = StateController().Args.PreviousStateId,
                .p3 = guild.SeasonCrowns,
                .p4 = leaderboard ? std::optional(leaderboard->ComputePlace(&guild)) : std::nullopt,
                .p5 = isPlayersGuild ? std::optional(guild.GuildId) : std::nullopt,
                .data = data});
    }

    Ref<Schema::GuildExtendedInfoEventSchema> GetExtendedInfo(const GuildInfoBase& guild) const
    {
        const auto info = New<Schema::GuildExtendedInfoEventSchema>();
        info->Id = guild.GuildId;
        info->Name = guild.Name;
        info->Location = guild.CountryFlag;
        info->Members = guild.MemberCount;
        info->Score = std::to_string(guild.SeasonCrowns);
        info->Type = GetGuildTypeText(guild.ApplicationType);
        info->MinLeague = guild.LeagueRequirement;
        info->AvailabilityToJoin = GetAvailabilityToJoin(guild);
        return info;
    }

    Schema::AvailabilityToJoinType GetAvailabilityToJoin(const GuildInfoBase& guild) const
    {
        using enum Schema::AvailabilityToJoinType;
        if (guild.IsFull())
            return NoFull;

        // NoRequirement means that the player does not meet a requirement. An invitation is a requirement, too.
        const Logic::LeagueRequirements leagues(Context().Application);
        const bool isAllowed = PrestigePoints() >= leagues.GetPrestigePoints(guild.LeagueRequirement);
        return isAllowed && guild.ApplicationType != Networking::GuildApplicationType::InviteOnly ? Yes : NoRequirement;
    }
};

class GuildJoinRequestsPopupScreenTracker : public ScreenTracker<Controllers::GuildJoinRequestsPopupStateController>
{
    using ScreenTracker::ScreenTracker;
    using User = Ref<Networking::SocialUserData>;

    void AfterCreated() override
    {
        Observe(StateController().OnRequestAccepted, [this](const User& user)
            { AddGuildAdminActionEvent(Context(), "approve-request", DescribeGuildPlayer(*user)); });
        Observe(StateController().OnRequestDenied,
            [this](const std::vector<User>& users)
            {
                for (const User& user : users)
                    AddGuildAdminActionEvent(Context(), "decline-request", DescribeGuildPlayer(*user));
            });
    }
};

class GuildLeavePopupScreenTracker : public ScreenTracker<Controllers::GuildLeavePopupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        // When the player has left the guild, its data is not available any more. Therefore the data is stored here.
        Observe(StateController().OnGuildLeave, [this, guild = GetPlayersGuild(Context())]
            { AddGuildRequestEvent(Context(), "member-action", "leave", DescribeGuild(guild)); });
    }
};

// ---- Founding and editing ----

template<class T>
Ref<T> DescribeGuildForm(const Networking::CreateUpdateGuildParams& form)
{
    const auto data = New<T>();
    data->Name = form.Name;
    data->Crest = form.CrestData.FrameId + "_" + form.CrestData.PatternId + "_" + form.CrestData.IconId;
    data->Description = form.Description;
    data->Location = form.CountryFlag;
    data->Type = GetGuildTypeText(form.ApplicationType);
    data->MinLeague = form.LeagueRequirement;
    return data;
}

List<std::string> GetChangesList(
    const Schema::BaseCreateGuildEventInfo& before, const Schema::BaseCreateGuildEventInfo& after)
{
    using Info = Schema::BaseCreateGuildEventInfo;
    constexpr std::pair<std::string Info::*, const char*> fields[] = {
        {&Info::Name, "name"},
        {&Info::Crest, "crest"},
        {&Info::Description, "description"},
        {&Info::Location, "location"},
        {&Info::Type, "type"},
        {&Info::MinLeague, "minLeague"},
    };
    auto changes = List<std::string>::New();
    for (const auto& [field, name] : fields)
    {
        if (before.*field != after.*field)
            changes.Add(name);
    }
    return changes;
}

class CreateEditGuildStateScreenTracker : public GuildScreenTracker<Controllers::CreateEditGuildStateController>
{
    using GuildScreenTracker::GuildScreenTracker;

    void AfterCreated() override
    {
        Controllers::CreateEditGuildStateController& controller = StateController();
        if (controller.IsEditMode)
        {
            Observe(controller.GuildEditedEvent, &CreateEditGuildStateScreenTracker::GuildInfoChangeEvent);
            // This event is only raised if the player has paid for the change. The handler reports the payment.
            Observe(controller.GuildCreatedOrEditedEvent, &CreateEditGuildStateScreenTracker::GuildEditedEvent);
            return;
        }
        PostIfActive("guild-create-info", "enter-button-click", {.p4 = PremiumBalance(), .p5 = LeagueId()});
        Observe(
            controller.SubmitButtonClickedEvent, &CreateEditGuildStateScreenTracker::SubmitCreateButtonClickedEvent);
        Observe(controller.GuildCreatedOrEditedEvent, &CreateEditGuildStateScreenTracker::GuildCreatedEvent);
    }

    void SubmitCreateButtonClickedEvent(const Ref<Networking::CreateUpdateGuildParams>& form)
    {
        PostIfActive("guild-create-info", "submit-button-click",
            {.p4 = PrestigePoints(),
                .p5 = LeagueId(),
                .data = DescribeGuildForm<Schema::BaseCreateGuildEventInfo>(*form)});
    }

    void GuildCreatedEvent(const Networking::GuildEditedCreatedEventParams& created, int cost)
    {
        const auto data = DescribeGuildForm<Schema::CreateGuildEventInfo>(*created.Guild);
        data->GuildId = created.GuildId;
        Post("gc", "guild-create",
            {.p1 = PremiumCurrency().id, .p3 = cost, .p4 = PremiumBalance(), .p5 = LeagueId(), .data = data});
    }

    void GuildEditedEvent(const Networking::GuildEditedCreatedEventParams& edited, int cost)
    {
        Post("gc", "guild-info-change",
            {.p1 = PremiumCurrency().id,
                .p2 = edited.TypeOfEdit,
                .p3 = cost,
                .p4 = PremiumBalance(),
                .p5 = edited.GuildId});
    }

    void GuildInfoChangeEvent(const Networking::GuildEditPairEventParams& edit)
    {
        Schema::EditGuildInfo data;
        data.Old = DescribeGuildForm<Schema::BaseCreateGuildEventInfo>(*edit.OldGuildInfo);
        data.New = DescribeGuildForm<Schema::BaseCreateGuildEventInfo>(*edit.NewGuildInfo);
        data.ChangedParams = GetChangesList(*data.Old, *data.New);
        PostIfActive("guild-info", "info-change", {.p5 = edit.GuildId, .data = data});
    }

    const Config::CurrencyCatalogEntry& PremiumCurrency() const
    {
        return Need(Context().Application.Catalogs.CurrenciesCatalog->premiumCurrency);
    }
    int PremiumBalance() const { return Logic::GetCurrencyBalance(Player(), PremiumCurrency().id); }
};

// ---- Search and chat ----

class GuildsSearchStateScreenTracker : public GuildScreenTracker<Controllers::GuildsSearchStateController>
{
    using GuildScreenTracker::GuildScreenTracker;

    void AfterCreated() override
    {
        AddSearchScreenEvent("guild-enter-search-screen", "button-click"); // This screen is opened with a button.
        Observe(UiView().OnAdvancedSearchButtonClicked(),
            [this] { AddSearchScreenEvent("guild-search-advanced", "button-click"); });
        Observe(StateController().OnGuildSearchEvent, &GuildsSearchStateScreenTracker::SendSearchEvent);
        Observe(StateController().OnAdvancedGuildSearchParamsAppliedEvent,
            &GuildsSearchStateScreenTracker::SendSearchFilterApplyEvent);
    }

    void AddSearchScreenEvent(const char* groupId, const char* eventId, EventFields::Record data = {})
    {
        PostIfActive(groupId, eventId, {.p4 = PrestigePoints(), .p5 = LeagueId(), .data = data});
    }

    void SendSearchEvent(int numberOfResults, const std::string& searchText)
    {
        Schema::GuildsSearchEventInfo data;
        data.SearchString = searchText;
        data.ListLength = numberOfResults;
        PostIfActive("guild-search", "send", {.data = data});
    }

    void SendSearchFilterApplyEvent(const Networking::SearchGuildParams& filter, int numberOfResults)
    {
        Schema::GuildAdvancedSearchInputInfo data;
        data.SearchInput = New<Schema::SearchInput>();
        data.SearchInput->Location = filter.CountryFlag;
        data.SearchInput->MinLeague = filter.LeagueRequirement;
        data.SearchInput->MinMembers = filter.MinimalMembers;
        data.SearchInput->ShowJoinableGuilds = filter.OnlyCanJoin ? "on" : "off";
        data.ListLength = numberOfResults;
        AddSearchScreenEvent("guild-search-advanced", "apply-search", data);
    }
};

class GuildChatStateScreenTracker : public GuildScreenTracker<Controllers::GuildsChatStateController>
{
    using GuildScreenTracker::GuildScreenTracker;

    void AfterCreated() override
    {
        const Ref<GuildInfoFull> guild = Guild();
        Post("screen-guild-chat", "screen-enter",
            {.p1 = StateController().StateArgs.PreviousStateId,
                .p3 = newMessagesCount,
                .p4 = guild ? CountOnlineMembers(*guild) : 0,
                .p5 = GetGuildId(guild.Get())});
        Observe(StateController().OnMessageSent, &GuildChatStateScreenTracker::OnUserMessageSent);
    }

    void OnUserMessageSent(const std::string& text)
    {
        Schema::ChatMessageSentData data;
        data.Length = static_cast<int>(QString::fromUtf8(text).size()); // The backend expects UTF-16 units.
        data.Sent = DateTime::UtcNow();
        PostIfActive("chat-info", "message-sent",
            {.p1 = Social().SocialUser.GetUserSocialId(), .p5 = GetGuildId(Guild().Get()), .data = data});
    }

    // Counted before the screen marks the messages as read.
    const int newMessagesCount = Social().ChatDataProvider.GetNewMessagesCount();
};

}

void AddGuildTrackers(ScreenTrackerTable& table)
{
    table.Add<GuildHubStateScreenTracker>();
    table.Add<NoGuildHubScreenTracker>();
    table.Add<LockedGuildStateScreenTracker>();
    table.Add<GuildsUnlockStateScreenTracker>();
    table.Add<GuildInfoScreenTracker>();
    table.Add<GuildJoinRequestsPopupScreenTracker>();
    table.Add<GuildLeavePopupScreenTracker>();
    table.Add<CreateEditGuildStateScreenTracker>();
    table.Add<GuildsSearchStateScreenTracker>();
    table.Add<GuildChatStateScreenTracker>();
}

}
