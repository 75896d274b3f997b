namespace Jorvat.Spares.Foundation;

/// <summary>Destroys its object some seconds after its creation.</summary>
public sealed class LifeDestroyTimer : Component
{
    public required float lifeTime;

    protected override void OnCreated() => StartRoutine(Live());

    IEnumerator Live()
    {
        yield return Wait.Seconds(lifeTime);
        SceneObject.Destroy();
    }
}
