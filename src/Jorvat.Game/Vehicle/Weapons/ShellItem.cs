/*
 * Holds what one kind of shell needs for flight and sound, and plays its burst: a sound at the
 * impact and a pooled effect chosen by whether a vehicle or something else was hit.
 */
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Vehicle;

/// <summary>How a kind of shell flies, sounds and bursts.</summary>
public sealed class ShellItem
{
    public ShellType shellType;

    /// <summary>Units per second.</summary>
    public float speed = 1000;
    public float maxDistance = 1500;
    public AudioClip? shotSound;
    public AudioClip[] shotSounds = [];
    public AudioClip? blowSound;
    public AudioClip[] blowSounds = [];
    public required string hitTemplatePath;
    public required string terrainHitTemplatePath;

    public void Explosion(Vector3 position, bool hitsVehicle)
    {
        // A random clip from the array wins; the single clip only plays when the array is empty.
        AudioDispatcher.PlayClipAtPosition(blowSounds.Length > 0 ? Rng.Pick(blowSounds) : blowSound, position);
        PoolManager
            .GetObject<PoolObject>(hitsVehicle ? hitTemplatePath : terrainHitTemplatePath)
            ?.SetOrientation(position, Quaternion.Identity);
    }
}
