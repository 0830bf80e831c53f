#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardIconViewData.h"

namespace Tovrask::Bravadon::Views
{

// A currency, a chest or a character's cards, with the amount.
class RewardIconUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor cardColor MEMBER cardColor NOTIFY cardColorChanged)

public:
    void Init(const Data::RewardIconViewData& reward, bool isClaimed = false);

Q_SIGNALS:
    void cardColorChanged();

private:
    HOST_PART(ImageComponent, image)
    HOST_PART(SceneObject, card)
    HOST_PART(SceneObject, cardBack)
    HOST_PART(TextComponent, amountText)
    QColor cardColor = Qt::gray;
};

}
