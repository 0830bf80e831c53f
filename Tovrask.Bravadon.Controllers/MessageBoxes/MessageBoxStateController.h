#pragma once

#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateBreadcrumbsLogger.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

enum class MessageBoxType
{
    ExitGame,
    UpdateAvailable,
    RestoreConfirmation,
    CancelTournament,
    NewRecruit,
    Trouble,
};
ENUM_TYPE(MessageBoxType)

struct MessageBoxStateArgs
{
    bool ShowCloseButton = false;
    bool AllowBackButton = true;
    std::string HeaderKey;
    std::string MessageKey;
    std::string LocalizedMessage;                               // Takes the place of the key.
    std::optional<Data::MessageButtonData> MainButtonData;      // None: no buttons at all.
    std::optional<Data::MessageButtonData> SecondaryButtonData; // To the left of the main one.
    bool PausesGame = false;
    bool IsOpaque = false; // It stands before a backdrop of its own.
};

class MessageBoxStateController : public StateController<Views::MessageBoxStateUiView>, public IStateDisplayName
{
public:
    MessageBoxStateController(MessageBoxStateArgs args, Controllers::Context& context, MessageBoxType type);

    std::string DisplayName() const override;

    const MessageBoxType Type;

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;

private:
    void CreateButton(const Data::MessageButtonData& button, bool isMain);
    void OnButtonClicked(const Data::MessageButtonData& button);

    const MessageBoxStateArgs args;
    Host::TimeScaleOverride pause;
};

}
