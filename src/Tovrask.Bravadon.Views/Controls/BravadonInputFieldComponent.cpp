#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"

#include <QtGui/QGuiApplication>
#include <QtGui/QInputMethod>

namespace Tovrask::Bravadon::Views
{

namespace
{

struct Block
{
    char16_t first;
    char16_t last;
};

constexpr Block AllowedBlocks[] = {
    {0x0000, 0x024F}, // Latin
    {0x0400, 0x04FF}, // Cyrillic
};

constexpr Block EastAsianBlocks[] = {
    {0x3040, 0x30FF}, // Hiragana, Katakana
    {0x4E00, 0x9FFF}, // Han
    {0x1100, 0x11FF}, // the letters of Hangul
    {0x3130, 0x318F}, // Hangul letters that stand alone
    {0xAC00, 0xD7AF}, // the syllables of Hangul
};

bool IsIn(std::span<const Block> blocks, QChar character)
{
    return std::ranges::any_of(
        blocks, [code = character.unicode()](Block block) { return code >= block.first && code <= block.last; });
}

bool IsEastAsian(QChar character) { return IsIn(EastAsianBlocks, character); }

// Returns the start of the text that was just typed or pasted. This text ends at the caret.
qsizetype FindStartOfTypedText(const QString& before, const QString& edited, qsizetype caret)
{
    // The text after the caret has not changed, so only the text before the caret is compared.
    const qsizetype behindCaret = edited.size() - caret;
    const qsizetype longestStart = std::min(caret, before.size() - behindCaret);
    qsizetype start = 0;
    while (start < longestStart && edited[start] == before[start])
        start++;
    return start;
}

}

void BravadonInputFieldComponent::InitializeInputField(const BravadonInputFieldComponentArgs& viewArgs)
{
    args = viewArgs;
    Show(text, /*caret=*/text.size());
}

void BravadonInputFieldComponent::SetText(const std::string& newText)
{
    const QString content = QString::fromStdString(newText);
    Show(content, /*caret=*/content.size());
    OnValueChanged.Raise(newText);
}

void BravadonInputFieldComponent::ClearInputField()
{
    const bool isComposing = shownText != text;
    if (isComposing)
    {
        // The reset clears the input method, and the empty event clears the composed text in the field.
        QGuiApplication::inputMethod()->reset();
        QInputMethodEvent nothing;
        QCoreApplication::sendEvent(inputField, &nothing);
    }
    Show(/*newText=*/{}, /*caret=*/0);
}

void BravadonInputFieldComponent::OnCreated()
{
    // TextInput has no public C++ class, so its signals are connected by name.
    connect(inputField, SIGNAL(textEdited()), this, SLOT(HandleEditedText()));
    connect(inputField, SIGNAL(preeditTextChanged()), this, SLOT(HandleComposedText()));
    connect(inputField, SIGNAL(accepted()), this, SLOT(Submit()));
    connect(inputField, &QQuickItem::activeFocusChanged, this,
        [this](bool hasFocus)
        {
            const Event<>& focusEvent = hasFocus ? OnSelected : OnDeselected;
            Guard([&] { focusEvent.Raise(); });
        });
    touchArea->OnClicked.Add([this] { SelectInputField(); });
    if (searchButton)
        searchButton->OnClicked.Add([this] { OnApplyInputField.Raise(); });
}

// Removes the characters that are not allowed from the text that was just typed or pasted.
void BravadonInputFieldComponent::HandleEditedText()
{
    const QString edited = inputField->property("text").toString();
    const qsizetype typedEnd = inputField->property("cursorPosition").toInt();
    const qsizetype typedStart = FindStartOfTypedText(text, edited, /*caret=*/typedEnd);
    const QStringView typed = QStringView(edited).sliced(typedStart, typedEnd - typedStart);

    QString accepted = edited.first(typedStart) + edited.sliced(typedEnd);
    const qsizetype caret = InsertAllowed(typed, accepted, typedStart);
    const bool hasChanged = accepted != shownText;
    Show(accepted, caret);
    if (!hasChanged)
        return;

    // A line break alone is reported as an empty text, so that it cannot be sent.
    const std::string reported = text == u'\n' ? "" : GetInputFieldText();
    Guard([&] { OnValueChanged.Raise(reported); });
}

// An input method composes Chinese, Japanese and Korean texts. Such a text is reported before the player confirms it,
// although it is not part of the field's text yet.
void BravadonInputFieldComponent::HandleComposedText()
{
    QString composed = text;
    const int caret = inputField->property("cursorPosition").toInt();
    InsertAllowed(inputField->property("preeditText").toString(), composed, caret);
    if (composed == shownText)
        return;

    SetShownText(composed);
    Guard([this] { OnValueChanged.Raise(GetInputFieldText()); });
}

void BravadonInputFieldComponent::Submit()
{
    if (text.trimmed().isEmpty())
        return ClearInputField(); // Players cannot send a blank text.

    Guard([this] { OnApplyInputField.Raise(); });
}

int BravadonInputFieldComponent::LimitFor(const QString& content) const
{
    return std::ranges::any_of(content, IsEastAsian) ? args.Limit / 2 : args.Limit;
}

bool BravadonInputFieldComponent::IsCharacterAllowed(QChar character, const QString& content) const
{
    if (character.isPunct())
        return args.AllowPunctuation;
    if (character.isSpace())
    {
        if (content.isEmpty())
            return args.AllowWhiteSpacePrefix;
        return content.back().isSpace() ? args.AllowMultipleWhiteSpaces : args.AllowWhiteSpace;
    }
    return (IsIn(AllowedBlocks, character) || IsEastAsian(character)) && (character.isLetter() || character.isDigit());
}

// Inserts the allowed characters at the caret, and returns the new position of the caret.
qsizetype BravadonInputFieldComponent::InsertAllowed(QStringView typed, QString& content, qsizetype caret) const
{
    for (const QChar character : typed)
    {
        if (content.size() < LimitFor(content) && IsCharacterAllowed(character, content))
            content.insert(caret++, character);
    }
    return caret;
}

void BravadonInputFieldComponent::Show(const QString& newText, qsizetype caret)
{
    text = newText;
    inputField->setProperty("text", text);
    // Setting the cursor position interrupts an input method, so it is only set if it changes.
    if (inputField->property("cursorPosition").toInt() != caret)
        inputField->setProperty("cursorPosition", static_cast<int>(caret));
    SetShownText(text);
}

void BravadonInputFieldComponent::SetShownText(const QString& newText)
{
    shownText = newText;
    if (characterCounter)
        characterCounter->SetText(Format("{0}/{1}", shownText.size(), CharacterLimit()));
}

}
