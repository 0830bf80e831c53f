#include "Tovrask.Bravadon.Controllers/Avatars/AvatarSelectionStateController.h"

#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"

namespace Tovrask::Bravadon::Controllers
{

AvatarSelectionStateController::AvatarSelectionStateController(Controllers::Context& context)
    : StateController(context, "AvatarSelectionState", ScreenType::Opaque),
      model(context.User, context.Application.Catalogs)
{
    // The back button also closes this screen during the tutorial, because new players can open it while they choose
    // their name.
    IgnoreTutorialBackButtonBehaviour = true;
}

void AvatarSelectionStateController::OnCreate()
{
    StateController::OnCreate();
    Views::AvatarSelectionStateUiView& view = UiView();
    view.FillUpAvatars(model.AvailableAvatars());
    view.FillUpFrames(model.AvailableFrames());
    ShowAvatar();
    model.SetAllNewAvatarsAsViewed(); // This does not hide the "new" badges that are already shown.

    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnNameChangeButtonPressed(), [this] { PushState(NewSetPlayerNameState(Context())); });
    Listen(view.OnAvatarButtonClicked,
        [this](const std::string& id)
        {
            model.EquipAvatarById(id);
            ShowAvatar();
        });
    Listen(view.OnAvatarFrameButtonClicked,
        [this](const std::string& id)
        {
            model.EquipAvatarFrameById(id);
            ShowAvatar();
        });
    Listen(view.AvatarsInfoButton().OnClicked,
        [this] { Tooltip().PresentUnlockAvatarsTooltip(PlaceAt(UiView().AvatarsInfoButton())); });
    Listen(view.FramesInfoButton().OnClicked,
        [this] { Tooltip().PresentUnlockFramesTooltip(PlaceAt(UiView().FramesInfoButton())); });
}

void AvatarSelectionStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    UiView().SetPlayerName(GetPlayerNameWithFlag(Context()));
}

void AvatarSelectionStateController::ShowAvatar()
{
    const Logic::AvatarViewDataLoader avatars(Context().Application.Catalogs, AssetFactory());
    UiView().SetUpPlayerAvatar(avatars.GetCurrentPlayerViewData(*Context().User.CurrentPlayer(), true));
}

Views::TooltipPlace AvatarSelectionStateController::PlaceAt(Views::ButtonComponent& button)
{
    return {&button, UiView().InfoTooltipsSettings(),
        GetStateAsset<Config::AvatarSelectionViewData>().tooltipPrefabAssetReference};
}

State NewAvatarSelectionState(Context& context) { return std::make_shared<AvatarSelectionStateController>(context); }

}
