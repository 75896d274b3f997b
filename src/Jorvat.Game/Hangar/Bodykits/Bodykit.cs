// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Bodykits;

/// <summary>Rented paint. Its gains are shares of the vehicle's base values.</summary>
public abstract class Bodykit
{
    public int id;

    /// <summary>Length of a rent in hours.</summary>
    public double lifetime;
    public float damageGain;
    public float rocketDamageGain;
    public float speedGain;
    public float armorGain;
    public float rofGain;
    public float ircmRofGain;
}
