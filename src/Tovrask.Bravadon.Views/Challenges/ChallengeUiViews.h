#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Data/Social/FriendViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

#include <QQmlComponent>

namespace Tovrask::Bravadon::Views
{

struct FriendlyChallengeSelectionViewData
{
    std::string TitleText;
    std::string DescriptionText;
    std::string WinRatioText;
    AssetReference MainGameModeSprite;
    bool IsSelected = false; // The button "Continue" opens this challenge.
};

// The card of one kind of challenge.
class FriendlyChallengeCreativeUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnConfirmButtonClicked() { return confirmButton->OnClicked; }
    ButtonComponent& InfoButton() const { return *infoButton; }
    void SetUp(const FriendlyChallengeSelectionViewData& data);

private:
    HOST_PART(ImageComponent, gameModeImage)
    HOST_PART(TextComponent, titleText)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(TextComponent, winRatioText)
    VIEW_PART(ButtonComponent, infoButton)
    VIEW_PART(ButtonComponent, confirmButton)
};

class FriendlyChallengeSelectionStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnContinueButtonClicked() { return continueButton->OnClicked; }

    void SetTitle(const std::string& text) { battleWithUserTitle->SetText(text); }
    // Adds the card above the other cards.
    FriendlyChallengeCreativeUiView& AddCard(const FriendlyChallengeSelectionViewData& data);

private:
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(TextComponent, battleWithUserTitle)
    PART(QQuickItem, gameModeHolder)
    PART(QQmlComponent, creativeUiViewPrefab)
};

// A row of numbers from which the player chooses one. At first, the first number is chosen.
class FriendlyChallengeSettingsRowUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // The options for the number of rounds are shown as the number of wins that a player needs, such as 2 wins for 3
    // rounds.
    void SetUp(const Data::FriendlyChallengeSettingsSelectionRowData& data);
    int SequenceNumber() const { return chosen; }

private:
    void ActivateButton(int sequenceNumber);

    HOST_PART(TextComponent, title)
    PART(QQuickItem, buttonHolder)
    PART(QQmlComponent, buttonPrefab) // a Tab

    std::vector<ButtonComponent*> cachedButtons;
    int chosen = 0;
};

class FriendlyChallengeSettingsStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnChallengeButtonClicked() { return challengeButton->OnClicked; }
    ButtonComponent& InfoButton() const { return *infoButton; }
    FriendlyChallengeSettingsRowUiView& RoundsRow() const { return *roundsRow; }
    FriendlyChallengeSettingsRowUiView& ChampionsRow() const { return *championsRow; }

    void SetUp(const std::string& title, const AssetReference& mainGameModeSprite);

private:
    VIEW_PART(ButtonComponent, challengeButton)
    VIEW_PART(ButtonComponent, infoButton)
    HOST_PART(TextComponent, titleText)
    HOST_PART(ImageComponent, creativeImage)
    VIEW_PART(FriendlyChallengeSettingsRowUiView, roundsRow)
    VIEW_PART(FriendlyChallengeSettingsRowUiView, championsRow)
};

struct FriendlyChallengeSentViewData
{
    std::string TitleText;
    Data::PlayerAvatarNameViewData UserAvatarNameData;
    Data::PlayerAvatarNameViewData FriendAvatarNameData;
    bool ShowTournamentPauseFooter = false;
};

class FriendlyChallengeSentStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCancelButtonClicked() { return cancelButton->OnClicked; }
    CountdownTimerUiView& TimerUiView() const { return *timerUiView; }
    void Setup(const FriendlyChallengeSentViewData& data);

private:
    VIEW_PART(ButtonComponent, cancelButton)
    HOST_PART(TextComponent, titleText)
    VIEW_PART(PlayerAvatarNameUiView, userAvatarNameUiView)
    VIEW_PART(PlayerAvatarNameUiView, friendAvatarNameUiView)
    VIEW_PART(CountdownTimerUiView, timerUiView)
    HOST_PART(SceneObject, tournamentPauseFooter)
};

struct FriendlyChallengeRequestViewData
{
    std::string DescriptionText;
    std::string ChallengeTitleText;
    std::string ChallengeSettingsText;
    AssetReference ChallengeSprite;
    bool ShowTournamentTexts = false; // true if the player's own tournament will be paused
};

class FriendlyChallengeRequestStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnDeclineButtonClicked() { return declineButton->OnClicked; }
    Event<>& OnConfirmButtonClicked() { return confirmButton->OnClicked; }

    void SetLoaderActive(bool isActive);
    void UpdateView(const FriendlyChallengeRequestViewData& data);

private:
    VIEW_PART(ButtonComponent, declineButton)
    VIEW_PART(ButtonComponent, confirmButton)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(TextComponent, challengeTitleText)
    HOST_PART(TextComponent, challengeSettingsText)
    HOST_PART(ImageComponent, challengeImage)
    HOST_PART(SceneObject, tournamentTextHolder)
    HOST_PART(SceneObject, contentHolder)
    HOST_PART(SceneObject, loaderHolder)
};

}
