namespace Jorvat.Game.Presentation;

/// <summary>A zone, such as a ford, that hangs effects on the vehicles inside it.</summary>
public sealed class TriggerSettings : Component
{
    public required int pointCount;

    /// <summary>One pool path for each point.</summary>
    public required string[] effects;

    /// <summary>In halves of the vehicle's box.</summary>
    public Vector3[] position = [];

    /// <summary>In world units, subtracted from the position.</summary>
    public Vector3[] offset = [];
    public bool isNeedLabels;

    public int GetPointCount() => pointCount;

    public Vector3 GetPosition(int i) => i < position.Length ? position[i] : default;

    public Vector3 GetOffset(int i) => i < offset.Length ? offset[i] : default;
}
