#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardCardBase.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Data
{

struct CharacterRewardData;

}

namespace Tovrask::Bravadon::Views
{

// Cards of a champion, and how far they lead to its next level; or stamina for it.
class ChampionRewardUiView : public Tovrask::Bravadon::Views::RewardCardBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionCardInstanceUiView* championCardInstanceUiView MEMBER
            championCardInstanceUiView REQUIRED)
    Q_PROPERTY(Host::TextComponent* cardNameText MEMBER cardNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* cardsReceivedText MEMBER cardsReceivedText REQUIRED)
    Q_PROPERTY(Host::SceneObject* progressBar MEMBER progressBar REQUIRED)
    Q_PROPERTY(Host::TextComponent* progressBarText MEMBER progressBarText REQUIRED)
    Q_PROPERTY(Host::ImageComponent* currentProgressBar MEMBER currentProgressBar REQUIRED)
    Q_PROPERTY(Host::ImageComponent* newProgressBar MEMBER newProgressBar REQUIRED)
    Q_PROPERTY(Host::Director* progressBarFillTimeline MEMBER progressBarFillTimeline REQUIRED)
    Q_PROPERTY(Host::SceneObject* currencyReward MEMBER currencyReward REQUIRED) // in place of cards,
    Q_PROPERTY(Host::SceneObject* staminaReward MEMBER staminaReward REQUIRED)   // like this one,
    Q_PROPERTY(Host::TextComponent* currencyText MEMBER currencyText REQUIRED)   // and the amount of both

public:
    using RewardCardBase::RewardCardBase;

    void Init(const Data::IRewardViewData& reward) override;

protected:
    void OnCreated() override;

private:
    void SetCharacterRewardData(const Data::CharacterRewardData& cards);
    void SetProgressBar(const Data::CharacterRewardData& cards);

    ChampionCardInstanceUiView* championCardInstanceUiView = nullptr;
    Host::TextComponent* cardNameText = nullptr;
    Host::TextComponent* cardsReceivedText = nullptr;
    Host::SceneObject* progressBar = nullptr;
    Host::TextComponent* progressBarText = nullptr;
    Host::ImageComponent* currentProgressBar = nullptr;
    Host::ImageComponent* newProgressBar = nullptr;
    Host::Director* progressBarFillTimeline = nullptr;
    Host::SceneObject* currencyReward = nullptr;
    Host::SceneObject* staminaReward = nullptr;
    Host::TextComponent* currencyText = nullptr;

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> currentFill;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> newFill;
};

}
