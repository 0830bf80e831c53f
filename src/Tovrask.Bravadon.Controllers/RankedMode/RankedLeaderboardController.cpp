#include "Tovrask.Bravadon.Controllers/RankedMode/RankedLeaderboardController.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedLeaderboardUiView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::RankedLeaderboardEntry;
using Self = RankedLeaderboardController;

namespace
{

std::string UserId(const Context& context)
{
    const auto& config = context.BackendConfigurationsProvider.GridConfig();
    return config && !config->UserHash.empty() ? config->UserHash : Native::DeviceInfo::Uid();
}

}

RankedLeaderboardController::RankedLeaderboardController(Controllers::Context& context,
    ScreenStack::ScreenMachine& machine, ScreenStack::IStateBase& screen, Views::RankedLeaderboardUiView& view,
    const RankedViewDataLoader& looks)
    : Model(context.Application, context.User, UserId(context)),
      context(context),
      machine(machine),
      screen(screen),
      view(view),
      looks(looks)
{
    subscriptions.push_back(view.OnLeaderboardRevealClicked().Subscribe([this] { SetRevealed(!Model.IsRevealed); }));
    subscriptions.push_back(view.OnUserClicked.Subscribe(this, &Self::OpenPlayerProfile));
    subscriptions.push_back(view.OnIntroEnded.Subscribe(this, &Self::OnIntroTimelineEnd));
    subscriptions.push_back(view.OnPositionTransitionEnded.Subscribe(this, &Self::FinishPositionTransition));
    subscriptions.push_back(view.OnTabClicked().Subscribe(this, &Self::SelectTab));
    subscriptions.push_back(view.OnUserButtonClicked().Subscribe(this, &Self::ShowOwnRow));
}

// Shows an empty list. The rows follow when the backend has answered.
void RankedLeaderboardController::Show(bool isRevealed)
{
    Model.IsRevealed = isRevealed;
    // The key is also misspelled in the text files.
    const std::string local = Localizer::Instance().GetText("leaderbaord.glimmer_fall.local_filter");
    const std::string& country = context.User.CurrentPlayer()->RankedMode->CountryCode;
    view.SetTabs(FlagsOf(context).TryGetNicknameWithFlag(local, country), Model.SelectedTab);
    view.SetRevealed(isRevealed, /*animate=*/false);
    Spawn(Fetch());
}

void RankedLeaderboardController::SetInFront(bool inFront)
{
    isInFront = inFront;
    if (isInFront)
        HandleAnswer(); // The answer may have arrived while another screen was in front.
    else
        touchLock.Unlock(); // The next screen must take touches, even if the list is still animated.
}

Task<> RankedLeaderboardController::Fetch()
{
    fetchResult = co_await Model.FetchAndUpdateLeaderboardDataAsync();
    HandleAnswer();
}

// Shows the leaderboards, or a message if the request has failed. While another screen is in front, the answer waits.
void RankedLeaderboardController::HandleAnswer()
{
    if (!fetchResult || !isInFront)
        return;

    const bool hasSucceeded = *fetchResult;
    fetchResult.reset();
    if (!hasSucceeded)
    {
        return screen.PushState(NewNoInternetConnectionState(context,
            {
                .OnConnectionRestoreSuccess = [this] { Spawn(Fetch()); },
                .OnCancel = [&machine = machine] { machine.PopToRoot(); },
            }));
    }
    if (!Model.IsRevealed) // A revealed leaderboard is on the screen already.
        view.ShowOnScreen();
    ShowCurrentTab();
    Model.UpdateLeaderboardPositionsOnUserState();
    OnLoadCompleted.Raise();
}

void RankedLeaderboardController::SelectTab(int tab)
{
    Model.SelectedTab = static_cast<Data::RankedLeaderboardTab>(tab);
    ShowCurrentTab();
}

void RankedLeaderboardController::ShowCurrentTab()
{
    OnChangeTab.Raise(); // also for the first tab, after the leaderboards were loaded
    if (!Model.FinishedLoading())
        return; // The player has selected another tab while the leaderboards are still loading.

    FillList();
    view.PlayIntroTimeline();
    if (Model.IsRevealed)
        touchLock = machine.TouchLocker.Lock(); // until the animations of the list have ended
}

void RankedLeaderboardController::FillList()
{
    const Logic::RankedLeaderboardsTabModel& tab = Model.GetTab(Model.SelectedTab);
    std::vector<Data::RankedLeaderboardCell> cells;
    for (const Logic::RankedLeaderboardsTabModel::Cell& cell : tab.GetCells())
    {
        // The rows keep their old positions until an animation moves the player's row.
        if (const auto* player = std::get_if<RankedLeaderboardEntry>(&cell))
            cells.emplace_back(ToViewData(*player, player->PreviousPosition));
        else if (const auto* rewards = std::get_if<Data::RankedLeaderboardRewardEntry>(&cell))
            cells.emplace_back(Data::RankedLeaderboardRewardCellViewData{
                rewards->RewardText, looks.LoadRewards(rewards->RewardUnits)});
    }
    // The copy of the player's row at the bottom of the screen shows the new position at once.
    const RankedLeaderboardEntry& user = tab.GetUserData();
    view.SetCells(std::move(cells), ToViewData(user, user.Position));
}

void RankedLeaderboardController::OnIntroTimelineEnd()
{
    const bool hasNewPosition = Model.GetTab(Model.SelectedTab).ShouldTransitionPositions();
    if (!hasNewPosition)
    {
        touchLock.Unlock();
        return OnIntroEnded.Raise();
    }

    const bool isListVisible = isInFront && Model.IsRevealed;
    if (isListVisible)
        view.TransitionPlayerToNewPosition(); // When this animation ends, FinishPositionTransition is called.
    else
        FinishPositionTransition();
}

void RankedLeaderboardController::FinishPositionTransition()
{
    touchLock.Unlock();
    Model.GetTab(Model.SelectedTab).FinishPositionTransition();
    FillList();
    OnIntroEnded.Raise();
}

void RankedLeaderboardController::SetRevealed(bool isRevealed)
{
    Model.IsRevealed = isRevealed;
    view.SetRevealed(isRevealed, /*animate=*/true);
    OnToggleReveal.Raise(isRevealed);
}

void RankedLeaderboardController::ShowOwnRow()
{
    if (Model.IsRevealed)
        view.ScrollToUser();
    else
        SetRevealed(true);
}

void RankedLeaderboardController::OpenPlayerProfile(const std::string& socialId)
{
    const Logic::SocialContext& social = Need(context.Application.Social);
    if (socialId.empty() || !social.IsSocialAvailable())
        return;

    const State profile = NewPlayerProfileStatsState(context, {.SocialId = socialId, .PreviousScreenId = screen.Id()});
    if (socialId == social.SocialUser.GetUserSocialId())
        return screen.ReplaceState(profile); // This screen and the player's own profile are tabs beside each other.
    screen.PushState(profile);
}

Data::RankedLeaderboardViewData RankedLeaderboardController::ToViewData(
    const RankedLeaderboardEntry& entry, int shownPosition) const
{
    const Logic::AvatarViewDataLoader avatars(looks.catalogs, looks.assets);
    return {
        .PlayerNameWithDecorators = FlagsOf(context).TryGetNicknameWithFlag(entry.PlayerName, entry.CountryFlag),
        .GuildName = Host::ToShownName(entry.GuildName),
        .SocialId = entry.SocialId,
        .AvatarViewData =
            entry.IsLocalUser
                ? avatars.GetCurrentPlayerViewData(*context.User.CurrentPlayer(), /*hideRankedBadge=*/true)
                : avatars.CreateAvatarViewData(/*rankId=*/"", entry.AvatarId, entry.FrameId),
        .Trophies = entry.Trophies,
        .Position = entry.HasRankedPosition ? std::optional(shownPosition) : std::nullopt,
        .PlacesToMove = entry.Position - shownPosition,
        .IsLocalUser = entry.IsLocalUser,
    };
}

}
