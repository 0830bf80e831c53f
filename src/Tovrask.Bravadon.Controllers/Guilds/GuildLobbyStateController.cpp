#include "Tovrask.Bravadon.Controllers/Guilds/GuildLobbyStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

GuildLobbyStateController::GuildLobbyStateController(Controllers::Context& context)
    : GuildStateController(context, "GuildLobbyState", ScreenType::Opaque)
{
}

void GuildLobbyStateController::OnCreate()
{
    GuildStateController::OnCreate();
    const auto& config = GetStateAsset<Config::GuildLobbyStateConfig>();
    model.emplace(config, Context().User, Context().Application);
    if (!model->TryCacheGuildInfo())
    {
        // Without a guild, this screen closes as soon as it is open.
        schedule = {std::make_shared<AutoOpen>(
            Id(), [] { return true; }, [this] { PopState(); })};
        return;
    }

    ScheduleGuildAutoOpens();
    guildInfoPanelController.emplace(Context(), UiView().GuildInfoPanel(), /*isEditModeEnabled=*/false);
    scrollerController.emplace(Context(), UserRows(Context(), *this, AssetFactory()), UiView().Members(),
        UiView().GuildMemberCellPrefab(),
        GuildInfoMembersScrollerController::Args{
            .LastActiveLocalizationKey = config.lastActiveLocalizationKey,
            .OnlineLocalizationKey = config.onlineLocalizationKey,
        });
    ListenToView();
    Listen(Guilds().OnJoinRequestsChanged, [this] { UpdateUiView(); });
    Listen(Guilds().OnGuildInfoChanged, [this] { UpdateUiView(); });
}

void GuildLobbyStateController::ListenToView()
{
    Views::GuildLobbyStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnEditClicked(), [this] { PushState(NewCreateEditGuildState(Context())); });
    Listen(view.OnJoinRequestsClicked(), [this] { PushState(NewGuildJoinRequestsPopupState(Context())); });
    Listen(view.OnInviteClicked(), [this] { PushState(NewAddGuildMemberState(Context())); });
    Listen(view.OnLeaveClicked(), [this] { PushState(std::make_shared<GuildLeavePopupStateController>(Context())); });
    Listen(view.OnGuildIdCopyClicked(), [this] { model->CopyGuildIdClipboard(); });
    Listen(view.OnGuildTooltipClicked(),
        [this]
        {
            const auto& config = GetStateAsset<Config::GuildLobbyStateConfig>();
            ShowDescription(
                UiView().TooltipSource(), Localizer::Instance().GetText(config.guildTooltipLocalizationKey));
        });
}

void GuildLobbyStateController::OnBringToFront()
{
    GuildStateController::OnBringToFront();
    if (scrollerController) // null if the player has no guild; this screen then closes
        UpdateUiView();
}

void GuildLobbyStateController::UpdateUiView()
{
    model->TryCacheGuildInfo(); // If the player has just left the guild, the page keeps the guild's last data.
    UiView().SetUp(model->GetViewData());
    UiView().UpdateJoinRequests(model->ShouldShowJoinRequests());
    scrollerController->RequestScreenRefresh(model->GetFullGuildInfo());
}

GuildLeavePopupStateController::GuildLeavePopupStateController(Controllers::Context& context)
    : SocialStateController(context, "GuildLeavePopupState", ScreenType::Transparent),
      model(context.Application.Social->Guilds, *context.Application.Catalogs.GuildRolesCatalog)
{
}

void GuildLeavePopupStateController::OnCreate()
{
    SocialStateController::OnCreate();
    const Config::GuildRoleCatalogEntry& role = model.GetRoleOfTexts();
    const Localizer& localizer = Localizer::Instance();
    UiView().PopulateViewWithText(localizer.GetText(role.guildLeavePopupTitleLocalizationkey),
        localizer.GetText(role.guildLeavePopupMessageLocalizationkey),
        localizer.GetText(role.guildLeavePopupConfirmationBtnLocalizationkey));

    Listen(UiView().OnLeaveGuildButtonClicked(), &GuildLeavePopupStateController::LeaveGuildAndPresentHome);
    Listen(UiView().OnCancelButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
}

void GuildLeavePopupStateController::LeaveGuildAndPresentHome()
{
    // Ask calls the function only if the player has left the guild.
    Ask(model.LeaveGuild(),
        [this](const auto&)
        {
            OnGuildLeave.Raise();
            Context().NavigationController->OpenHomeStateOrTournament();
        });
}

State NewGuildLobbyState(Context& context) { return std::make_shared<GuildLobbyStateController>(context); }

}
