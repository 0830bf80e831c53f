#include "Tovrask.Bravadon.Views/Settings/RedeemCodeStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void RedeemCodeStateUiView::SetTooltipText(const std::string& text)
{
    tooltipErrorText->SetText(text);
    if (!text.empty())
        errorDirector->PlayFromStart();
}

void RedeemCodeStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    const auto claim = [this] { OnClaimButtonClicked.Raise(inputField->GetInputFieldText()); };
    claimButton->OnClicked.Add(claim);
    inputField->OnApplyInputField.Add(claim); // The enter key does not raise this event if the field is empty.
    claimButton->OnDisabledClicked.Add([this] { OnInactiveClaimButtonClicked.Raise(inputField->GetInputFieldText()); });
    claimButton->SetEnabled(false);
    inputField->OnValueChanged.Add([this](const std::string& code) { claimButton->SetEnabled(!code.empty()); });
}

}
