#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers::MessageBoxFactory
{

using Button = Data::MessageButtonData;

namespace
{

void SaveAndQuit(Context& context)
{
    // A device that cannot save any more must not keep the player in.
    context.Application.Players.TrySavePlayer(*context.User.CurrentPlayer());
    context.NativeFactory.Application.Quit();
}

void OpenUpdateUrl(const Context& context)
{
    context.NativeFactory.Application.OpenLink(context.BackendConfigurationsProvider.UpdateUrl());
}

std::shared_ptr<IStateBase> CreateRestoreMessage(
    Context& context, const char* messageKey, std::function<void()> onYes, std::optional<DateTime> day)
{
    const auto dayAs = [&](const char* pattern) { return day ? day->ToLocal().ToText(pattern) : std::string(); };
    const MessageBoxStateArgs args{
        .HeaderKey = "restore_alert.title",
        .LocalizedMessage = Localizer::Instance().GetText(messageKey, dayAs("t"), dayAs("d")),
        .MainButtonData =
            Button{
                .TextKey = "quit.button_yes",
                .Type = Button::ButtonType::Green,
                .OnClick = std::move(onYes),
                .PopStateOnButtonAction = false, // The next screen takes it away.
            },
        .SecondaryButtonData = Button{.TextKey = "quit.button_no"},
        .IsOpaque = true,
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::RestoreConfirmation);
}

}

bool IsMessageBox(const IStateBase* state, MessageBoxType type)
{
    const auto box = dynamic_cast<const MessageBoxStateController*>(state);
    return box && box->Type == type;
}

std::shared_ptr<IStateBase> CreateExitGameMessage(Context& context)
{
    const bool isSaved = context.Application.Players.TrySavePlayer(*context.User.CurrentPlayer());
    const MessageBoxStateArgs args{
        .HeaderKey = "quit.header",
        .MessageKey = isSaved ? "quit.message" : "quit.message_unsaved",
        .MainButtonData =
            Button{
                .TextKey = "quit.button_yes",
                .Type = isSaved ? Button::ButtonType::Green : Button::ButtonType::Red,
                .OnClick = [&] { SaveAndQuit(context); },
            },
        .SecondaryButtonData = Button{.TextKey = "quit.button_no"},
        .PausesGame = true,
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::ExitGame);
}

std::shared_ptr<IStateBase> CreateUpdateAvailableMessage(Context& context)
{
    const MessageBoxStateArgs args{
        .AllowBackButton = false,
        .HeaderKey = "game_updated.header",
        .MessageKey = "game_updated.message",
        .MainButtonData =
            Button{
                .TextKey = "game_updated.button",
                .Type = Button::ButtonType::Green,
                .OnClick = [&] { OpenUpdateUrl(context); },
                .Size = Button::ButtonSize::Big,
                .PopStateOnButtonAction = false,
            },
        .IsOpaque = true,
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::UpdateAvailable);
}

std::shared_ptr<IStateBase> CreateAcceptRestoreAreYouSureMessage(
    Context& context, std::function<void()> callback, std::optional<DateTime> restoredPlayerLastDayActive)
{
    return CreateRestoreMessage(
        context, "restore_alert.description_accept", std::move(callback), restoredPlayerLastDayActive);
}

std::shared_ptr<IStateBase> CreateDenyRestoreAreYouSureMessage(
    Context& context, std::function<void()> callback, std::optional<DateTime> restoredPlayerLastDayActive)
{
    return CreateRestoreMessage(context, "restore_alert.description", std::move(callback), restoredPlayerLastDayActive);
}

std::shared_ptr<IStateBase> CreateCancelTournamentMessage(
    Context& context, std::string headerKey, std::string messageKey, std::function<void()> onConfirm)
{
    const MessageBoxStateArgs args{
        .ShowCloseButton = true,
        .HeaderKey = std::move(headerKey),
        .MessageKey = std::move(messageKey),
        .MainButtonData =
            Button{
                .TextKey = "events.quit_tournament",
                .Type = Button::ButtonType::Red,
                .OnClick = std::move(onConfirm),
                .PopStateOnButtonAction = false, // The next screen takes it away.
            },
        .SecondaryButtonData = Button{.TextKey = "quit.button_no"},
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::CancelTournament);
}

std::shared_ptr<IStateBase> CreateNewRecruitMessage(Context& context)
{
    Data::PlayerUserData& player = *context.User.CurrentPlayer();
    player.LastNewRecruitSeen = Logic::GetUnlockedArmySize(player, context.Application);
    const MessageBoxStateArgs args{
        .ShowCloseButton = true,
        .HeaderKey = "army_size_milestone",
        .LocalizedMessage = Localizer::Instance().GetText("new_recruit_unlocked_popup", player.LastNewRecruitSeen),
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::NewRecruit);
}

}
