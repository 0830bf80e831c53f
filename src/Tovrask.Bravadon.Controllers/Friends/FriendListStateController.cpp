#include "Tovrask.Bravadon.Controllers/Friends/FriendListStateController.h"

#include "Tovrask.Bravadon.Config/Friends/FriendsStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeScreens.h"
#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Loaders/ApiCallAsyncLoader.h"
#include "Tovrask.Bravadon.Logic/Social/AppVersions.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::SocialUserCellViewData;
using Views::RowList;
using Views::SocialTextCellUiView;

FriendListStateController::FriendListStateController(Controllers::Context& context, std::string previousStateId)
    : FriendsTabController(context, "FriendListState"),
      PreviousStateId(std::move(previousStateId)),
      Model(social, context.User),
      scrollerModel(social.Friends)
{
}

void FriendListStateController::OnCreate()
{
    FriendsTabController::OnCreate();
    Listen(scrollerModel.OnFriendsListUpdated(),
        [this]
        {
            RequestScreenRefresh();
            if (IsInFront()) // The player sees the change here and needs no notification.
                Model.ClearFriendsNotifications();
        });
    CreateSchedule();
}

void FriendListStateController::OnDestroy()
{
    UiView().RecyclingScroller().SetRows({}); // also ends the countdowns in the rows
    FriendsTabController::OnDestroy();
}

void FriendListStateController::OnBringToFront()
{
    FriendsTabController::OnBringToFront();
    Model.ClearFriendsNotifications();
    RequestScreenRefresh();
}

void FriendListStateController::OnSendToBack()
{
    FriendsTabController::OnSendToBack();
    Model.ClearFriendsNotifications();
}

// Referrals are new players who used the player's invitation link. A loading screen fetches their profiles. Then a
// message announces each new player.
void FriendListStateController::CreateSchedule()
{
    const SynchronizationAutoOpenParams fetchReferrals{
        .ShouldShow = [this] { return Model.HasPendingReferrals(); },
        .Loading =
            {
                .AsyncLoader = Logic::ApiCallAsyncLoader([this] { return Model.GetSocialProfileData(); }).Load,
                .LoaderName = "FriendReferrals",
                .OnAbortRetry = [this] { Context().NavigationController->OpenHomeStateOrTournament(); },
            },
    };
    schedule = {
        NewSocialReconnectionAutoOpen(Context(), Machine()),
        NewSynchronizationAutoOpen(Context(), Machine(), fetchReferrals),
        NewFriendlyChallengeRequestAutoOpen(Context(), Machine()),
        std::make_shared<AutoOpen>(
            "MessageBoxState", [this] { return Model.PendingUsers() > 0; }, [this] { AnnounceNextReferral(); }),
    };
}

void FriendListStateController::AnnounceNextReferral()
{
    const Ref<Networking::SocialUserData> referred = Model.GetNextPendingUser();
    PushState(MessageBoxFactory::CreateFriendReferralSuccessfulMessage(Context(), referred->Name()));
    Model.MarkUserProcessed(referred->SocialId);
}

void FriendListStateController::RequestScreenRefresh()
{
    const Views::FriendListStateUiView& view = UiView();
    const std::vector<SocialUserCellViewData> friends = GetOrderedUserCellViewData();
    RowList::Rows rows;
    // Guild members also see their own row. Like the row of an offline friend, it has no battle button.
    if (const auto guild = social.Guilds.GetGuild())
        rows.push_back(
            userRows.MakeRow(view.OfflineUserCellPrefab(), userRows.DescribeCurrentPlayer(guild->BaseInfo->Name)));

    AddOnlineFriends(rows, friends);
    AddOfflineFriends(rows, friends);
    const int friendCount = static_cast<int>(scrollerModel.GetFriendsList().size());
    for (int slot = friendCount + 1; slot <= scrollerModel.GetNumberOfSlots(); ++slot)
        rows.push_back(SocialTextCellUiView::MakeRow(view.EmptyUserCellPrefab(), scrollerModel.GetEmptyCellText(slot)));
    view.RecyclingScroller().SetRows(std::move(rows));
}

void FriendListStateController::AddOnlineFriends(
    RowList::Rows& rows, const std::vector<SocialUserCellViewData>& friends)
{
    rows.push_back(SocialTextCellUiView::MakeRow(
        UiView().SeparatorCellPrefab(), scrollerModel.GetOnlineStatusText(), /*useGreenText=*/true));
    if (std::ranges::none_of(friends, &SocialUserCellViewData::IsOnline))
        rows.push_back(MakeDiscordRow());
    for (const SocialUserCellViewData& user : friends)
    {
        if (user.IsOnline)
            rows.push_back(MakeOnlineRow(user));
    }
}

void FriendListStateController::AddOfflineFriends(
    RowList::Rows& rows, const std::vector<SocialUserCellViewData>& friends) const
{
    rows.push_back(SocialTextCellUiView::MakeRow(UiView().SeparatorCellPrefab(), scrollerModel.GetOfflineStatusText()));
    for (const SocialUserCellViewData& user : friends)
    {
        if (!user.IsOnline)
            rows.push_back(userRows.MakeRow(UiView().OfflineUserCellPrefab(), user));
    }
}

// Sorted by trophies, highest first.
std::vector<SocialUserCellViewData> FriendListStateController::GetOrderedUserCellViewData() const
{
    // If a friend refuses a challenge, the player cannot challenge this friend again for some time.
    const auto& cooldowns = Logic::GetActiveCooldowns(*Context().User.CurrentPlayer()->Social);
    std::vector<SocialUserCellViewData> users;
    for (const Ref<Networking::FriendsListEntryData>& entry : scrollerModel.GetFriendsList())
    {
        auto& user = users.emplace_back(userRows.Describe(entry->ProfileEntry(), entry->User->GuildName()));
        const auto cooldown =
            std::ranges::find(cooldowns, user.SocialId, &Data::FriendlyChallengeRequestCooldownData::FriendSocialId);
        if (cooldown != cooldowns.end() && cooldown->CooldownFinishTime)
        {
            user.IsCellOnCountdown = true;
            user.CellCountdownFinishTime = *cooldown->CooldownFinishTime;
        }
    }
    std::ranges::stable_sort(users, std::greater(), &SocialUserCellViewData::Trophies);
    return users;
}

RowList::Row FriendListStateController::MakeOnlineRow(const SocialUserCellViewData& user)
{
    const auto profile = social.Friends.GetFriendProfile(user.SocialId);
    const auto fill = [this, user, profile](Views::OnlineUserCellUiView& cell, Views::RowBinding& binding)
    {
        SocialUserCellViewData shown = user;
        // The countdown may have ended while the row was not visible.
        shown.IsCellOnCountdown = user.IsCellOnCountdown && user.CellCountdownFinishTime > DateTime::UtcNow();
        userRows.Fill(cell.User(), binding, shown);
        const bool hasChallenges = !Logic::GetOfferedChallenges(Context().Application).empty();
        cell.Setup(shown, hasChallenges);
        binding.Listen(
            cell.OnBattleButtonClicked(), [this, profile, name = user.UserNameWithFlag] { Challenge(profile, name); });
        binding.Listen(cell.OnDisabledBattleButtonClicked(),
            [this, profile] { PushState(MessageBoxFactory::CreatePlayerIsBusyMessage(Context(), profile->Name())); });
        if (shown.IsCellOnCountdown)
            StartCooldown(cell.CountdownTimer(), binding, shown.CellCountdownFinishTime);
    };
    return RowList::MakeRow<Views::OnlineUserCellUiView>(UiView().OnlineUserCellPrefab(), fill);
}

void FriendListStateController::StartCooldown(
    Views::CountdownTimerUiView& view, Views::RowBinding& binding, DateTime endTime)
{
    const Logic::CountdownTimerModel model{
        .EndTime = endTime,
        .UseNoTextTimerMmSs = true,
        .LocalizationKey = GetStateAsset<Config::FriendListStateConfig>().countdownLocalizationKey,
    };
    auto& countdown = binding.Make<CountdownTimerController>(
        model, view, StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Tick));
    binding.Listen(countdown.OnTimerEnded, [this] { RequestScreenRefresh(); });
}

RowList::Row FriendListStateController::MakeDiscordRow()
{
    const auto openLink = [this] {
        Context().NativeFactory.Application.OpenLink(GetStateAsset<Config::FriendListStateConfig>().discordLinkUrlText);
    };
    return RowList::MakeRow<Views::DiscordButtonSocialCellUiView>(UiView().DiscordButtonSocialCellPrefab(),
        [openLink](auto& cell, auto& binding) { binding.Listen(cell.OnDiscordButtonClicked(), openLink); });
}

void FriendListStateController::Challenge(const Ref<Networking::SocialUserData>& other, const std::string& nameWithFlag)
{
    if (Logic::CanPlayTogether(Context().NativeFactory.ApplicationInfo.AppVersion, other->ProfileData->AppVersion))
        return PushState(NewFriendlyChallengeSelectionState(
            Context(), {.FriendSocialUserData = other, .FriendUserNameWithFlag = nameWithFlag}));

    social.Friends.RefreshFriendsListAsync(); // The friend may have updated the game since the last fetch.
    PushState(MessageBoxFactory::CreateFriendMismatchVersionMessage(Context()));
}

State NewFriendListState(Context& context, std::string previousStateId)
{
    return std::make_shared<FriendListStateController>(context, std::move(previousStateId));
}

}
