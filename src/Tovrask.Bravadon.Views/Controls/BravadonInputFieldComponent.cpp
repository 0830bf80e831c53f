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

}

void BravadonInputFieldComponent::InitializeInputField(const BravadonInputFieldComponentArgs& viewArgs)
{
    args = viewArgs;
    Show(text, text.size());
}

void BravadonInputFieldComponent::SetText(const std::string& changed)
{
    const QString content = QString::fromStdString(changed);
    Show(content, content.size());
    OnValueChanged.Raise(changed);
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
    Show({}, 0);
}

void BravadonInputFieldComponent::OnCreated()
{
    // TextInput has no public C++ class, so its signals are connected by name.
    connect(inputField, SIGNAL(textEdited()), this, SLOT(HandleEditedText()));
    connect(inputField, SIGNAL(preeditTextChanged()), this, SLOT(HandleComposedText()));
    connect(inputField, SIGNAL(accepted()), this, SLOT(Submit()));
    connect(inputField, &QQuickItem::activeFocusChanged, this,
        [this](bool hasFocus) { Guard([&] { (hasFocus ? OnSelected : OnDeselected).Raise(); }); });
    touchArea->OnClicked.Add([this] { SelectInputField(); });
    if (searchButton)
        searchButton->OnClicked.Add([this] { OnApplyInputField.Raise(); });
}

// Finds the text that was just typed or pasted (it ends at the caret), and keeps only the characters that are allowed.
void BravadonInputFieldComponent::HandleEditedText()
{
    const QString edited = inputField->property("text").toString();
    const qsizetype end = inputField->property("cursorPosition").toInt();
    // The text behind the caret has not changed. The common start of both texts cannot reach into this part.
    const qsizetype behindCaret = edited.size() - end;
    const qsizetype longestStart = std::min(end, text.size() - behindCaret);
    qsizetype start = 0;
    while (start < longestStart && edited[start] == text[start])
        start++;

    QString accepted = edited.first(start) + edited.sliced(end);
    const qsizetype caret = Insert(QStringView(edited).sliced(start, end - start), accepted, start);

    const bool hasChanged = accepted != shownText;
    Show(accepted, caret);
    // A line break alone is reported as an empty text, so that it cannot be sent.
    if (hasChanged)
        Guard([this] { OnValueChanged.Raise(text == u'\n' ? "" : GetInputFieldText()); });
}

// An input method composes Chinese, Japanese and Korean texts. Such a text is reported before the player confirms it,
// although it is not part of the field's text yet.
void BravadonInputFieldComponent::HandleComposedText()
{
    QString composed = text;
    Insert(inputField->property("preeditText").toString(), composed, inputField->property("cursorPosition").toInt());
    if (composed == shownText)
        return;

    SetShownText(composed);
    Guard([this] { OnValueChanged.Raise(GetInputFieldText()); });
}

void BravadonInputFieldComponent::Submit()
{
    if (text.trimmed().isEmpty())
        return ClearInputField();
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

// The end of the content decides whether a space is allowed, even if the caret is elsewhere.
qsizetype BravadonInputFieldComponent::Insert(QStringView typed, QString& content, qsizetype caret) const
{
    for (const QChar character : typed)
    {
        if (content.size() < LimitFor(content) && IsCharacterAllowed(character, content))
            content.insert(caret++, character);
    }
    return caret;
}

void BravadonInputFieldComponent::Show(const QString& changed, qsizetype caret)
{
    text = changed;
    inputField->setProperty("text", text);
    // Setting the cursor position interrupts an input method, so it is only set if it changes.
    if (inputField->property("cursorPosition").toInt() != caret)
        inputField->setProperty("cursorPosition", static_cast<int>(caret));
    SetShownText(text);
}

void BravadonInputFieldComponent::SetShownText(const QString& changed)
{
    shownText = changed;
    if (characterCounter)
        characterCounter->SetText(Format("{0}/{1}", shownText.size(), CharacterLimit()));
}

}
