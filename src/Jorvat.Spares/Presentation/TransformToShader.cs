namespace Jorvat.Spares.Presentation;

/// <summary>Tells its renderer's material where another object stands.</summary>
public sealed class TransformToShader : Component
{
    public required SceneObject PositionObject;

    protected override void OnEnabled() =>
        SceneObject.Get<Renderer>()?.SharedMaterial?.SetVector("_BasicPosition", new(PositionObject.Position, 0));
}
