namespace Jorvat.Playtest;

/// <summary>A step failed or the game logged a fault.</summary>
public sealed class PlaytestException(string message) : Exception(message);
