namespace Jorvat.Desktop.Windowing;

/// <summary>The game cannot open its window. The message tells the player why.</summary>
public sealed class NoWindowException(string message) : Exception(message);
