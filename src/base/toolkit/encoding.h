#pragma once
#include "base/std.h"

namespace Varlo::Core::Toolkit {

// OpenSSL counts in int. Throws std::length_error for a text that is longer.
int IntSize(std::string_view bytes);

// Two lowercase digits for each byte.
std::string ToHex(std::string_view bytes);

// The standard alphabet with padding, in one line. Reading throws std::invalid_argument for anything else.
std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);

}
