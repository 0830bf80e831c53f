#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardCardBase.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Data
{
struct CharacterRewardData;
}

namespace Tovrask::Bravadon::Views
{

// The progress of a champion's or hero's cards to the next level.
class CardProgressUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetProgressBar(const Data::CharacterRewardData& cards); // The bar stays empty until its timeline plays.

protected:
    void OnCreated() override;

private:
    HOST_PART(TextComponent, progressBarText)
    HOST_PART(SceneObject, progressBarMaxText)
    HOST_PART(ImageComponent, currentProgressBar)
    HOST_PART(ImageComponent, newProgressBar)
    HOST_PART(SceneObject, upgradeArrow)
    HOST_PART(Director, progressBarFillTimeline)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> currentFill;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> newFill;
};

// Cards of a champion or a hero.
class CharacterRewardUiView : public Tovrask::Bravadon::Views::RewardCardBase
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const Data::IRewardViewData& reward) override;

protected:
    void OnCreated() override;

private:
    HOST_PART(ImageComponent, portrait)
    HOST_PART(ImageComponent, classIcon)
    HOST_PART(ImageComponent, originIcon)
    HOST_PART(ImageComponent, levelBadge)
    HOST_PART(TextComponent, levelText)
    HOST_PART(SceneObject, newCardMarker)
    HOST_PART(SceneObject, heroMarker)
    HOST_PART(TextComponent, cardNameText)
    HOST_PART(TextComponent, cardsReceivedText)
    VIEW_PART(CardProgressUiView, progressBar)
};

class CurrencyRewardUiView : public Tovrask::Bravadon::Views::RewardCardBase
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const Data::IRewardViewData& reward) override;

private:
    HOST_PART(ImageComponent, currencyImage)
    HOST_PART(TextComponent, nameText)
    HOST_PART(TextComponent, amountText)
};

}
