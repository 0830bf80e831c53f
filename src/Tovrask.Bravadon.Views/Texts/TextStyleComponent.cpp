#include "Tovrask.Bravadon.Views/Texts/TextStyleComponent.h"

namespace Tovrask::Bravadon::Views
{

void TextStyleComponent::SetBaseStyleObject(TextBaseStyleComponent* newBaseStyle)
{
    baseStyleObject = newBaseStyle;
    if (HasBegun()) // Before the component has begun, the template has not set all properties.
        UpdateStyle();
}

void TextStyleComponent::UpdateStyle()
{
    auto* const myText = qobject_cast<Host::TextComponent*>(parentItem());
    const Host::TextComponent* const style = baseStyleObject ? baseStyleObject->Style() : nullptr;
    if (!myText || !style)
        return;

    const auto oldFont = myText->property("font").value<QFont>();
    const auto styleFont = style->property("font").value<QFont>();
    myText->setProperty("font", ApplyStyle(oldFont, styleFont));

    const auto copyFromStyle = [&](const char* property) { myText->setProperty(property, style->property(property)); };
    if (useFontSpacing)
        copyFromStyle("lineSpacing");
    if (useFontColor)
    {
        copyFromStyle("color");
        copyFromStyle("colorEnd");
    }
    if (useFontAlignment)
        myText->SetAlignment(style->Alignment());
}

// The font keeps its own size.
QFont TextStyleComponent::ApplyStyle(QFont font, const QFont& styleFont) const
{
    font.setFamilies(styleFont.families());
    if (useFontStyle)
    {
        font.setWeight(styleFont.weight());
        font.setStyle(styleFont.style());
        font.setCapitalization(styleFont.capitalization());
    }
    if (useFontSpacing)
    {
        font.setLetterSpacing(styleFont.letterSpacingType(), styleFont.letterSpacing());
        font.setWordSpacing(styleFont.wordSpacing());
    }
    return font;
}

}
