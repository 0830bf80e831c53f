#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Data
{
enum class DetailedDamageTab;
struct ChampionStatsViewData;
struct HeroStatsViewData;
}

namespace Tovrask::Bravadon::Views
{

// What one champion or hero did in a battle, as a number and a bar that compares it with the others.
class BattleStatsCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isMirrored MEMBER isMirrored NOTIFY lookChanged) // with the picture at the right, for the enemies
    Q_PROPERTY(QVariantMap barColors MEMBER barColors NOTIFY lookChanged)

public:
    using SceneObject::SceneObject;

    void SetData(const Data::ChampionStatsViewData& champion, Data::DetailedDamageTab tab);
    void SetData(const Data::HeroStatsViewData& hero, Data::DetailedDamageTab tab);

    void SetLookOf(const BattleStatsCellUiView& other);

    Host::Director& IntroDirector() const { return *introDirector; }

Q_SIGNALS:
    void lookChanged();

protected:
    void OnCreated() override;

private:
    void ShowTotal(const std::string& name, float amount, float share);
    void ShowDamageBreakdown(float autoAttackDamage, float autoAttackShare, float abilityDamage);

    HOST_PART(TextComponent, characterNameText)
    HOST_PART(TextComponent, totalText)
    HOST_PART(ImageComponent, totalBar)
    HOST_PART(SceneObject, damageBreakdown)
    HOST_PART(TextComponent, autoAttackDamageText)
    HOST_PART(TextComponent, abilityDamageText)
    HOST_PART(ImageComponent, autoAttackBar) // covers its part of the total
    HOST_PART(Director, introDirector)
    OPTIONAL_VIEW_PART(ChampionCardInstanceUiView, championCard) // of a champion
    OPTIONAL_HOST_PART(SceneObject, deathMark)
    OPTIONAL_VIEW_PART(HeroUiView, heroUiView) // of a hero
    bool isMirrored = false;
    QVariantMap barColors;

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> total; // The bars grow.
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> autoAttack;
};

}
