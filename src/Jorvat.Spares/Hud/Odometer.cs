using Jorvat.Game.Battle;

namespace Jorvat.Spares.Hud;

/// <summary>Shows how far the own vehicle has driven in this battle.</summary>
public sealed class Odometer : Component
{
    public required Label textMesh;

    float shown = -1;

    protected override void OnFrame()
    {
        if (BattleController.MyVehicle is { } own && own.Odometer != shown)
            textMesh.Text = $"Odometer: {shown = own.Odometer}m";
    }
}
