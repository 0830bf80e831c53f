#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipViewData.h"

namespace Tovrask::Bravadon::Views
{

// A bubble with an arrow. The item itself has no size.
class TooltipUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place one of the kinds of tooltip.")

public:
    using SceneObject::SceneObject;

    virtual void Init(const TooltipViewData& data);

protected:
    static QColor ToTitleColor(const Host::Color& color); // lightens colours that are too dark for a bubble

private:
    void PlaceAtSource(const TooltipSettingsData& settings);
    void KeepOnScreen(Qt::Orientation direction);
    void PlaceOnBoard(const TooltipViewData& data);
    void MoveContentTowards(double targetX);
    double NearestArrowX(double targetX) const;
    void PlaceArrow(QPointF target);

    HOST_PART(ImageComponent, arrow) // points to the left
    HOST_PART(SceneObject, content)
};

class SimpleInfoTooltipUiView : public Tovrask::Bravadon::Views::TooltipUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const TooltipViewData& data) override;

private:
    HOST_PART(TextComponent, descriptionText)
};

class InfoTooltipUiView : public Tovrask::Bravadon::Views::SimpleInfoTooltipUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const TooltipViewData& data) override;

private:
    HOST_PART(TextComponent, title)
};

class PowerMeterTooltipUiView : public Tovrask::Bravadon::Views::InfoTooltipUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const TooltipViewData& data) override;

private:
    HOST_PART(TextComponent, gaugesText)
};

class GameModeTooltipUiView : public Tovrask::Bravadon::Views::TooltipUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const TooltipViewData& data) override;

private:
    HOST_PART(TextComponent, casualTitleText)
    HOST_PART(TextComponent, casualDescriptionText)
    HOST_PART(TextComponent, rankedTitleText)
    HOST_PART(TextComponent, rankedDescriptionText)
};

class BoostTooltipUiView : public Tovrask::Bravadon::Views::TooltipUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int numberOfStars MEMBER numberOfStars NOTIFY starsChanged)
    Q_PROPERTY(int reachedStars MEMBER reachedStars NOTIFY starsChanged)

public:
    void Init(const TooltipViewData& data) override;

Q_SIGNALS:
    void starsChanged();

private:
    HOST_PART(ImageComponent, iconImage)
    HOST_PART(SceneObject, lock)
    HOST_PART(TextComponent, nameText)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(TextComponent, levelText)
    int numberOfStars = 0;
    int reachedStars = 0;
};

}
