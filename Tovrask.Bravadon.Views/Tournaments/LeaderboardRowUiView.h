#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Tournaments/LeaderboardViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// A place of the leaderboard, with the card of whoever holds it. After a round the card moves on to another place.
class LeaderboardRowUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* rowNumberText MEMBER rowNumberText REQUIRED)
    Q_PROPERTY(Host::SceneObject* fightPanel MEMBER fightPanel REQUIRED)
    Q_PROPERTY(Host::SceneObject* playerCard MEMBER playerCard REQUIRED)
    Q_PROPERTY(Host::SceneObject* playerSelectedRow MEMBER playerSelectedRow REQUIRED)
    Q_PROPERTY(Host::SceneObject* opponentSelectedRow MEMBER opponentSelectedRow REQUIRED)
    Q_PROPERTY(Host::SceneObject* playerPanel MEMBER playerPanel REQUIRED) // what is unknown of a hidden player
    Q_PROPERTY(Host::SceneObject* hiddenPanel MEMBER hiddenPanel REQUIRED)
    Q_PROPERTY(Host::SceneObject* eliminatedPanel MEMBER eliminatedPanel REQUIRED)
    Q_PROPERTY(Host::SceneObject* battlePanel MEMBER battlePanel REQUIRED) // the health
    Q_PROPERTY(Host::SceneObject* winPanel MEMBER winPanel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* battleDetailsButton MEMBER battleDetailsButton REQUIRED)
    Q_PROPERTY(Host::SceneObject* victoryShield MEMBER victoryShield REQUIRED)
    Q_PROPERTY(Host::SceneObject* drawShield MEMBER drawShield REQUIRED)
    Q_PROPERTY(Host::SceneObject* defeatShield MEMBER defeatShield REQUIRED)
    Q_PROPERTY(Host::ImageComponent* heroImage MEMBER heroImage REQUIRED)
    Q_PROPERTY(Host::SceneObject* levelBadge MEMBER levelBadge REQUIRED)
    Q_PROPERTY(Host::ImageComponent* levelBadgeImage MEMBER levelBadgeImage REQUIRED)
    Q_PROPERTY(Host::TextComponent* levelText MEMBER levelText REQUIRED)
    Q_PROPERTY(Host::TextComponent* playerNameText MEMBER playerNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* playerHealthText MEMBER playerHealthText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SkewedRectangleComponent* playerHealthBar MEMBER playerHealthBar REQUIRED)
    Q_PROPERTY(Host::Director* moveInDirector MEMBER moveInDirector REQUIRED)
    Q_PROPERTY(Host::Director* searchingDirector MEMBER searchingDirector REQUIRED)
    Q_PROPERTY(Host::Director* roundResultDirector MEMBER roundResultDirector REQUIRED)
    Q_PROPERTY(Host::Director* fightDirector MEMBER fightDirector REQUIRED)

public:
    using SceneObject::SceneObject;

    // The card ends this far below its first place.
    void Initialize(const Data::LeaderboardPlayerViewData& player, double wayToNewPosition);
    // Whoever ends here is the next one to fight.
    void SetIsCurrentOpponent(bool isCurrentOpponent) { fightPanel->SetActive(isCurrentOpponent); }

    Event<>& OnDamageDetailsClicked() { return battleDetailsButton->OnClicked; }

    bool IsCurrentOpponent() const { return fightPanel->IsActive(); }
    bool WillBeUnhidden() const { return hiddenPanel->IsActive() && playerPanel->IsActive(); }
    std::string PlayerName() const { return playerNameText->Text(); }
    const Host::SceneObject& PlayerCard() const { return *playerCard; }

    Host::Director& MoveInDirector() const { return *moveInDirector; }
    Host::Director& SearchingDirector() const { return *searchingDirector; } // reveals a hidden player
    Host::Director& RoundResultDirector() const { return *roundResultDirector; }
    Host::Director& FightDirector() const { return *fightDirector; } // marks the next opponent's place

protected:
    void OnCreated() override;

private:
    void ShowPlayer(const Data::LeaderboardPlayerViewData& player);
    void ShowBattleDetails(std::optional<Data::BattleResult> result); // None: there are no statistics.
    void SetHealth(float ratio);

    Host::TextComponent* rowNumberText = nullptr;
    Host::SceneObject* fightPanel = nullptr;
    Host::SceneObject* playerCard = nullptr;
    Host::SceneObject* playerSelectedRow = nullptr;
    Host::SceneObject* opponentSelectedRow = nullptr;
    Host::SceneObject* playerPanel = nullptr;
    Host::SceneObject* hiddenPanel = nullptr;
    Host::SceneObject* eliminatedPanel = nullptr;
    Host::SceneObject* battlePanel = nullptr;
    Host::SceneObject* winPanel = nullptr;
    ButtonComponent* battleDetailsButton = nullptr;
    Host::SceneObject* victoryShield = nullptr;
    Host::SceneObject* drawShield = nullptr;
    Host::SceneObject* defeatShield = nullptr;
    Host::ImageComponent* heroImage = nullptr;
    Host::SceneObject* levelBadge = nullptr;
    Host::ImageComponent* levelBadgeImage = nullptr;
    Host::TextComponent* levelText = nullptr;
    Host::TextComponent* playerNameText = nullptr;
    Host::TextComponent* playerHealthText = nullptr;
    SkewedRectangleComponent* playerHealthBar = nullptr;
    Host::Director* moveInDirector = nullptr;
    Host::Director* searchingDirector = nullptr;
    Host::Director* roundResultDirector = nullptr;
    Host::Director* fightDirector = nullptr;

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> health;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> position;
};

}
