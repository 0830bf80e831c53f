#pragma once

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

struct BravadonInputFieldComponentArgs
{
    int Limit = 15; // in UTF-16 units; for a text with East Asian letters, the limit is half as high
    bool AllowPunctuation = false;
    bool AllowWhiteSpace = false;
    bool AllowWhiteSpacePrefix = false;
    bool AllowMultipleWhiteSpaces = false;
};

// The field for every text that the player types. It accepts letters and digits of the scripts that the game can show,
// and more characters if its arguments allow them. Controls/InputField.qml defines its look.
class BravadonInputFieldComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<> OnApplyInputField; // raised by the enter key or the search button
    Event<std::string> OnValueChanged;
    Event<> OnSelected;
    Event<> OnDeselected;

    void InitializeInputField(const BravadonInputFieldComponentArgs& viewArgs);
    std::string GetInputFieldText() const { return shownText.toStdString(); }
    void SetText(const std::string& newText); // does not check the text
    void ClearInputField();                   // Raises OnValueChanged only if an input method is composing a text.
    void SelectInputField() { inputField->forceActiveFocus(); }
    int CharacterLimit() const { return LimitFor(shownText); }

protected:
    void OnCreated() override;
    void OnDisabled() override { inputField->setFocus(false); } // hides the keyboard

private Q_SLOTS:
    void HandleEditedText();
    void HandleComposedText();
    void Submit();

private:
    int LimitFor(const QString& content) const;
    // The end of the content decides whether a space is allowed, even if the caret is elsewhere.
    bool IsCharacterAllowed(QChar character, const QString& content) const;
    qsizetype InsertAllowed(QStringView typed, QString& content, qsizetype caret) const;
    void Show(const QString& newText, qsizetype caret);
    void SetShownText(const QString& newText);

    PART(QQuickItem, inputField) // a TextInput
    HOST_PART(PointerArea, touchArea)
    OPTIONAL_HOST_PART(TextComponent, characterCounter)
    OPTIONAL_VIEW_PART(ButtonComponent, searchButton)

    BravadonInputFieldComponentArgs args{.AllowWhiteSpacePrefix = true, .AllowMultipleWhiteSpaces = true};
    QString text;      // the text that was last accepted
    QString shownText; // `text` and the characters that an input method is still composing
};

}
