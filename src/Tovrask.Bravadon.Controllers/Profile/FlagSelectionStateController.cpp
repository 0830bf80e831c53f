#include "Tovrask.Bravadon.Controllers/Profile/FlagSelectionStateController.h"

#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

FlagSelectionStateController::FlagSelectionStateController(
    FlagSelectionStateArgs stateArgs, Controllers::Context& context)
    : StateController(context, "FlagSelectionState", ScreenType::Opaque), args(std::move(stateArgs))
{
    // New players choose a flag during the tutorial, and must be able to go back.
    IgnoreTutorialBackButtonBehaviour = true;
}

void FlagSelectionStateController::OnCreate()
{
    StateController::OnCreate();
    const Localizer& localizer = Localizer::Instance();
    std::string noFlagKey = args.NoFlagLocalizationKey;
    if (noFlagKey.empty())
        noFlagKey = GetStateAsset<Config::FlagSelectionStateConfig>().noFlagLocalisationKey;
    model.emplace(FlagsOf(Context()), localizer.GetText(noFlagKey), args.PreSelectedCountry);

    Views::FlagSelectionStateUiView& view = UiView();
    if (!args.TitleLocalizationKey.empty())
        view.UpdateTitleText(localizer.GetText(args.TitleLocalizationKey));
    view.FlagScrollerUiView().ReloadData(model->GetAllowedCountriesList(), model->GetSelectedCountryName());
    view.FlagScrollerUiView().ScrollToCountry(model->GetSelectedCountryName(), /*seconds=*/0);

    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnValueChanged(), &FlagSelectionStateController::Search);
    Listen(view.FlagScrollerUiView().OnCountrySelected, &FlagSelectionStateController::Choose);
}

void FlagSelectionStateController::Search(const std::string& text)
{
    UiView().FlagScrollerUiView().ReloadData(
        text.empty() ? model->GetAllowedCountriesList() : model->GetListWithMatchingCountries(text),
        model->GetSelectedCountryName());
}

void FlagSelectionStateController::Choose(const std::string& countryName)
{
    const std::string countryCode = model->TryGetNewShortCode(countryName); // "NF" if the player has chosen no flag
    if (args.OnFlagChanged)
        args.OnFlagChanged(countryCode);
    PopState();
}

State NewFlagSelectionState(Context& context, FlagSelectionStateArgs args)
{
    return std::make_shared<FlagSelectionStateController>(std::move(args), context);
}

}
