#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Tournaments/LeaderboardViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// A place of the leaderboard, with its player's card. After a round, the card moves to the player's new place.
class LeaderboardRowUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // After the round, the card moves down by wayToNewPosition, or up if this is negative.
    void Initialize(const Data::LeaderboardPlayerViewData& player, double wayToNewPosition);
    void ShowIdentity(const Data::LeaderboardPlayerViewData& player); // for changes of name, picture or guild
    // Swords mark the row in which the next opponent stands after the round. `isCurrentOpponent` is true for this row.
    void SetIsCurrentOpponent(bool isCurrentOpponent) { fightPanel->SetActive(isCurrentOpponent); }
    void SetOpponentMarkOpacity(float opacity); // from 0 to 1; the mark makes the card red

    Event<float> OnFightShown; // raised while the swords appear at this place, with their progress from 0 to 1

    Event<>& OnCellClicked() { return cellButton->OnClicked; }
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
    void PrepareAnimations(const Data::LeaderboardPlayerViewData& player, double wayToNewPosition);
    void ShowPlayer(const Data::LeaderboardPlayerViewData& player);
    void ShowSynergies(const std::vector<AssetReference>& icons);
    void ShowBattleDetails(std::optional<Data::BattleResult> result); // An empty result hides the button.
    void SetHealth(float ratio);

    HOST_PART(TextComponent, rowNumberText)
    HOST_PART(SceneObject, fightPanel)
    HOST_PART(SceneObject, playerCard)
    HOST_PART(SceneObject, playerSelectedRow)
    HOST_PART(SceneObject, opponentSelectedRow)
    HOST_PART(SceneObject, playerPanel) // not shown for a hidden player
    HOST_PART(SceneObject, hiddenPanel)
    HOST_PART(SceneObject, eliminatedPanel)
    HOST_PART(SceneObject, battlePanel) // shows the player's health
    HOST_PART(SceneObject, winPanel)
    VIEW_PART(ButtonComponent, battleDetailsButton)
    HOST_PART(SceneObject, victoryShield)
    HOST_PART(SceneObject, drawShield)
    HOST_PART(SceneObject, defeatShield)
    VIEW_PART(ButtonComponent, cellButton)
    VIEW_PART(PlayerAvatarBaseUiView, playerAvatarView)
    VIEW_PART(GuildCrestUiView, guildCrest)
    HOST_PART(ImageComponent, rankImage)
    HOST_PART(SceneObject, synergyImages) // holds as many pictures as there is room for
    HOST_PART(TextComponent, guildNameText)
    HOST_PART(TextComponent, playerNameText)
    HOST_PART(TextComponent, playerHealthText)
    VIEW_PART(SkewedRectangleComponent, playerHealthBar)
    HOST_PART(Director, moveInDirector)
    HOST_PART(Director, searchingDirector)
    HOST_PART(Director, roundResultDirector)
    HOST_PART(Director, fightDirector)

    std::string percentageFormat = "{0}%";
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> health;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> position;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> fight;
};

}
