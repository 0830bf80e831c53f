#include "Tovrask.Bravadon.Controllers/Profile/SetPlayerNameStateController.h"

#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

namespace Tovrask::Bravadon::Controllers
{

using Localization::CountryLocaleUtils;

SetPlayerNameStateController::SetPlayerNameStateController(Controllers::Context& context)
    : StateController(context, "SetPlayerNameState", ScreenType::Transparent)
{
}

void SetPlayerNameStateController::OnCreate()
{
    StateController::OnCreate();
    const auto& config = GetStateAsset<Config::SetPlayerNameStateConfig>();
    model.emplace(Context().User, Context().ManagerFactory,
        AssetFactory().Load<ShitList::ShitListExplorer>(config.shitListExplorer), config.characterLimit);
    PopStateOnBackButtonPressed = model->AllowBackButton(); // A new player must choose a name first.
    schedule = {NewSpeechDialogAutoOpen(Context(), *this)};
    if (!model->HasFlagSet())
        model->SetDefaultFlag();

    Views::SetPlayerNameStateUiView& view = UiView();
    view.SetCloseButtonVisibility(model->AllowBackButton());
    view.ShowName(model->PlayerName(), config.characterLimit);
    view.ToggleFlagSelection(FlagsOf(Context()).Config().Enabled);
    ShowFlag(model->PlayerFlag());
    ListenToView();
}

void SetPlayerNameStateController::ListenToView()
{
    Views::SetPlayerNameStateUiView& view = UiView();
    Listen(view.OnConfirmButtonClicked(), [this] { Confirm(); });
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnAvatarIconClicked(), [this] { PushState(NewAvatarSelectionState(Context())); });
    Listen(view.OnFlagSelectionButtonClicked(),
        [this]
        {
            const auto showChosenFlag = [this](const std::string& code) { ShowFlag(code); };
            PushState(
                NewFlagSelectionState(Context(), {.PreSelectedCountry = currentFlag, .OnFlagChanged = showChosenFlag}));
        });
    Listen(view.InputFieldComponent().OnValueChanged, &SetPlayerNameStateController::UpdateTooltipAndButton);
}

// The player may have chosen another avatar meanwhile.
void SetPlayerNameStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    const Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    auto avatar = Logic::AvatarViewDataLoader(Context().Application.Catalogs, AssetFactory())
                      .GetCurrentPlayerViewData(player, /*hideRankedBadge=*/true);
    avatar.ShowNotificationBadge = Logic::IsAnyAvatarOrFrameNew(player);
    UiView().SetPlayerAvatar(avatar);
}

void SetPlayerNameStateController::ShowFlag(const std::string& code)
{
    currentFlag =
        CountryLocaleUtils::IsCountryCodeValid(code) ? code : CountryLocaleUtils::GetDefaultCountryShortName();
    UiView().SetPlayerFlag(FlagsOf(Context()).GetFlagIconProcessedText(currentFlag));
}

void SetPlayerNameStateController::UpdateTooltipAndButton(const std::string& text)
{
    UiView().SetConfirmButtonStatus(model->GetButtonStatus(text));
    UiView().SetTooltipContent(model->GetTooltipText(text, UiView().InputFieldComponent().CharacterLimit()));
}

void SetPlayerNameStateController::Confirm()
{
    const std::string oldName = model->PlayerName();
    const std::string oldFlag = model->PlayerFlag();
    std::string name = UiView().InputFieldComponent().GetInputFieldText();
    const bool isAccepted = model->SetPlayerName(name); // also trims and shortens `name`
    if (!isAccepted)
        return UpdateTooltipAndButton(name);

    model->SetPlayerFlag(currentFlag);
    OnPlayerNameChange.Raise(oldName, name);
    OnPlayerFlagChange.Raise(oldFlag, currentFlag);
    Context().User.CurrentPlayer()->ScheduleSendingUserData();
    Context().Application.Players.SavePlayerSoon(Context().User.CurrentPlayer());
    PopState();
}

State NewSetPlayerNameState(Context& context) { return std::make_shared<SetPlayerNameStateController>(context); }

}
