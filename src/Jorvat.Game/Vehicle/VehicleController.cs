// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Vehicle;

/// <summary>One vehicle in battle, a player's or a bot's.</summary>
public class VehicleController : Component
{
    public float Odometer { get; set; }
    public int Armor { get; set; }
}
