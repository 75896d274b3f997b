/*
 * Carries one value of any type to an event's subscribers.
 */
namespace Jorvat.Game.Squads;

public delegate void EventWithParameter<in P>(P param);
