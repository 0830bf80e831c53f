#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// One half of the intro: a player's hero, shown large, and the place for that player's panel.
class HeroBattleIntroUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isDark MEMBER isDark NOTIFY isDarkChanged)
    Q_PROPERTY(QStringList background MEMBER background NOTIFY backgroundChanged) // pictures

public:
    void ShowHero(const std::string& heroId) { hero->SetCharacter(QString::fromStdString(heroId)); }
    void SetBackground(const std::vector<AssetReference>& pictures);
    void SetDarkLook(bool useDarkLook) { setProperty("isDark", useDarkLook); }
    Host::SceneObject& PanelPlace() const { return *panelPlace; }

Q_SIGNALS:
    void isDarkChanged();
    void backgroundChanged();

private:
    VIEW_PART(Figure, hero)
    HOST_PART(SceneObject, panelPlace)
    bool isDark = false;
    QStringList background;
};

// Introduces both players of a battle, while the arena gets ready. The screen closes by itself.
class BattleIntroStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isHurried MEMBER isHurried NOTIFY isHurriedChanged)

public:
    Event<> OnPrepareHeroesForIntroAnimation;

    HeroBattleIntroUiView& PlayerSide() const { return *playerSide; }
    HeroBattleIntroUiView& EnemySide() const { return *enemySide; }
    Host::SceneObject& HeaderPlace() const { return *tournamentAndLeagueHeaderParent; }

    void SetHurried(bool hurries) { setProperty("isHurried", hurries); } // Must be called before the intro begins.
    void SetBattleNumber(const std::string& text) { battleNumberText->SetText(text); }
    void SetBattleNumberSprite(const AssetReference& sprite); // the icon of the game mode; may be empty
    void SetMatchPointTextActive(bool isActive) { matchPointText->SetActive(isActive); }

    Q_INVOKABLE void OnPrepareHeroesForIntroAnimationSignal() { OnPrepareHeroesForIntroAnimation.Raise(); }

Q_SIGNALS:
    void isHurriedChanged();

private:
    VIEW_PART(HeroBattleIntroUiView, playerSide)
    VIEW_PART(HeroBattleIntroUiView, enemySide)
    HOST_PART(SceneObject, tournamentAndLeagueHeaderParent)
    HOST_PART(TextComponent, battleNumberText)
    HOST_PART(ImageComponent, battleNumberImage)
    HOST_PART(SceneObject, matchPointText)
    bool isHurried = false;
};

}
