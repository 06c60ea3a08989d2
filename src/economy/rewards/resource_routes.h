#pragma once
#include "base/game.h"
#include "words/resource_item.h"

// How one kind of reward reaches the feature that owns it. Kinds that are only ever given have no Sub, and
// those of which there is just one need no Knows.
struct ResourceRoute {
    std::function<void(const ResourceItem&)> Add;
    std::function<void(const ResourceItem&)> Sub;
    std::function<bool(const ResourceItem&)> Knows;  // else Add refuses it
};

// The routes of all kinds; features join theirs in their registration functions.
class ResourceRoutes {
public:
    static void Join(ResourceType type, ResourceRoute route) {
        Single<ResourceRoutes>()._routes[type] = std::move(route);
    }
    // A number that rewards raise, and that falls again when they are taken back.
    static void JoinBonus(ResourceType type, std::function<void(int change)> change) {
        Join(type, {.Add = [change](const ResourceItem& item) { change(item.Quantity); },
                    .Sub = [change](const ResourceItem& item) { change(-item.Quantity); }});
    }
    // Null for a kind that nobody takes.
    static const ResourceRoute* Find(ResourceType type) {
        auto& routes = Single<ResourceRoutes>()._routes;
        auto found = routes.find(type);
        return found == routes.end() ? nullptr : &found->second;
    }
    // Whether anything comes of granting it.
    static bool CanGrant(const ResourceItem& item) {
        const ResourceRoute* route = Find(item.ResourceType);
        return route && (!route->Knows || route->Knows(item));
    }

private:
    std::map<ResourceType, ResourceRoute> _routes;
};
