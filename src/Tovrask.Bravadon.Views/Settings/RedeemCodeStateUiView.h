#pragma once

#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class RedeemCodeStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<std::string> OnClaimButtonClicked; // with the code, which is never empty
    Event<std::string> OnInactiveClaimButtonClicked;

    void InitializeInputField(int characterLimit) { inputField->InitializeInputField({.Limit = characterLimit}); }
    void SelectInputField() { inputField->SelectInputField(); }
    void SetTooltipText(const std::string& text);

protected:
    void OnCreated() override;

private:
    VIEW_PART(ButtonComponent, claimButton)
    VIEW_PART(BravadonInputFieldComponent, inputField)
    HOST_PART(TextComponent, tooltipErrorText)
    HOST_PART(Director, errorDirector)
};

}
