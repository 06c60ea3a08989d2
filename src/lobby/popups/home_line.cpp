#include "lobby/popups/home_line.h"

#include "base/log.h"

void HomeLine::Next() const {
    for (const auto& [turn, show] : _turns) {
        if (isQuiet && turn != HomeTurn::left_run) continue;
        bool isShowing = false;
        Guarded([&] { isShowing = show(); });
        if (isShowing) return;
    }
}
