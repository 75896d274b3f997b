namespace Jorvat.Game.Scores;

/// <summary>The place of the platform's game service among the game's services. It does nothing for now.</summary>
public sealed class ServiceSettings : Component;
