#pragma once

#include "Base/Task.h"

#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace Tovrask::DeveloperTools
{

// The action of a row. An action that does not finish at once returns a task. Errors of the action and of the task are
// shown to the developer.
using DebugAction = std::function<std::optional<Task<>>()>;

struct DebugButtonRow
{
    std::string Name;
    DebugAction Press;
};

struct DebugToggleRow
{
    std::string Name;
    bool IsOn = false;
    std::function<std::optional<Task<>>(bool)> Set;
    bool IsEntry = false; // If true, the name is shown unchanged.
};

struct DebugSliderRow
{
    std::string Name;
    float Value = 0;
    float Minimum = 0;
    float Maximum = 1;
    bool HasWholeNumbers = false;
    bool IsLogarithmic = false;
    std::function<void(float)> Set;
};

struct DebugTextRow
{
    std::string Name;
    std::string Value;
};

using DebugRow = std::variant<DebugButtonRow, DebugToggleRow, DebugSliderRow, DebugTextRow>;
using DebugRows = std::vector<DebugRow>;

// One tab of the developer's menu: a table of rows. Derive from this class and return the rows from Rows, which is
// called again after each tap on a button or toggle.
//
//   DebugRows Rows() override
//   {
//       return {
//           Button("VerySlow", [] { SetSpeed(0.04f); }),
//           Toggle("IsMuted", isMuted),
//           Slider("Volume", volume, 0, 100, [this](int value) { SetVolume(value); }),
//           Text("Device", DeviceName()),
//       };
//   }
//
// Names are written as in code: "VerySlow" is shown as "Very Slow".
class DebugMenu : public TaskOwner
{
public:
    virtual ~DebugMenu() = default;

    virtual DebugRows Rows() = 0;
    virtual void OnSubmenuOpen() {}            // called when the tab opens
    virtual std::string TabButtonText() const; // By default, the class name without "Menu".
    virtual int Priority() const { return 0; } // Tabs are sorted by priority, the lowest first, then by text.

protected:
    template<class Action>
    static DebugRow Button(std::string name, Action action)
    {
        return DebugButtonRow{std::move(name), [action] { return Run(action); }};
    }

    static DebugRow Toggle(std::string name, bool& value) // `value` must live as long as the menu.
    {
        return Toggle(std::move(name), value, [&value](bool isOn) { value = isOn; });
    }

    template<class Setter>
    static DebugRow Toggle(std::string name, bool isOn, Setter set)
    {
        return DebugToggleRow{std::move(name), isOn, [set](bool on) { return Run([&] { return set(on); }); }};
    }

    template<class Setter>
    static DebugRow Slider(std::string name, int value, int minimum, int maximum, Setter set)
    {
        return DebugSliderRow{
            .Name = std::move(name),
            .Value = static_cast<float>(value),
            .Minimum = static_cast<float>(minimum),
            .Maximum = static_cast<float>(maximum),
            .HasWholeNumbers = true,
            .Set = [set](float changed) { set(ToInt32(RoundEven(changed))); },
        };
    }

    template<class Setter>
    static DebugRow Slider(std::string name, float value, float minimum, float maximum, Setter set)
    {
        return DebugSliderRow{
            .Name = std::move(name),
            .Value = value,
            .Minimum = minimum,
            .Maximum = maximum,
            .Set = set,
        };
    }

    // The first half of the slider covers the first sixteenth of the range.
    template<class Setter>
    static DebugRow LogarithmicSlider(std::string name, float value, float minimum, float maximum, Setter set)
    {
        return DebugSliderRow{
            .Name = std::move(name),
            .Value = value,
            .Minimum = minimum,
            .Maximum = maximum,
            .IsLogarithmic = true,
            .Set = set,
        };
    }

    static DebugRow Text(std::string name, std::string value)
    {
        return DebugTextRow{std::move(name), std::move(value)};
    }

    // Returns a toggle for each entry of a catalog, or for each text. A tap on a toggle calls `act`. Use Join to add
    // the toggles to other rows.
    //   EntryToggles(champions.entries, [&](auto& champion) { return IsObtained(champion.id); },
    //       [this](auto& champion) { Obtain(champion); })
    template<class Entries, class IsOn, class Act>
    static DebugRows EntryToggles(const Entries& entries, IsOn isOn, Act act)
    {
        DebugRows rows;
        for (const auto& entry : entries)
        {
            if constexpr (std::is_convertible_v<decltype(entry), std::string>)
                rows.push_back(EntryToggle(entry, isOn(entry), [act, entry] { return act(entry); }));
            else // The pointer to the entry stays valid, because catalogs live as long as the game.
                rows.push_back(EntryToggle(entry->id, isOn(*entry), [act, entry] { return act(*entry); }));
        }
        return rows;
    }

    // The same for actions that leave nothing on: the toggles are always off.
    template<class Entries, class Act>
    static DebugRows EntryButtons(const Entries& entries, Act act)
    {
        return EntryToggles(
            entries, [](const auto&) { return false; }, std::move(act));
    }

    // Returns a button whose text is shown unchanged, for example an id or a price.
    template<class Action>
    static DebugRow EntryButton(std::string text, Action action)
    {
        return EntryToggle(std::move(text), /*isOn=*/false, std::move(action));
    }

    static DebugRows Join(DebugRows rows, const DebugRows& more)
    {
        rows.insert(rows.end(), more.begin(), more.end());
        return rows;
    }

    template<class... Rest>
    static DebugRows Join(DebugRows rows, const DebugRows& more, const Rest&... rest)
    {
        return Join(Join(std::move(rows), more), rest...);
    }

private:
    template<class Action>
    static DebugRow EntryToggle(std::string name, bool isOn, Action action)
    {
        return DebugToggleRow{
            .Name = std::move(name), .IsOn = isOn, .Set = [action](bool) { return Run(action); }, .IsEntry = true};
    }

    template<class Action>
    static std::optional<Task<>> Run(const Action& action)
    {
        if constexpr (std::is_void_v<decltype(action())>)
        {
            action();
            return {}; // There is no task to wait for.
        }
        else
        {
            return action();
        }
    }
};

const std::string& NameOfRow(const DebugRow& row);

// "SendUserState" is shown as "Send User State".
std::string Spacify(std::string_view text);

}
