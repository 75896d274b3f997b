namespace Jorvat.Spares.Foundation;

/// <summary>Keeps the first object that ever carries it across scenes, and destroys every later one.</summary>
public sealed class IndestructibleObject : Component
{
    static bool isInstantiated;

    protected override void OnCreated()
    {
        if (isInstantiated)
            SceneObject.Destroy();
        else
            SceneObject.IsPersistent = isInstantiated = true;
    }
}
