#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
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
    Q_PROPERTY(Host::TextComponent* characterNameText MEMBER characterNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* totalText MEMBER totalText REQUIRED)
    Q_PROPERTY(Host::ImageComponent* totalBar MEMBER totalBar REQUIRED)
    Q_PROPERTY(Host::SceneObject* damageBreakdown MEMBER damageBreakdown REQUIRED)
    Q_PROPERTY(Host::TextComponent* autoAttackDamageText MEMBER autoAttackDamageText REQUIRED)
    Q_PROPERTY(Host::TextComponent* abilityDamageText MEMBER abilityDamageText REQUIRED)
    Q_PROPERTY(Host::ImageComponent* autoAttackBar MEMBER autoAttackBar REQUIRED) // covers its part of the total
    Q_PROPERTY(Host::Director* introDirector MEMBER introDirector REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionCardInstanceUiView* championCard MEMBER championCard) // of a champion
    Q_PROPERTY(Host::SceneObject* deathMark MEMBER deathMark)
    Q_PROPERTY(Host::ImageComponent* heroImage MEMBER heroImage) // of a hero
    Q_PROPERTY(Tovrask::Bravadon::Views::CharacterLevelComponent* heroLevel MEMBER heroLevel)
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

    Host::TextComponent* characterNameText = nullptr;
    Host::TextComponent* totalText = nullptr;
    Host::ImageComponent* totalBar = nullptr;
    Host::SceneObject* damageBreakdown = nullptr;
    Host::TextComponent* autoAttackDamageText = nullptr;
    Host::TextComponent* abilityDamageText = nullptr;
    Host::ImageComponent* autoAttackBar = nullptr;
    Host::Director* introDirector = nullptr;
    ChampionCardInstanceUiView* championCard = nullptr;
    Host::SceneObject* deathMark = nullptr;
    Host::ImageComponent* heroImage = nullptr;
    CharacterLevelComponent* heroLevel = nullptr;
    bool isMirrored = false;
    QVariantMap barColors;

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> total; // The bars grow.
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> autoAttack;
};

}
