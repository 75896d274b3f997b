/*
 * Hands subscribers a property's new value, without the old one.
 */
namespace Jorvat.Game.Squads;

public delegate void PropertyChanged<in V>(V value);
