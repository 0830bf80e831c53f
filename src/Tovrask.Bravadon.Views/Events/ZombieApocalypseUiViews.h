#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The header of a battle against the zombie horde: the time, the defeated zombies and the personal best.
class ZombieApocalypseBattleUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetUpPersonalBest(int personalBestSeconds, int personalBestZombies); // Values of 0 are not shown.
    void UpdateTimer(int seconds);
    void UpdateZombiesDefeated(int zombiesDefeated);

private:
    HOST_PART(TextComponent, battleTimerText)
    HOST_PART(TextComponent, zombiesDefeatedText)
    HOST_PART(TextComponent, personalBestTimeText)
    HOST_PART(TextComponent, personalBestZombiesDefeatedText)
    HOST_PART(SceneObject, personalBestTimer)
    HOST_PART(SceneObject, personalBestZombiesDefeated)
    HOST_PART(Director, zombieDefeatedDirector)
    int shownZombies = 0; // the template starts with 0, too
};

struct ZombieApocalypseResultsViewData
{
    std::string SurvivalTimeText;
    std::string ZombiesDefeatedText;
    std::string BestSurvivalTimeText;
    std::string BestZombiesDefeatedText;
    std::string PersonalBestTitle;
    bool IsNewTimeRecord = false;
    bool IsNewZombieDefeatedRecord = false;
    AssetReference RewardImage;
    std::string RewardAmountText;
};

class ZombieApocalypseResultsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor resultsColor MEMBER resultsColor)
    Q_PROPERTY(bool isNewTimeRecord MEMBER isNewTimeRecord NOTIFY recordsChanged)
    Q_PROPERTY(bool isNewZombieDefeatedRecord MEMBER isNewZombieDefeatedRecord NOTIFY recordsChanged)

public:
    Event<>& OnPressContinue() { return continueButton->OnClicked; }

    std::string InResultsColor(const std::string& text) const;
    void SetResultsScore(const ZombieApocalypseResultsViewData& viewData);

Q_SIGNALS:
    void recordsChanged();

private:
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(TextComponent, survivalTimeLabel)
    HOST_PART(TextComponent, zombiesDefeatedLabel)
    HOST_PART(TextComponent, personalBestTitle)
    HOST_PART(TextComponent, personalBestTimeLabel)
    HOST_PART(TextComponent, personalBestZombiesDefeatedLabel)
    HOST_PART(TextComponent, rewardAmountLabel)
    HOST_PART(ImageComponent, rewardImage)

    QColor resultsColor;
    bool isNewTimeRecord = false;
    bool isNewZombieDefeatedRecord = false;
};

}
