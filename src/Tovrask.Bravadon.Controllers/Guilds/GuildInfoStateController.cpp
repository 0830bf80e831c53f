#include "Tovrask.Bravadon.Controllers/Guilds/GuildInfoStateController.h"

#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"

namespace Tovrask::Bravadon::Controllers
{

GuildInfoStateController::GuildInfoStateController(Controllers::Context& context, GuildInfoStateArgs args)
    : GuildStateController(context, "GuildInfoState", ScreenType::Opaque), Args(std::move(args))
{
}

void GuildInfoStateController::OnCreate()
{
    GuildStateController::OnCreate();
    const auto& config = GetStateAsset<Config::GuildInfoStateConfig>();
    Views::GuildInfoStateUiView& view = UiView();
    model.emplace(config, Guilds(), Context().Application, Context().User);
    scrollerController.emplace(Context(), UserRows(Context(), *this, AssetFactory()), view.Members(),
        view.GuildMemberCellPrefab(),
        GuildInfoMembersScrollerController::Args{
            .LastActiveLocalizationKey = config.lastActiveLocalizationKey,
            .OnlineLocalizationKey = config.onlineLocalizationKey,
        });

    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnJoinButtonClicked, &GuildInfoStateController::HandleSendingJoinRequest);
    Listen(view.OnCancelRequestButtonClicked(), &GuildInfoStateController::CancelRequest);
    Listen(view.OnDeclineInvitationButtonClicked(), &GuildInfoStateController::DeclineInvitation);
    Listen(view.OnGuildIdCopyClicked(), [this] { model->CopyGuildIdClipboard(); });
    Listen(Guilds().OnGuildInfoChanged, [this] { UpdateMembership(); });
    Spawn(LoadGuild());
}

Task<> GuildInfoStateController::LoadGuild()
{
    const bool isFirstLoad = !GuildInfo;
    const auto result = co_await ExecuteApiCallRequest(
        model->GetGuildInfoAsync(Args.GuildId), {.ShowSpinner = false, .HandleErrors = isFirstLoad});
    if (!result.Response)
    {
        // After an error, the guild may no longer exist. After a timeout, the old data stays.
        if (isFirstLoad || result.ResultType == Logic::ApiCallResultType::Error)
            WhenInFront([this] { PopState(); });
        co_return;
    }

    GuildInfo = result.Response;
    if (isFirstLoad)
        OnGuildInfoLoaded.Raise(GuildInfo);
    SetupUiView();
}

// The guild may accept the player while this screen is open. The player's membership then contains the new members.
void GuildInfoStateController::UpdateMembership()
{
    if (!GuildInfo)
        return; // The page is empty until LoadGuild has finished.

    const Ref<Networking::GuildInfoFull> ownGuild = Guilds().GetGuild();
    if (ownGuild && ownGuild->BaseInfo->GuildId == Args.GuildId)
        GuildInfo = ownGuild;
    SetupUiView();
}

void GuildInfoStateController::SetupUiView()
{
    UiView().Init(model->GetUiViewData(GuildInfo),
        Logic::GuildCrestDataMapper::ToUiData(GuildInfo->BaseInfo->CrestData, Context().Application.Catalogs),
        GetStateAsset<Config::GuildInfoStateConfig>().missingRequirementsTextColor);
    scrollerController->RequestScreenRefresh(*GuildInfo);
}

void GuildInfoStateController::HandleSendingJoinRequest()
{
    if (!model->HasPendingJoinRequests())
        return Spawn(SendJoinRequest(/*openMessageBox=*/nullptr));

    // The player has already asked to join a guild. The message box offers to cancel that request.
    const State messageBox = MessageBoxFactory::CreateCancelPendingRequestMessage(
        Context(), [this] { CancelPendingAndSendNewJoinRequest(); });
    confirmationBox = messageBox;
    PushState(messageBox);
}

// The server decides whether the player joins or only sends a request.
Task<> GuildInfoStateController::SendJoinRequest(State openMessageBox)
{
    const Ref<Networking::GuildInfoBase> guild = GuildInfo->BaseInfo;
    const bool wasInvited = Guilds().HasGuildInvitation(guild->GuildId);
    const auto result = co_await ExecuteApiCallRequest(Guilds().JoinGuild(guild->GuildId));
    // If an earlier request has succeeded, the server may refuse this request. HasJoinedOrAsked then returns true.
    const bool isAccepted = HasJoinedOrAsked(*guild) || (result.Response && result.Response->IsSuccess());
    if (isAccepted)
    {
        RaiseJoinEvent(*guild, wasInvited);
    }
    else if (result.ResultType == Logic::ApiCallResultType::ServerResponded)
    {
        ShowApiError(Context(), Logic::ApiCallResultType::Error);
        Spawn(LoadGuild()); // The guild may be full now, or have other requirements.
    }

    if (isAccepted && Guilds().GetGuild())
    {
        Social().GuildsSeason.RefreshSeasonsBackendConfig();
        PresentGuildHubState();
        co_return;
    }
    SetupUiView();
    if (openMessageBox) // The box closes even if the new request has failed, because the old one is already cancelled.
        openMessageBox->PopState();
}

bool GuildInfoStateController::HasJoinedOrAsked(const Networking::GuildInfoBase& guild) const
{
    const Data::GuildInfoUiState state = model->GetUiState(guild);
    return state == Data::GuildInfoUiState::PlayersGuild || state == Data::GuildInfoUiState::CancelRequest;
}

void GuildInfoStateController::RaiseJoinEvent(const Networking::GuildInfoBase& guild, bool wasInvited) const
{
    if (wasInvited)
        OnInviteAcceptClicked.Raise();
    else if (guild.ApplicationType == Networking::GuildApplicationType::RequiresApproval)
        OnJoinRequestButtonClicked.Raise();
    else
        OnJoinButtonClicked.Raise();
}

void GuildInfoStateController::CancelPendingAndSendNewJoinRequest()
{
    // Ask calls the function only if the old request was cancelled.
    Ask(Guilds().CancelJoinRequest(),
        [this](const auto&)
        {
            OnRequestCanceled.Raise();
            Spawn(SendJoinRequest(confirmationBox.lock()));
        });
}

void GuildInfoStateController::CancelRequest()
{
    Ask(Guilds().CancelJoinRequest(),
        [this](const auto&)
        {
            SetupUiView();
            OnRequestCanceled.Raise();
        });
}

void GuildInfoStateController::DeclineInvitation()
{
    Ask(Guilds().RejectIncomingInviteRequest(Args.GuildId),
        [this](const auto&)
        {
            OnInvitationDeclinedButtonClicked.Raise();
            PopState();
        });
}

State NewGuildInfoState(Context& context, GuildInfoStateArgs args)
{
    return std::make_shared<GuildInfoStateController>(context, std::move(args));
}

}
