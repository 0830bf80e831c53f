#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

enum class BlendType
{
    Override,
    Additive,
};

struct FxInfo
{
    std::string Id;
    Logic::BlendType BlendType{};
    int Priority = 0; // A smaller number is more important.

    bool operator==(const FxInfo&) const = default;
};

struct FxActions
{
    const std::vector<FxInfo>& FxToStop; // stopped before FxToPlay starts
    const std::vector<FxInfo>& FxToPlay;
};

// Decides which effects a character shows at the same time. Additive effects always play. Of the other effects, at most
// one plays.
class FxPrioritySystem
{
public:
    FxPrioritySystem();

    // The next call overwrites both returned lists.
    FxActions GetActions(const FxInfo& fxToPlay);

    void DidPlay(const FxInfo& fx); // Throws if the effect is already playing.
    void DidStop(const FxInfo& fx);
    const std::vector<FxInfo>& Playing() const { return playing; }

private:
    bool IsPlaying(const FxInfo& fx) const;

    std::vector<FxInfo> playing; // in the order in which the effects started
    // The result of GetActions. As members, these lists keep their memory for the next call.
    std::vector<FxInfo> fxToStop;
    std::vector<FxInfo> fxToPlay;
};

}
