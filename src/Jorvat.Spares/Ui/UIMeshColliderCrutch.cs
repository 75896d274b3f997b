namespace Jorvat.Spares.Ui;

/// <summary>Gives the press area of its object the shape of the object's sprite.</summary>
public sealed class UIMeshColliderCrutch : Component
{
    protected override void OnCreated() => SceneObject.Require<UiItem>().Covers = SceneObject.Require<Sprite>();
}
