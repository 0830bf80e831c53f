import "../Rewards"

Sparkles { area: Qt.size(170, 140); playsWhenEnabled: true; rate: 4; speed: 12; size: 34 }
