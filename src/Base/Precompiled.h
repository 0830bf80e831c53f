#pragma once

// The headers of the standard library and of Base that most files need. They are parsed once, not for each file. Add
// nothing that changes often, because every change here compiles everything again.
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

// Lets the game write Record, List and Task without a prefix.
namespace Tovrask
{

using namespace Base;

}
