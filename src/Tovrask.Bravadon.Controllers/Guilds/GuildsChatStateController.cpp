#include "Tovrask.Bravadon.Controllers/Guilds/GuildsChatStateController.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float RefreshSeconds = 60;

}

GuildsChatStateController::GuildsChatStateController(Controllers::Context& context, GuildHubStateArgs args)
    : GuildStateController(context, "GuildsChatState", ScreenType::Opaque), StateArgs(std::move(args))
{
}

void GuildsChatStateController::OnCreate()
{
    GuildStateController::OnCreate();
    ScheduleGuildAutoOpens();
    const auto& config = GetStateAsset<Config::GuildsChatStateConfig>();
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    Views::GuildsChatStateUiView& view = UiView();
    guildInfoPanelController.emplace(Context(), view.GuildInfoPanel(), /*isEditModeEnabled=*/false);
    model.emplace(config, *catalogs.GuildRolesCatalog, Social(), FlagsOf(Context()),
        Logic::AvatarViewDataLoader(catalogs, AssetFactory()));
    scrollerController.emplace(view.ScrollerView(), *model, Social());
    view.Messagebox().InitializeInputField({
        .Limit = config.messageLengthLimit,
        .AllowPunctuation = true,
        .AllowWhiteSpace = true,
        .AllowWhiteSpacePrefix = true,
        .AllowMultipleWhiteSpaces = true,
    });

    ListenToView();
    Listen(Social().ChatDataProvider.OnTextLost, &GuildsChatStateController::ReturnLostText);
    ReturnLostText(); // A text may have been lost while the chat was closed.
    // Messages show their age in minutes. The age must also be right when the player returns from another screen.
    Every(
        RefreshSeconds, [this] { scrollerController->Refresh(); }, TimerBehaviourOnBackground::Tick);
}

void GuildsChatStateController::ListenToView()
{
    Views::GuildsChatStateUiView& view = UiView();
    Listen(view.OnSubmitMessageClicked(), &GuildsChatStateController::SendMessage);
    Listen(view.OnGuildInfoClicked(), [this] { PushState(NewGuildLobbyState(Context())); });
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(scrollerController->OnUserClicked,
        [this](const std::string& socialId) {
            PushState(NewPlayerProfileStatsState(Context(), {socialId, Id()}));
        });
}

void GuildsChatStateController::OnDestroy()
{
    GuildStateController::OnDestroy();
    // The list must not use scrollerController any more.
    UiView().ScrollerView().Scroller().StopScrolling();
    UiView().ScrollerView().Scroller().SetDataSource(nullptr);
    scrollerController.reset();
}

void GuildsChatStateController::SendMessage()
{
    const std::string text = UiView().Messagebox().GetInputFieldText();
    if (IsBlank(text))
        return;
    if (!Social().MessageHandler.IsConnected()) // The text stays in the input field.
        return ShowApiError(Context(), Logic::ApiCallResultType::Timeout);

    UiView().Messagebox().ClearInputField();
    Social().ChatDataProvider.SendTextMessage(text);
    OnMessageSent.Raise(text);
    ReturnLostText(); // The input field is free again. If another text was lost, the player can now send it again.
}

void GuildsChatStateController::ReturnLostText()
{
    if (UiView().Messagebox().GetInputFieldText().empty())
        UiView().Messagebox().SetText(Social().ChatDataProvider.TakeLostText());
}

State NewGuildsChatState(Context& context, GuildHubStateArgs args)
{
    return std::make_shared<GuildsChatStateController>(context, std::move(args));
}

}
