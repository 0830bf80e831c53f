#pragma once

#include "Tovrask.Bravadon.Data/GuildFortress/GuildFortressViewData.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A fortress that scouts have found.
class GuildScoutRevealedCardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetUp(const Data::GuildScoutRevealedCardViewData& data);

private:
    HOST_PART(SceneObject, nemesisIcon)
    HOST_PART(TextComponent, guildLevel)
    HOST_PART(TextComponent, guildWinPercentage)
    HOST_PART(TextComponent, guildName)
    HOST_PART(TextComponent, guildPoints)
    VIEW_PART(GuildCrestUiView, guildCrest)
};

// A place for a defence in another guild's fortress. RaidPlace.qml defines its look. No screen uses this class.
class GuildFortressRaidFormationCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isDisabled MEMBER isDisabled NOTIFY dataChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnAttackFormationCellClicked() { return button->OnClicked; }

    void SetData(const Data::GuildFortressOpponentCellViewData& data);

Q_SIGNALS:
    void dataChanged();

private:
    VIEW_PART(ButtonComponent, button)
    VIEW_PART(HeroUiView, heroUiView)
    bool isDisabled = false;
};

class GuildRaidStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QQmlListProperty<Tovrask::Bravadon::Views::GuildScoutRevealedCardUiView> revealedCards READ RevealedCards)

public:
    Event<> OnShuffleAnimationStopped;
    Event<>& OnScoutButtonClicked() { return scoutButton->OnClicked; }

    CountdownTimerUiView& RaidStarCountdown() const { return *raidStarCountdown; }
    CountdownTimerUiView& RaidEndCountdown() const { return *raidEndCountdown; }

    void SetUp(bool raidsActive);
    // Needs data for exactly as many cards as the screen has.
    void UpdateRaidCardsView(const std::vector<Data::GuildScoutRevealedCardViewData>& cards);
    void EnableScoutButton(bool isActive);
    void PlayShuffleAnimation() { shuffleAnimation->PlayFromStart(); }
    void PlayReshuffleAnimation() { reshuffleAnimation->PlayFromStart(); } // then also plays the shuffle animation

protected:
    void OnCreated() override;

private:
    QQmlListProperty<GuildScoutRevealedCardUiView> RevealedCards() { return {this, &revealedCards}; }

    HOST_PART(SceneObject, raidOnText)
    HOST_PART(SceneObject, raidOffText)
    VIEW_PART(CountdownTimerUiView, raidStarCountdown)
    VIEW_PART(CountdownTimerUiView, raidEndCountdown)
    VIEW_PART(ButtonComponent, scoutButton)
    VIEW_PART(ButtonComponent, disabledScoutButton)
    HOST_PART(Director, shuffleAnimation)
    HOST_PART(Director, reshuffleAnimation)
    QList<GuildScoutRevealedCardUiView*> revealedCards;
};

}
