#pragma once

#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Profile/CountryScrollerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class FlagSelectionStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<std::string>& OnValueChanged() { return flagSearchInputField->OnValueChanged; } // the search text

    CountryScrollerUiView& FlagScrollerUiView() const { return *flagScrollerUiView; }
    void UpdateTitleText(const std::string& text) { titleText->SetText(text); }

protected:
    void OnCreated() override
    {
        BaseStateUiView::OnCreated();
        flagSearchInputField->InitializeInputField({.Limit = 15, .AllowPunctuation = true, .AllowWhiteSpace = true});
    }

private:
    VIEW_PART(CountryScrollerUiView, flagScrollerUiView)
    VIEW_PART(BravadonInputFieldComponent, flagSearchInputField)
    HOST_PART(TextComponent, titleText)
};

}
