// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Scores.Achievements;

/// <summary>The hub of the platform's game service.</summary>
public sealed class ServiceSettings : Component;
