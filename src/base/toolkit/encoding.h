#pragma once
#include "base/std.h"

namespace Varlo::Core::Toolkit {

// The size as an int, as OpenSSL wants it. Throws std::length_error if it does not fit.
int IntSize(std::string_view bytes);

// Two lowercase digits for each byte.
std::string ToHex(std::string_view bytes);

// The standard alphabet with padding, on one line. For other texts FromBase64 throws std::invalid_argument.
std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);

}
