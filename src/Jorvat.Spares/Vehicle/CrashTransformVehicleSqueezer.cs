using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Vehicle;

/// <summary>Flattens the body, the turret and the cannon of a model step by step once it is shown.</summary>
public sealed class CrashTransformVehicleSqueezer : PlayerBoundObject
{
    const float StepInterval = 0.1f;
    const float FlatScale = 0.1f;

    public required Renderer body_;
    public required Renderer turret_;
    public Renderer? cannon_;

    /// <summary>Percent of the height taken off in each step.</summary>
    public float compressPersent_ = 2;

    /// <summary>Seconds before the first step.</summary>
    public float delay_ = 2;

    /// <summary>From the bottom up, each with its first local height and the height it loses in a step.</summary>
    (SceneObject Node, float StartHeight, float Loss)[] parts = [];

    float Step => compressPersent_ / 100;

    protected override void OnEnabled()
    {
        if (parts.Length == 0)
            parts =
            [
                .. new[] { body_, turret_, cannon_ }
                    .OfType<Renderer>()
                    .Select(part => (part.SceneObject, part.SceneObject.LocalPosition.Y, part.Bounds.Size.Y * Step)),
            ];
        StartRoutine(Squeeze());
    }

    protected override void OnDisabled()
    {
        foreach (var (node, startHeight, _) in parts)
        {
            node.LocalPosition = node.LocalPosition with { Y = startHeight };
            node.LocalScale = Vector3.One;
        }
    }

    IEnumerator Squeeze()
    {
        yield return Wait.Seconds(delay_);
        while (body_.SceneObject.LocalScale.Y > FlatScale)
        {
            float drop = 0;
            foreach (var (node, _, loss) in parts)
            {
                drop += loss / 2;
                node.LocalScale += Vectors.Down * Step;
                node.LocalPosition += Vectors.Down * drop;
            }
            yield return Wait.Seconds(StepInterval);
        }
        foreach (var part in parts)
            part.Node.IsActive = false;
    }
}
