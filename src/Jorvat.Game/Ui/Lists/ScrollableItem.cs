namespace Jorvat.Game.Ui;

/// <summary>An item that a scrolling list can place.</summary>
public abstract class ScrollableItem : Component
{
    public abstract Vector2 Size { get; }

    public abstract void Initialize(params object[] parameters);

    public virtual void DestroySelf() { }

    public virtual void SetPosition(Vector3 position) => SceneObject.LocalPosition = position;
}
