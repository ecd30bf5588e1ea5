// External services of a phone's platform. Each is an interface with its own header, in providers/.
#pragma once

namespace Engine {
class AdProvider;
class AnalyticsProvider;
class GameServicesProvider;
class IdentityProvider;
class NotificationProvider;
class ReviewProvider;
class SignInProvider;
class StoreProvider;

struct Providers {
    AdProvider& ads;
    StoreProvider& store;
    ReviewProvider& review;
    SignInProvider& signIn;
    GameServicesProvider& gameServices;
    AnalyticsProvider& analytics;
    NotificationProvider& notifications;
    IdentityProvider& identity;
};
}  // namespace Engine
