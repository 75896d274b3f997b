namespace Jorvat.Scenes.Economy;

/// <summary>Keeps its object level however its parents turn, like a cabin on a big wheel.</summary>
public sealed class Upright : Component
{
    protected override void OnLateFrame() => SceneObject.Rotation = Quaternion.Identity;
}
