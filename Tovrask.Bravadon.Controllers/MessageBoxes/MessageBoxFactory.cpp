#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Controllers::MessageBoxFactory
{

using Button = Data::MessageButtonData;

namespace
{

void SaveAndQuit(Context& context)
{
    // A device that cannot save any more must not keep the player in.
    Guard([&] { context.Application.Players.SavePlayer(*context.User.CurrentPlayer()); });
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
    const MessageBoxStateArgs args{
        .HeaderKey = "quit.header",
        .MessageKey = "quit.message",
        .MainButtonData =
            Button{
                .TextKey = "quit.button_yes",
                .Type = Button::ButtonType::Green,
                .OnClick = [&] { SaveAndQuit(context); },
            },
        .SecondaryButtonData = Button{.TextKey = "quit.button_no"},
        .PausesGame = true,
    };
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::ExitGame);
}

}
