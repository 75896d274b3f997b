// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hud.Effects;

/// <summary>One cell of the strip of running effects.</summary>
public sealed class IECell : Component
{
    public enum IEIcon
    {
        None,
        Bonus_Attack,
        Bonus_ROF,
        Boost,
        Landmine,
        Missile,
    }

    public int Timer { get; set; }
}
