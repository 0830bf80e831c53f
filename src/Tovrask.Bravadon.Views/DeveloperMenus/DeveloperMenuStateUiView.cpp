#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperMenuStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

void DeveloperMenuStateUiView::OnCreated()
{
    constexpr int TapsToUnlock = 5;

    BaseStateUiView::OnCreated();
    SetMenuMode(MenuStateUiViewMode::Simple);
    developerButton->OnClicked.Add([this] { SetMenuMode(MenuStateUiViewMode::Detailed); });
    unlockDevMode->OnClicked.Add(
        [this]
        {
            if (++devModeButtonCounter >= TapsToUnlock)
                OnUnlockDevModeClicked.Raise();
        });
}

void DeveloperMenuStateUiView::SetMenuMode(MenuStateUiViewMode mode)
{
    detailedMenu->SetActive(mode == MenuStateUiViewMode::Detailed);
    simpleMenu->SetActive(mode == MenuStateUiViewMode::Simple);
}

void DeveloperMenuStateUiView::AddDebugOption(const std::string& name, std::function<void()> onClick)
{
    auto& button = Host::LoadView<ButtonComponent>(*quickActionPrefab, *centerPanel);
    button.SetText(name);
    button.OnClicked.Add(std::move(onClick));
}

}
