// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Presentation.Sounds;

/// <summary>The engine, the tracks and the turret motor of the own tank.</summary>
public sealed class SoundControllerTankKQ : Component;
