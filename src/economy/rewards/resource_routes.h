#pragma once
#include "base/game.h"
#include "words/resource_item.h"

// How one kind of reward reaches the feature that owns it. Kinds that are only ever given have no Sub.
struct ResourceRoute {
    std::function<void(const ResourceItem&)> Add;
    std::function<void(const ResourceItem&)> Sub;
};

// The routes of all kinds; features join theirs in their registration functions.
class ResourceRoutes {
public:
    static void Join(ResourceType type, ResourceRoute route) {
        Single<ResourceRoutes>()._routes[type] = std::move(route);
    }
    // Null for a kind that nobody takes.
    static const ResourceRoute* Find(ResourceType type) {
        auto& routes = Single<ResourceRoutes>()._routes;
        auto found = routes.find(type);
        return found == routes.end() ? nullptr : &found->second;
    }

private:
    std::map<ResourceType, ResourceRoute> _routes;
};
