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

// Shows what a champion or hero did in a battle, as a number and as a bar for the comparison with others.
class BattleStatsCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isMirrored MEMBER isMirrored NOTIFY lookChanged) // true for enemies: the picture is on the right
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
    void ShowDamageBreakdown(const Data::ChampionStatsViewData& champion);

    HOST_PART(TextComponent, characterNameText)
    HOST_PART(TextComponent, totalText)
    HOST_PART(ImageComponent, totalBar)
    HOST_PART(SceneObject, damageBreakdown)
    HOST_PART(TextComponent, autoAttackDamageText)
    HOST_PART(TextComponent, abilityDamageText)
    HOST_PART(ImageComponent, autoAttackBar) // covers a part of totalBar
    HOST_PART(Director, introDirector)
    OPTIONAL_VIEW_PART(ChampionCardInstanceUiView, championCard) // null for a hero
    OPTIONAL_HOST_PART(SceneObject, deathMark)
    OPTIONAL_VIEW_PART(HeroUiView, heroUiView) // null for a champion
    bool isMirrored = false;
    QVariantMap barColors;

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> totalBarTrack; // These tracks let the bars grow.
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> autoAttackBarTrack;
};

}
