#pragma once

// The standard headers that most files need, and those of Base: parsed once, not for each file.
// Nothing that changes often: a change here compiles everything anew.
#include "Base/Errors.h"
#include "Base/Event.h"
#include "Base/Format.h"
#include "Base/Record.h"
#include "Base/Task.h"
#include "Base/Time.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <compare>
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <exception>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

// The game writes Record, List and Task without a prefix.
namespace Tovrask
{

using namespace Base;

}
