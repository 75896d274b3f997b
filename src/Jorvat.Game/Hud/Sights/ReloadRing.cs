using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

/// <summary>A ring at the aim that closes as the gun is loaded.</summary>
public sealed class ReloadRing : Component
{
    public required Gauge ring;
    public required Color loadingColor;
    public required Color loadedColor;

    protected override void OnFrame()
    {
        ring.Value = BattleController.MyVehicle?.WeaponReloadingProgress ?? 0;
        ring.Filler.Color = ring.Value < 1 ? loadingColor : loadedColor;
    }
}
