#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipViewData.h"

namespace Tovrask::Bravadon::Views
{

// A bubble with an arrow. It has no size; its place is where the arrow points.
class TooltipUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place one of the kinds of tooltip.")
    Q_PROPERTY(Host::ImageComponent* arrow MEMBER arrow REQUIRED) // points to the left
    Q_PROPERTY(Host::SceneObject* content MEMBER content REQUIRED)

public:
    using SceneObject::SceneObject;

    virtual void Init(const TooltipViewData& data);

private:
    void PlaceAtSource(const TooltipSettingsData& settings);
    void PlaceOnBoard(const TooltipViewData& data);

    Host::ImageComponent* arrow = nullptr;
    Host::SceneObject* content = nullptr;
};

class SimpleInfoTooltipUiView : public Tovrask::Bravadon::Views::TooltipUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* descriptionText MEMBER descriptionText REQUIRED)

public:
    void Init(const TooltipViewData& data) override;

private:
    Host::TextComponent* descriptionText = nullptr;
};

class BoostTooltipUiView : public Tovrask::Bravadon::Views::TooltipUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* iconImage MEMBER iconImage REQUIRED)
    Q_PROPERTY(Host::TextComponent* nameText MEMBER nameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* descriptionText MEMBER descriptionText REQUIRED)
    Q_PROPERTY(Host::TextComponent* levelText MEMBER levelText REQUIRED)
    Q_PROPERTY(int numberOfStars MEMBER numberOfStars NOTIFY numberOfStarsChanged)

public:
    void Init(const TooltipViewData& data) override;

Q_SIGNALS:
    void numberOfStarsChanged();

private:
    Host::ImageComponent* iconImage = nullptr;
    Host::TextComponent* nameText = nullptr;
    Host::TextComponent* descriptionText = nullptr;
    Host::TextComponent* levelText = nullptr;
    int numberOfStars = 0;
};

}
