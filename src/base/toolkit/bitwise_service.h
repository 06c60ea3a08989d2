#pragma once
#include "base/std.h"

namespace Varlo::Core::Toolkit::Bitwise {

// Reads and changes single bits of 32-bit and 64-bit numbers. Positions count modulo the width.
class BitwiseService {
public:
    template <std::signed_integral T>
    T TurnOn(T data, int bit) const {
        return data | Mask<T>(bit);
    }
    template <std::signed_integral T>
    T TurnOff(T data, int bit) const {
        return data & ~Mask<T>(bit);
    }
    template <std::signed_integral T>
    bool IsOn(T data, int bit) const {
        return data & Mask<T>(bit);
    }
    template <std::signed_integral T>
    bool IsEven(T data) const {
        return !IsOn(data, 0);
    }
    template <std::signed_integral T>
    bool IsOdd(T data) const {
        return IsOn(data, 0);
    }

    // Copies the bits [startFrom, endFrom) of fromData into toData, from bit startTo on.
    template <std::signed_integral T>
    T CopyBit(T fromData, T toData, int startFrom, int endFrom, int startTo) const {
        constexpr int width = sizeof(T) * 8;
        // A range longer than the number overwrites itself: only its last bits remain.
        int64_t first = std::max<int64_t>(startFrom, int64_t{endFrom} - width);
        for (int64_t bit = first; bit < endFrom; ++bit) {
            int target = static_cast<int>((startTo + bit - startFrom) & (width - 1));
            bool isOn = IsOn(fromData, static_cast<int>(bit));
            toData = isOn ? TurnOn(toData, target) : TurnOff(toData, target);
        }
        return toData;
    }
    // The bits [start, end) in their own places, all others 0.
    template <std::signed_integral T>
    T GetPart(T data, int start, int end) const {
        return CopyBit(data, T{0}, start, end, start);
    }

private:
    template <class T>
    static T Mask(int bit) {
        static_assert(sizeof(T) >= 4, "only int and long data");
        using Bits = std::make_unsigned_t<T>;
        return static_cast<T>(Bits{1} << (bit & (sizeof(T) * 8 - 1)));
    }
};

}
