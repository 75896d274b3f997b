namespace Jorvat.Game.Presentation;

/// <summary>Gives the dust behind a vehicle the colour of the ground, and keeps it from rising out of water.</summary>
public sealed class DustTrail : Component
{
    /// <summary>How far over the ground the vehicle carries the dust's source.</summary>
    const float SourceHeight = 0.4f;

    public required ParticleEmitter dust;

    protected override void OnLateFrame()
    {
        if (!dust.IsInRun || MapParticles.Instance is not { } map)
            return;
        var place = SceneObject.Position;
        dust.Emitting = place.Y - SourceHeight > map.WaterLevel;
        dust.StartColor = map.DustColorAt(place);
    }
}
