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
                 .Subscribe(this, &BattleHubHintsUiView::Fade);
}

void BattleHubHintsUiView::Fade(const Host::Frame& frame)
{
    const double step = frame.duration * temporaryHideSpeed;
    const double newOpacity = IsHiddenTemporarily ? opacity() - step : opacity() + step;
    setOpacity(std::clamp(newOpacity, 0.0, 1.0));
}

}
