#pragma once
#include "base/game.h"
#include "words/resource_item.h"

// How rewards of one type reach the feature that owns them. Types that are only granted have no `Sub`. Types
// with a single item need no `Knows`.
struct ResourceRoute {
    std::function<void(const ResourceItem&)> Add;
    std::function<void(const ResourceItem&)> Sub;
    std::function<bool(const ResourceItem&)> Knows;  // if false, `Add` would refuse the item
};

// The routes of all types. Features join with theirs in their registration functions.
class ResourceRoutes {
public:
    static void Join(ResourceType type, ResourceRoute route) {
        Single<ResourceRoutes>()._routes[type] = std::move(route);
    }
    // Joins a number that rewards raise. It falls again when the rewards are taken back.
    static void JoinBonus(ResourceType type, std::function<void(int change)> change) {
        Join(type, {.Add = [change](const ResourceItem& item) { change(item.Quantity); },
                    .Sub = [change](const ResourceItem& item) { change(-item.Quantity); }});
    }
    // Null if no feature takes this type.
    static const ResourceRoute* Find(ResourceType type) {
        auto& routes = Single<ResourceRoutes>()._routes;
        auto found = routes.find(type);
        return found == routes.end() ? nullptr : &found->second;
    }
    // True if a feature would accept the item.
    static bool CanGrant(const ResourceItem& item) {
        const ResourceRoute* route = Find(item.ResourceType);
        return route && (!route->Knows || route->Knows(item));
    }

private:
    std::map<ResourceType, ResourceRoute> _routes;
};
