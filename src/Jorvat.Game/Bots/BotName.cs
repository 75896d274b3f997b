namespace Jorvat.Game.Bots;

/// <summary>A bot's name and its country code in lower case.</summary>
public sealed record BotName(string Name, string Country);
