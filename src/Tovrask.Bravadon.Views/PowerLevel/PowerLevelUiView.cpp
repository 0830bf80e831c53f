#include "Tovrask.Bravadon.Views/PowerLevel/PowerLevelUiView.h"

#include "Tovrask.Bravadon.Localization/PercentageText.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr QRgb GainColor = 0x8df06a; // green
constexpr QRgb LossColor = 0xff7a5e; // red

}

void PowerLevelUiView::UpdateText(const std::string& powerLevel, const std::string& winProbability)
{
    powerChangeDirector->TryStop(); // This timeline would replace the new text.
    powerLevelLabel->SetText(powerLevel);
    winProbabilityLabel->SetText(winProbability);
}

void PowerLevelUiView::UpdateText(int powerLevel, float winProbability)
{
    UpdateText(std::to_string(powerLevel), Localization::GetPercentageText(ToInt32(RoundEven(winProbability))));
}

void PowerLevelUiView::ShowPowerChange(int lastPowerLevel, int powerLevel)
{
    fromPowerLevel = lastPowerLevel;
    toPowerLevel = powerLevel;
    const bool isGain = powerLevel > lastPowerLevel;
    const char sign = isGain ? '+' : ' '; // A loss already has a minus sign.
    powerLevelDiffLabel->SetText(sign + std::to_string(powerLevel - lastPowerLevel));
    powerLevelDiffLabel->SetColor(isGain ? GainColor : LossColor);
    powerChangeDirector->PlayFromStart();
}

void PowerLevelUiView::SetPowerChange(double progress)
{
    powerChange = progress;
    powerLevelLabel->SetText(std::to_string(ToInt32(RoundEven(std::lerp(fromPowerLevel, toPowerLevel, progress)))));
}

}
