#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardGridUiView.h"

namespace Tovrask::Bravadon::Config
{
struct ChestViewConfig;
}

namespace Tovrask::Bravadon::Views
{

// A large chest whose lid opens.
class ChestWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor woodColor MEMBER woodColor NOTIFY lookChanged)
    Q_PROPERTY(QColor metalColor MEMBER metalColor NOTIFY lookChanged)
    Q_PROPERTY(QColor glowColor MEMBER glowColor NOTIFY lookChanged)

public:
    void SetLook(const Config::ChestViewConfig& config);

Q_SIGNALS:
    void lookChanged();

private:
    QColor woodColor = Qt::gray;
    QColor metalColor = Qt::gray;
    QColor glowColor = Qt::white;
};

// A chest falls into view, waits for a tap, jumps and opens. Then a grid shows its contents.
class ChestStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr float TutorialHandDelay = 3;

    Event<>& OnTapToOpenButtonClicked() { return tapToOpenButton->OnClicked; }
    Event<> OnRewardsShown;

    Views::RewardGridUiView& RewardGridUiView() const { return *rewardGridUiView; }
    QQuickItem& TutorialHandPosition() const { return *tutorialHandPosition; }

    void PlayChestFallAnimation(const Config::ChestViewConfig& config, const std::string& name);
    void PlayChestOpenAnimation();

public Q_SLOTS: // called by the timeline
    void ShowRewards();

protected:
    void OnCreated() override;

private:
    VIEW_PART(ChestWorldView, chest)
    HOST_PART(TextComponent, chestNameText)
    VIEW_PART(ButtonComponent, tapToOpenButton)
    PART(QQuickItem, tutorialHandPosition)
    HOST_PART(Director, chestFallTimeline)
    HOST_PART(Director, chestOpenTimeline)
    VIEW_PART(RewardGridUiView, rewardGridUiView)
};

}
