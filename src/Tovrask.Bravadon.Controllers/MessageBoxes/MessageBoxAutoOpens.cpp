#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxAutoOpens.h"

#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Controllers
{

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewValidationFailMessageAutoOpen(Context& context, IStateBase& owner)
{
    const auto show = [&context, &owner]
    {
        const Ref<Data::PlayerUserData> player = context.User.CurrentPlayer();
        const State box = MessageBoxFactory::CreateDiagnosticMessage(context, MessageBoxType::ConfigValidationFail,
            "CONFIG VALIDATION FAILED!",
            Host::EscapeRichText(player->DebugData.GetStoredConfigurationValidationFailMessage()));
        box->OnDestroyed.Add([player] { player->DebugData.ClearStoredConfigurationValidationFailMessage(); });
        owner.PushState(box);
    };
    return std::make_shared<AutoOpen>(
        "MessageBoxState",
        [&context] { return context.User.CurrentPlayer()->DebugData.ShouldShowConfigurationValidationFailMessage(); },
        show);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewAdjusterVisibilityAutoOpen(Context& context, IStateBase& owner)
{
    const auto show = [&context, &owner]
    {
        context.User.CurrentPlayer()->AppliedAdjustment = false;
        owner.PushState(MessageBoxFactory::CreateAdjusterVisibilityMessage(context));
    };
    return std::make_shared<AutoOpen>(
        "MessageBoxState", [&context] { return context.User.CurrentPlayer()->AppliedAdjustment; }, show);
}

}
