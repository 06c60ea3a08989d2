#pragma once
#include "base/game.h"
#include "base/handle.h"
#include "base/log.h"

// The orders of handlers. The largest number is called first, so FIRST_ORDER comes last.
struct MessageConstant {
    static constexpr int FIRST_ORDER = std::numeric_limits<int>::min();
    static constexpr int BEFORE_DEFAULT_ORDER = -1;
    static constexpr int DEFAULT_ORDER = 0;
    static constexpr int AFTER_DEFAULT_ORDER = 1;
    static constexpr int LAST_ORDER = std::numeric_limits<int>::max();
};

// Names the channel for messages within a battle. All values are equal.
struct GameplayScope {
    bool operator==(const GameplayScope&) const = default;
};

template <class T>
inline constexpr bool IsMessageScope = false;
template <>
inline constexpr bool IsMessageScope<GameplayScope> = true;

// Keeps a handler subscribed for as long as this object exists, or until Unsubscribe().
class [[nodiscard]] ISubscription {
public:
    ISubscription() = default;
    explicit ISubscription(std::function<void()> remove) : _remove(std::move(remove)) {}
    ISubscription(ISubscription&& other) noexcept : _remove(std::exchange(other._remove, nullptr)) {}
    ISubscription& operator=(ISubscription&& other) noexcept {
        std::swap(_remove, other._remove);
        return *this;
    }
    ~ISubscription() { Unsubscribe(); }

    void Unsubscribe() {
        if (auto remove = std::exchange(_remove, nullptr)) remove();
    }
    void AddTo(std::vector<ISubscription>& list) && { list.push_back(std::move(*this)); }

private:
    std::function<void()> _remove;
};
using Subscriptions = std::vector<ISubscription>;

inline void UnsubscribeAll(Subscriptions& list) {
    for (ISubscription& subscription : list) subscription.Unsubscribe();
    list.clear();
}

// Identifies a handler by its object and method, so that the same handler is not subscribed twice.
struct HandlerKey {
    const void* object = nullptr;
    std::array<std::byte, 16> method{};
    bool operator==(const HandlerKey&) const = default;
};

// The handlers of one message type on one channel: larger order first, then in the order of subscribing. Each
// change makes a new list, so a delivery that is running goes on with the list it began with.
template <class Message>
class MessageChannel {
public:
    struct Handler {
        int order;
        HandlerKey key;
        std::function<void(const Message&)> call;
        LifeHandle owner;  // the handler ends with it; may be empty
        bool isSubscribed = true;

        bool IsOver() const { return !isSubscribed || owner.Ended(); }
    };
    using Handlers = std::vector<std::shared_ptr<Handler>>;

    void Publish(const Message& message) const {
        std::shared_ptr<const Handlers> handlers = _handlers;
        if (!handlers) return;
        // An exception ends the delivery: later handlers miss the message, the publisher goes on.
        Guarded([&] {
            for (const auto& handler : *handlers) {
                if (!handler->IsOver()) handler->call(message);
            }
        });
    }

    // Returns null if the same handler is subscribed already.
    std::shared_ptr<Handler> Add(Handler added) {
        auto changed = _handlers ? std::make_shared<Handlers>(*_handlers) : std::make_shared<Handlers>();
        std::erase_if(*changed, [](const auto& known) { return known->IsOver(); });
        for (const auto& known : *changed) {
            if (added.key.object && known->key == added.key && known->order == added.order) return nullptr;
        }
        auto handler = std::make_shared<Handler>(std::move(added));
        auto place =
            std::ranges::find_if(*changed, [&](const auto& other) { return other->order < handler->order; });
        changed->insert(place, handler);
        _handlers = changed;
        return handler;
    }
    ISubscription Subscribe(Handler added) {
        std::shared_ptr<Handler> handler = Add(std::move(added));
        if (!handler) return ISubscription();
        return ISubscription([this, alive = std::weak_ptr(_alive), handler] {
            handler->isSubscribed = false;
            if (!alive.expired()) Remove(handler);
        });
    }

private:
    void Remove(const std::shared_ptr<Handler>& handler) {
        auto changed = std::make_shared<Handlers>(*_handlers);
        std::erase(*changed, handler);
        _handlers = changed;
    }

    std::shared_ptr<const Handlers> _handlers;
    std::shared_ptr<bool> _alive = std::make_shared<bool>(true);
};

// Sends a message to all handlers of its type. They run before Pub() returns.
class WorldMessenger {
public:
    template <class Message>
    static void Pub(const Message& message) {
        Channel<void, Message>().Publish(message);
    }
    template <class Scope, class Message>
        requires IsMessageScope<Scope>
    static void Pub(const Message& message) {
        Channel<Scope, Message>().Publish(message);
    }

    // Sub<NewDayMessage>(this, &EnergyService::OnNewDay) or Sub<NewDayMessage>([] { … }). The handler takes
    // the message or nothing.
    template <class Message, class Call>
    static ISubscription Sub(Call call, int order = MessageConstant::DEFAULT_ORDER) {
        return Channel<void, Message>().Subscribe({order, {}, Taking<Message>(std::move(call))});
    }
    template <class Scope, class Message, class Call>
        requires IsMessageScope<Scope>
    static ISubscription Sub(Call call, int order = MessageConstant::DEFAULT_ORDER) {
        return Channel<Scope, Message>().Subscribe({order, {}, Taking<Message>(std::move(call))});
    }
    template <class Message, class Object, class Method>
        requires std::is_member_function_pointer_v<Method>
    static ISubscription Sub(Object* object, Method method, int order = MessageConstant::DEFAULT_ORDER) {
        return Channel<void, Message>().Subscribe(
            {order, KeyOf(object, method), Bound<Message>(object, method)});
    }
    template <class Scope, class Message, class Object, class Method>
        requires(IsMessageScope<Scope> && std::is_member_function_pointer_v<Method>)
    static ISubscription Sub(Object* object, Method method, int order = MessageConstant::DEFAULT_ORDER) {
        return Channel<Scope, Message>().Subscribe(
            {order, KeyOf(object, method), Bound<Message>(object, method)});
    }

    // Listen<MoneyChange>(*this, &CurrencyUI::OnMoneyChange): the same for a component or another Mortal. The
    // subscription ends with its life, so there is nothing to keep. Within a battle:
    // Listen<GameplayScope, WaveEnded>(…).
    template <class Message, class Owner, class Call>
        requires(!IsMessageScope<Message>)
    static void Listen(Owner& owner, Call call, int order = MessageConstant::DEFAULT_ORDER) {
        ListenOn<void, Message>(owner, std::move(call), order);
    }
    template <class Scope, class Message, class Owner, class Call>
        requires IsMessageScope<Scope>
    static void Listen(Owner& owner, Call call, int order = MessageConstant::DEFAULT_ORDER) {
        ListenOn<Scope, Message>(owner, std::move(call), order);
    }

private:
    template <class Scope, class Message, class Owner, class Call>
    static void ListenOn(Owner& owner, Call call, int order) {
        LifeHandle life = ListeningLifeOf(owner);
        if constexpr (std::is_member_function_pointer_v<Call>) {
            Channel<Scope, Message>().Add({order, KeyOf(&owner, call), Bound<Message>(&owner, call), life});
        } else {
            Channel<Scope, Message>().Add({order, {}, Taking<Message>(std::move(call)), life});
        }
    }

    template <class Scope, class Message>
    struct ScopedChannel : MessageChannel<Message> {};

    template <class Scope, class Message>
    static MessageChannel<Message>& Channel() {
        return Single<ScopedChannel<Scope, Message>>();
    }

    template <class Message, class Call>
    static std::function<void(const Message&)> Taking(Call call) {
        if constexpr (std::is_invocable_v<Call&, const Message&>) {
            return call;
        } else {
            return [call = std::move(call)](const Message&) mutable { call(); };
        }
    }

    template <class Message, class Object, class Method>
    static std::function<void(const Message&)> Bound(Object* object, Method method) {
        return [object, method](const Message& message) {
            if constexpr (std::is_invocable_v<Method, Object*, const Message&>) {
                (object->*method)(message);
            } else {
                (object->*method)();
            }
        };
    }

    template <class Object, class Method>
    static HandlerKey KeyOf(Object* object, Method method) {
        HandlerKey key{.object = object};
        static_assert(sizeof(method) <= sizeof(key.method));
        std::memcpy(key.method.data(), &method, sizeof(method));
        return key;
    }
};
