#pragma once

// The list of fields that a record, or a component of a template, is read and written by. Where each has its
// own name and nothing more to say:
//
//   FIELDS(amountTxt, claimBtn)
//   FIELDS_BEYOND(ItemReward, amountTxt, claimBtn)   after those of the base class
//
// For everything else there is the long form, see record.h.
#define FIELDS(...)             \
    template <class F>          \
    void Fields(F& f) {         \
        FIELD_EACH(__VA_ARGS__) \
    }
#define FIELDS_BEYOND(Base, ...) \
    template <class F>           \
    void Fields(F& f) {          \
        Base::Fields(f);         \
        FIELD_EACH(__VA_ARGS__)  \
    }

// A macro can't call itself, but its leftovers can be gone over again: 256 times here.
#define FIELD_EACH(...) FIELD_AGAIN_4(FIELD_STEP(__VA_ARGS__))
#define FIELD_STEP(member, ...) \
    f(member, #member);         \
    __VA_OPT__(FIELD_NEXT FIELD_PARENS(__VA_ARGS__))
#define FIELD_NEXT() FIELD_STEP
#define FIELD_PARENS ()
#define FIELD_AGAIN_4(...) FIELD_AGAIN_3(FIELD_AGAIN_3(FIELD_AGAIN_3(FIELD_AGAIN_3(__VA_ARGS__))))
#define FIELD_AGAIN_3(...) FIELD_AGAIN_2(FIELD_AGAIN_2(FIELD_AGAIN_2(FIELD_AGAIN_2(__VA_ARGS__))))
#define FIELD_AGAIN_2(...) FIELD_AGAIN_1(FIELD_AGAIN_1(FIELD_AGAIN_1(FIELD_AGAIN_1(__VA_ARGS__))))
#define FIELD_AGAIN_1(...) __VA_ARGS__
