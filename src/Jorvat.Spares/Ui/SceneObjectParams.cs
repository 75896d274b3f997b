namespace Jorvat.Spares.Ui;

/// <summary>An object and a place for it.</summary>
public sealed record SceneObjectParams(SceneObject? sceneObject, Vector3 position)
{
    public void SetLocalPosition() => sceneObject?.LocalPosition = position;
}
