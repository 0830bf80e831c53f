#include "Tovrask.Bravadon.Views/Battles/SpeedupButtonUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

void SpeedupButtonUiView::SetState(Data::SpeedupButtonState state)
{
    using enum Data::SpeedupButtonState;
    constexpr double Width = 100;
    constexpr double ActivatedWidth = 130;

    currentState = state;
    lockedState->SetActive(state == Locked);
    availableState->SetActive(state == Available);
    activatedState->SetActive(state == Enabled);
    button->setWidth(state == Enabled ? ActivatedWidth : Width);
}

void SpeedupButtonUiView::OnCreated()
{
    SceneObject::OnCreated();
    button->SetText(FormatAll(Culture::Current(), "x{0}", {factor}));
}

void SpeedupButtonUiView::OnEnabled()
{
    click = button->OnClicked.Subscribe([this] { OnClick.Raise(this); });
}

}
