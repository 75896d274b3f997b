// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Fuel;

/// <summary>The row of fuel cans.</summary>
public sealed class FuelBarManager : Component
{
    public int FilledCanAmount { get; set; }
}
