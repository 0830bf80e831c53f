#include "Tovrask.Bravadon.Views/Texts/TextStyleComponent.h"

namespace Tovrask::Bravadon::Views
{

void TextStyleComponent::SetBaseStyleObject(TextBaseStyleComponent* changed)
{
    baseStyleObject = changed;
    if (HasBegun()) // Before the component has begun, the template has not set all properties.
        UpdateStyle();
}

void TextStyleComponent::UpdateStyle()
{
    auto* const myText = qobject_cast<Host::TextComponent*>(parentItem());
    const Host::TextComponent* const style = baseStyleObject ? baseStyleObject->Style() : nullptr;
    if (!myText || !style)
        return;

    const auto copy = [&](const char* property) { myText->setProperty(property, style->property(property)); };
    const auto model = style->property("font").value<QFont>();
    auto font = myText->property("font").value<QFont>();
    font.setFamilies(model.families());
    if (useFontStyle)
    {
        font.setWeight(model.weight());
        font.setStyle(model.style());
        font.setCapitalization(model.capitalization());
    }
    if (useFontSpacing)
    {
        font.setLetterSpacing(model.letterSpacingType(), model.letterSpacing());
        font.setWordSpacing(model.wordSpacing());
        copy("lineSpacing");
    }
    myText->setProperty("font", font);
    if (useFontColor)
    {
        copy("color");
        copy("colorEnd");
    }
    if (useFontAlignment)
        myText->SetAlignment(style->Alignment());
}

}
