#include "Tovrask.Bravadon.Controllers/Friends/AddFriendStateController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Friends/FriendsStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

using Tovrask::Localization::Localizer;

namespace
{

constexpr float CopiedSeconds = 3;

}

AddFriendStateController::AddFriendStateController(Controllers::Context& context)
    : SocialStateController(context, "AddFriendState", ScreenType::Transparent),
      Model(context.User, context.Application),
      userRows(context, *this, AssetFactory())
{
    userRows.LoadRankedViews = false; // This list shows no ranks.
}

void AddFriendStateController::OnCreate()
{
    SocialStateController::OnCreate();
    schedule = {NewSocialReconnectionAutoOpen(Context(), Machine())};
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });

    Views::SearchPanelUiView& search = UiView().SearchForUsersPanel();
    search.SetCharacterLimit(StateConfig().searchCharacterLimit);
    search.SetSearchButtonStatus(false);
    Listen(search.OnSearch(), [this] { Spawn(RequestPlayers()); });
    Listen(
        search.OnValueChanged(), [&search](const std::string& text) { search.SetSearchButtonStatus(!text.empty()); });

    UiView().ShowFriendReferralFooter(Model.CanReferFriends());
    if (Model.CanReferFriends())
        ConnectReferrals();
}

// Also called when the player returns from a profile. The list is then updated, because a friend request may have been
// sent there.
void AddFriendStateController::OnTransitionInCompleted()
{
    SocialStateController::OnTransitionInCompleted();
    const bool isFirstTime = latestRequest == 0;
    if (isFirstTime)
        Spawn(RequestPlayers());
    else
        UiView().SearchForUsersPanel().Results().ReloadData();
}

const Config::AddFriendStateConfig& AddFriendStateController::StateConfig() const
{
    return GetStateAsset<Config::AddFriendStateConfig>();
}

void AddFriendStateController::ConnectReferrals()
{
    Views::AddFriendStateUiView& view = UiView();
    view.ShowFriendReferralCells(
        Model.GetFriendReferralCells(Need(StateConfig().friendReferralRewardCurrencyCatalogEntry)));
    Listen(view.OnFriendReferralButtonClicked, &AddFriendStateController::ClaimReferralReward);
    Listen(view.OnInviteFriendButtonClicked(), &AddFriendStateController::InviteFriend);
    Listen(Context().NativeFactory.ShareLinkPlugin.OnTextCopied(),
        [this]
        {
            Need(Context().PopupNotificationsController)
                .EnqueueMessage(Localizer::Instance().GetText("social.add_friend.copied"), CopiedSeconds);
        });
    Listen(view.FriendRewardTooltipButton().OnClicked, &AddFriendStateController::PresentReferralTooltip);
}

void AddFriendStateController::InviteFriend()
{
    if (!Model.RequestNativeShareLinkPopup()) // The server has given no link.
        ShowApiError(Context(), Logic::ApiCallResultType::Error);
}

void AddFriendStateController::PresentReferralTooltip()
{
    Tooltip().PresentDescriptionTooltip(
        {
            .Source = &UiView().FriendRewardTooltipButton(),
            .TooltipSettings = {.ArrowPosition = Views::TooltipArrowPosition::Bottom},
            .PrefabReference = StateConfig().infoTooltipUiView,
        },
        Localizer::Instance().GetText(StateConfig().tooltipLocalizationKey));
}

void AddFriendStateController::ClaimReferralReward(int index, Host::SceneObject* cell)
{
    const Config::CurrencyCatalogEntry& currency = Need(StateConfig().friendReferralRewardCurrencyCatalogEntry);
    const Data::FriendReferralCellData referral = At(Model.GetFriendReferralCells(currency), index);
    if (!referral.ReadyToClaim)
        return;

    Model.ClaimReward(*referral.CurrencyReward);
    UiView().ShowFriendReferralCells(Model.GetFriendReferralCells(currency));
    CurrencyStatusController& bar = Need(Context().CurrencyStatusController);
    bar.UiView().TriggerCurrencyAnimation(
        Host::Stage::Current().Screen().CenterOf(*cell), referral.CurrencyReward->Id());
    bar.UpdateCurrencyStatus();
}

Task<> AddFriendStateController::RequestPlayers()
{
    const std::string text = UiView().SearchForUsersPanel().GetInputFieldText();
    if (text.empty() && showsSearchResults) // The results of the last search stay in the list.
        co_return;

    const int request = ++latestRequest;
    showsSearchResults = !text.empty();
    UiView().SearchForUsersPanel().ShowSearching();
    UiView().ShowSearchHint(false);
    const auto result = co_await ExecuteApiCallRequest(
        showsSearchResults ? Model.GetResults(text) : Model.FetchPreviousOpponentProfiles(), {.ShowSpinner = false});
    if (request != latestRequest) // The player has started another search in the meantime.
        co_return;

    // After an error, the response is empty. The player sees a toast with the error, and an empty list.
    ShowResult(Model.FilterInvalidUsers(result.Response));
}

void AddFriendStateController::ShowResult(const Logic::AddFriendStateModel::Users& users)
{
    Views::SearchPanelUiView& search = UiView().SearchForUsersPanel();
    search.SetSpinnerActive(false);
    ShowUsers(users);
    UiView().ShowSearchHint(!showsSearchResults && users.empty());
    // If a search finds players, the search button stays disabled until the text changes.
    if (showsSearchResults && users.empty())
    {
        search.SetNothingFoundActive(true);
        search.SetSearchButtonStatus(true);
    }
}

void AddFriendStateController::ShowUsers(const Logic::AddFriendStateModel::Users& users)
{
    Views::RowList::Rows rows;
    if (!showsSearchResults && !users.empty())
        rows.push_back(Views::SocialTextCellUiView::MakeRow(UiView().RecentOpponentsCellPrefab(),
            Localizer::Instance().GetText(StateConfig().previousOpponentLocalizationKey)));
    for (const Ref<Networking::SocialUserData>& user : users)
    {
        rows.push_back(userRows.MakeRow(UiView().AddFriendCellPrefab(), userRows.Describe(*user),
            [this, user](Views::SocialUserCellUiView& cell, Views::RowBinding& binding)
            {
                cell.SetSent(Model.IsFriendOrAsked(user->SocialId));
                binding.Listen(cell.OnAcceptButtonClicked(), [this, user, &cell] { TryAddPlayer(*user, cell); });
            }));
    }
    UiView().SearchForUsersPanel().Results().SetRowsFromStart(std::move(rows));
}

void AddFriendStateController::TryAddPlayer(const Networking::SocialUserData& user, Views::SocialUserCellUiView& cell)
{
    if (!RequireConnection(Context()))
        return;
    if (Model.TryAddPlayerAsFriend(user))
        cell.SetSent(true);
    else
        PushState(MessageBoxFactory::CreateFriendLimitReachedMessage(Context()));
}

State NewAddFriendState(Context& context) { return std::make_shared<AddFriendStateController>(context); }

}
