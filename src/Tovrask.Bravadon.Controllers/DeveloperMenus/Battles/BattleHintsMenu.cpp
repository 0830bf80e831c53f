#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/BattleHubHintsController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

// Adds a button to the board that shows one hint after the other, or removes this button.
class BattleHintsMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return {Button("ToggleBattleHintsButton", [this] { ToggleButton(); })};
    }

private:
    void ToggleButton()
    {
        if (button)
            return button->Destroy(); // This also makes the pointer null.

        constexpr QPointF Place(8, 520); // below the DBG button and the info button
        buttonTemplate = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::ViewTemplate>(
            AssetReference("views/DeveloperMenus/DebugButton"));
        button = As<Views::ButtonComponent>(&buttonTemplate->Create(&StateController().UiView()));
        button->setPosition(Place);
        button->SetText("HINT");
        click = button->OnClicked.Subscribe([this] { ShowNextHint(); });
    }

    void ShowNextHint()
    {
        const auto& keys = Logic::BattleHubHintsModel::HintLocalizations;
        StateController().BattleHubHints().ForceDisplayHint(Localizer::Instance().GetText(keys[currentIndex]));
        currentIndex = (currentIndex + 1) % keys.size();
    }

    size_t currentIndex = 0;
    std::shared_ptr<const AssetBundles::ViewTemplate> buttonTemplate;
    Host::ScenePointer<Views::ButtonComponent> button;
    Subscription click;
};

DEVELOPER_MENU(BattleHintsMenu)

}
