#pragma once
#include "base/random.h"
#include "ui/ui_rect.h"

// How numbers look on the screen, and other small rules that every feature uses.
class UtilityGame {
public:
    // 12345 is "12.35K" when it is shown in full, else "12K".
    static std::string ToSuffixString(int value, bool isShow);
    static std::string ToSuffixString(float value);
    // 0.125 is "12.50%".
    static std::string ToStatString(float value);
    // The nearest whole number, halves to the even one; never beyond the range of int.
    static int ToInt(float value);

    // "a.b.c" is a*10000 + b*1000 + c*10, no text is -1. Throws std::invalid_argument for anything else.
    static int GetBundleCode(std::string_view version);
    // Where a bar stands on which every milestone has an equal share; past the last one it goes beyond 1.
    static float GetProgressPercent(int current, std::span<const int> milestones);

    static bool CheckInternetConnection();

    template <class T>
    static void ShuffleUtils(std::vector<T>& list) {
        Single<Random>().Shuffle(list);
    }
};
