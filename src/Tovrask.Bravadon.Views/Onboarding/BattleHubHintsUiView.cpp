#include "Tovrask.Bravadon.Views/Onboarding/BattleHubHintsUiView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void BattleHubHintsUiView::DisplayHint(const std::string& text)
{
    hintLabel->SetText(text);
    fadeInDirector->PlayFromStart();
}

void BattleHubHintsUiView::OnEnabled()
{
    frames = Host::Platform::Current()
                 .frames.During(Host::FrameStage::Updaters)
                 .Subscribe(
                     [this](const Host::Frame& frame)
                     {
                         const double step = frame.duration * (IsHiddenTemporarily ? -1 : 1) * temporaryHideSpeed;
                         setOpacity(std::clamp(opacity() + step, 0.0, 1.0));
                     });
}

}
