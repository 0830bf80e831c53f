#include "Tovrask.Bravadon.Controllers/Avatars/AvatarSelectionStateController.h"

#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

AvatarSelectionStateController::AvatarSelectionStateController(Controllers::Context& context)
    : StateController(context, "AvatarSelectionState", ScreenType::Opaque),
      model(context.User, context.Application.Catalogs)
{
    IgnoreTutorialBackButtonBehaviour = true; // A new player comes here from the question for the name.
}

std::optional<Data::CurrencyStatusSettings> AvatarSelectionStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{.HideCurrencyStatusPanel = true};
}

void AvatarSelectionStateController::OnCreate()
{
    StateController::OnCreate();
    Views::AvatarSelectionStateUiView& view = UiView();
    view.FillUpAvatars(model.AvailableAvatars());
    view.FillUpFrames(model.AvailableFrames());
    ShowAvatar();
    model.SetAllNewAvatarsAsViewed(); // Their marks stay for this visit.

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
    ExplainOnClick(view.AvatarsInfoButton(), "player_profile.unlock_avatars");
    ExplainOnClick(view.FramesInfoButton(), "player_profile.unlock_frames");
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

void AvatarSelectionStateController::ExplainOnClick(Views::ButtonComponent& button, const char* textKey)
{
    Listen(button.OnClicked,
        [this, &button, textKey]
        {
            auto data = std::make_shared<Views::SimpleTooltipViewData>();
            data->Source = &button;
            data->TooltipSettings = UiView().InfoTooltipsSettings();
            data->PrefabReference = GetStateAsset<Config::AvatarSelectionViewData>().tooltipPrefabAssetReference;
            data->Description = Localizer::Instance().GetText(textKey);
            TooltipCreator(Context(), Machine(), *this).PresentDescriptionTooltip(std::move(data));
        });
}

State NewAvatarSelectionState(Context& context) { return std::make_shared<AvatarSelectionStateController>(context); }

}
