#pragma once

#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::Bravadon::Data
{

struct BattleOverViewData;

}

namespace Tovrask::Bravadon::Views
{

// What a round did to the loser's hero, and how that adds up. Or a few words in its place.
class EndOfRoundStatsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* damageText MEMBER damageText REQUIRED)
    Q_PROPERTY(Host::TextComponent* championsDamageText MEMBER championsDamageText REQUIRED)
    Q_PROPERTY(Host::TextComponent* heroDamageText MEMBER heroDamageText REQUIRED)
    Q_PROPERTY(Host::TextComponent* roundMultiplierText MEMBER roundMultiplierText REQUIRED)
    Q_PROPERTY(Host::TextComponent* briefStatisticsText MEMBER briefStatisticsText REQUIRED)
    Q_PROPERTY(Host::SceneObject* damageBreakdownContainer MEMBER damageBreakdownContainer REQUIRED)
    Q_PROPERTY(Host::SceneObject* totalDamage MEMBER totalDamage REQUIRED)

public:
    using SceneObject::SceneObject;

    void SetDamageTexts(const Data::BattleOverViewData& data);
    void SetBreakdownVisibility(bool visible) { damageBreakdownContainer->SetActive(visible); }
    void SetTotalDamageVisibility(bool visible) { totalDamage->SetActive(visible); }
    void SetBriefStatistics(const std::string& briefStatistics, bool visible);
    void ShowBriefStatisticsText(const std::string& briefStatistics); // and nothing else

    std::string BriefStatistics() const { return briefStatisticsText->Text(); }

private:
    Host::TextComponent* damageText = nullptr;
    Host::TextComponent* championsDamageText = nullptr;
    Host::TextComponent* heroDamageText = nullptr;
    Host::TextComponent* roundMultiplierText = nullptr;
    Host::TextComponent* briefStatisticsText = nullptr;
    Host::SceneObject* damageBreakdownContainer = nullptr;
    Host::SceneObject* totalDamage = nullptr;
};

}
