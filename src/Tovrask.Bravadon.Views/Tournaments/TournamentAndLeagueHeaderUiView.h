#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionRankedBordersUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// The header of the screens before and after a tournament's battles. It names the tournament and, on some screens, the
// arena.
class TournamentAndLeagueHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Initialize(const std::string& tournament, const std::string& league)
    {
        tournamentText->SetText(tournament);
        leagueText->SetText(league);
    }
    void HideLeagueText() { leagueText->SetActive(false); }
    // does nothing if the template has no place for the rank's decoration
    void SetRankedDecorationSprites(const Config::RankViewConfig* rank)
    {
        if (rankedBorders)
            rankedBorders->SetRankedDecorationSprites(rank);
    }

    ButtonComponent& InfoButton() const { return *infoButton; }
    TooltipSettingsData InfoTooltipSettings() const { return infoTooltipSettings->GetData(); }
    void SetInfoButtonVisibility(bool isVisible) { infoButton->SetActive(isVisible); }

private:
    HOST_PART(TextComponent, tournamentText)
    HOST_PART(TextComponent, leagueText)
    VIEW_PART(ButtonComponent, infoButton)
    VIEW_PART(TooltipSettingsComponent, infoTooltipSettings)
    OPTIONAL_VIEW_PART(GameModeSelectionRankedBordersUiView, rankedBorders)
};

}
