#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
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

std::shared_ptr<IStateBase> CreateMatchmakingFailedMessage(
    Context& context, std::function<void()> onRetry, std::function<void()> onCancel)
{
    const MessageBoxStateArgs args{
        .AllowBackButton = false,
        .HeaderKey = "matchmaking.error_header",
        .MessageKey = "matchmaking.error",
        .MainButtonData =
            Button{
                .TextKey = "startup.retry",
                .Type = Button::ButtonType::Green,
                .OnClick = std::move(onRetry),
            },
        .SecondaryButtonData = Button{.TextKey = "button_cancel", .OnClick = std::move(onCancel)},
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::MatchmakingFailed);
}

std::shared_ptr<IStateBase> CreateResultNotSentMessage(Context& context, std::function<void()> onRetry)
{
    const MessageBoxStateArgs args{
        .AllowBackButton = false,
        .HeaderKey = "tournament.result_not_sent_header",
        .MessageKey = "tournament.result_not_sent",
        .MainButtonData =
            Button{.TextKey = "startup.retry", .Type = Button::ButtonType::Green, .OnClick = std::move(onRetry)},
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::MatchmakingFailed);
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
