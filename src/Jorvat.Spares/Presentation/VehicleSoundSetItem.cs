namespace Jorvat.Spares.Presentation;

/// <summary>The clips that vehicles of one kind share.</summary>
public sealed record VehicleSoundSetItem(
    AudioClip engineSound,
    AudioClip turretRotationSound,
    AudioClip shotSound,
    AudioClip blowSound,
    AudioClip explosionSound,
    AudioClip respawnSound
);
