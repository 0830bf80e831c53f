#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/DebugUserStateLoader.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"

namespace Tovrask::Bravadon::Controllers
{

// Replaces the player with a prepared one. If the restore popup is switched on, the game first asks whether to take the
// prepared player, as it does for a player from the backend.
class UserStatesMenu : public DeveloperMenu
{
public:
    explicit UserStatesMenu(const DeveloperMenuArgs& args)
        : DeveloperMenu(args), stateLoader(args.Context.Application, args.DeveloperConfig)
    {
        applySubscription =
            stateLoader.OnApplyUserState.Subscribe([this] { ContinueAsCurrentPlayer(Context(), ScreenMachine()); });
    }

    DebugRows Rows() override
    {
        return Join(
            {
                Button("SendUserState", [this] { Context().UserStateHandler.SendUserData(); }),
                Toggle("UseRestorePopup", useRestorePopup),
            },
            EntryButtons(stateLoader.DisplayNames(),
                [this](const std::string& name) { stateLoader.SetUserState(name, useRestorePopup); }));
    }

private:
    Logic::DebugUserStateLoader stateLoader;
    Subscription applySubscription;
    bool useRestorePopup = false;
};

DEVELOPER_MENU(UserStatesMenu)

}
