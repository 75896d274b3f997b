using Jorvat.Game.Hud;

namespace Jorvat.Spares.Hud;

/// <summary>Shows how far the own vehicle has driven in this battle.</summary>
public sealed class Odometer : Component
{
    public required Label textMesh;

    float shown = -1;

    protected override void OnFrame()
    {
        if (Roster.Own is { } own && own.Odometer != shown)
            textMesh.Text = $"Odometer: {shown = own.Odometer}m";
    }
}
