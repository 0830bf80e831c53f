#pragma once

#include "Tovrask.Bravadon.Views/Battles/RoundDamageUnitWorldView.h"

namespace Tovrask::Bravadon::Views
{

// The number of the round.
class BattleNumberUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetBattleNumber(const std::string& text) { battleNumberText->SetText(text); }

    // The round's multiplier. After a battle, this number flies from here to the damage orb. Null on all screens except
    // the battle.
    Views::RoundDamageUnitWorldView* RoundDamageUnitView() const { return roundDamageUnitView; }

private:
    HOST_PART(TextComponent, battleNumberText)
    OPTIONAL_VIEW_PART(RoundDamageUnitWorldView, roundDamageUnitView)
};

}
