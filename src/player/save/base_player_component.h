#pragma once
#include "base/date_time.h"

// The fields that every save collection has. A collection lists them before its own:
//
//   template <class F>
//   void Fields(F& f) {
//       BasePlayerComponent::Fields(f);
//       f(Level, "Level", "level");
//   }
//
// Never remove a released field from the list: without it, the game takes every older save for one of a newer
// version, and refuses it.
class BasePlayerComponent {
public:
    BasePlayerComponent();

    std::string PlayerId;   // of the player it belongs to
    DateTime LastSaveTime;  // game clock at the last write to this device

    // False for a record of a save that was replaced. Such a record is never saved again: its service must
    // take the new one.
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

// The number of the save that the game holds now. It rises when the player chooses the cloud's copy or
// imports a save.
struct CurrentSave {
    int number = 0;
};
