#pragma once

#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

// A search bar above a list of results. SearchPanel.qml defines the look.
class SearchPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnSearch() { return inputField->OnApplyInputField; } // raised by the search button and the enter key
    Event<std::string>& OnValueChanged() { return inputField->OnValueChanged; }
    BravadonInputFieldComponent& InputField() const { return *inputField; }
    RowList& Results() const { return *results; }

    void SetCharacterLimit(int limit) { inputField->InitializeInputField({.Limit = limit, .AllowWhiteSpace = true}); }
    // Returns the text without spaces and line breaks at its ends. Copied names often have them.
    std::string GetInputFieldText() const
    {
        return QString::fromStdString(inputField->GetInputFieldText()).trimmed().toStdString();
    }
    void SetSearchButtonStatus(bool isActive) { searchButton->SetEnabled(isActive); }
    void ShowSearching()
    {
        SetNothingFoundActive(false);
        SetSpinnerActive(true);
        SetSearchButtonStatus(false);
    }
    void SetSpinnerActive(bool isActive) { spinner->SetActive(isActive); }
    void SetNothingFoundActive(bool isActive) { nothingFound->SetActive(isActive); }

private:
    VIEW_PART(BravadonInputFieldComponent, inputField)
    VIEW_PART(ButtonComponent, searchButton)
    VIEW_PART(RowList, results)
    HOST_PART(SceneObject, spinner)
    HOST_PART(SceneObject, nothingFound)
};

}
