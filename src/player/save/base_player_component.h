#pragma once
#include "base/date_time.h"

// What every save collection has in common. A collection lists these fields before its own:
//
//   template <class F>
//   void Fields(F& f) {
//       BasePlayerComponent::Fields(f);
//       f(Level, "Level", "level");
//   }
//
// A field that was released stays in the list for good: a version without it takes every older save for one
// of a newer version, and refuses it.
class BasePlayerComponent {
public:
    BasePlayerComponent();

    std::string PlayerId;   // of the player it belongs to
    DateTime LastSaveTime;  // game clock, of the last write to this device

    // A record of a save that was replaced is never saved again; its service has to take the new one.
    bool IsOfCurrentSave() const;
    void JoinCurrentSave();

    template <class F>
    void Fields(F& f) {
        f(PlayerId, "PlayerId", "_id");
        f(LastSaveTime, "LastSaveTime", "last_save_time");
    }

private:
    int _saveNumber;
};

// The save that the game holds now. Choosing the cloud's copy or importing one begins the next.
struct CurrentSave {
    int number = 0;
};
