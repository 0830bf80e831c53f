#pragma once

#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::Bravadon::Views
{

// Offers the look of a text to other texts:
//   Label { active: false; color: Theme.gold; TextBaseStyleComponent { id: chosen } }
class TextBaseStyleComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* style READ Style WRITE SetStyle) // by default, the parent text

public:
    using SceneObject::SceneObject;

    Host::TextComponent* Style() const
    {
        return style ? style.data() : qobject_cast<Host::TextComponent*>(parentItem());
    }
    void SetStyle(Host::TextComponent* changed) { style = changed; }

private:
    QPointer<Host::TextComponent> style;
};

// Gives its parent text the look of a style. The text keeps its own size and outline.
class TextStyleComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        Tovrask::Bravadon::Views::TextBaseStyleComponent* baseStyleObject READ BaseStyleObject WRITE SetBaseStyleObject)
    Q_PROPERTY(bool useFontStyle MEMBER useFontStyle)
    Q_PROPERTY(bool useFontColor MEMBER useFontColor)
    Q_PROPERTY(bool useFontAlignment MEMBER useFontAlignment)
    Q_PROPERTY(bool useFontSpacing MEMBER useFontSpacing)

public:
    using SceneObject::SceneObject;

    TextBaseStyleComponent* BaseStyleObject() const { return baseStyleObject; }
    void SetBaseStyleObject(TextBaseStyleComponent* newBaseStyle);
    void UpdateStyle();

protected:
    void OnEnabled() override { UpdateStyle(); }

private:
    QFont ApplyStyle(QFont font, const QFont& styleFont) const;

    QPointer<TextBaseStyleComponent> baseStyleObject;
    bool useFontStyle = true;
    bool useFontColor = true;
    bool useFontAlignment = true;
    bool useFontSpacing = true;
};

}
