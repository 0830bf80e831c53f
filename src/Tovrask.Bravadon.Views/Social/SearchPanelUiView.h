#pragma once

#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

// A search bar above the list of what it has found. SearchPanel.qml gives it its look.
class SearchPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnSearch() { return inputField->OnApplyInputField; } // by the button or the enter key
    Event<std::string>& OnValueChanged() { return inputField->OnValueChanged; }
    BravadonInputFieldComponent& InputField() const { return *inputField; }
    RowList& Results() const { return *results; }

    void SetCharacterLimit(int limit) { inputField->InitializeInputField({.Limit = limit, .AllowWhiteSpace = true}); }
    // Without the space or line break that comes along when a name is copied.
    std::string GetInputFieldText() const
    {
        return QString::fromStdString(inputField->GetInputFieldText()).trimmed().toStdString();
    }
    void SetSearchButtonStatus(bool isActive) { searchButton->SetEnabled(isActive); }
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
