#pragma once

// FIELDS lists the members by which a record, or a component of a template, is read and written. Use it where
// every field is stored under the name of its member:
//
//   FIELDS(amountTxt, claimBtn)
//   FIELDS_BEYOND(ItemReward, amountTxt, claimBtn)   after the fields of the base class
//
// For other names, cloud names and default values there is the long form: see record.h.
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

// A macro cannot call itself. So FIELD_STEP leaves a call for the next field, and these macros expand the
// rest again and again, which is enough for 86 fields.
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
