namespace Jorvat.Engine.Scenes;

/// <summary>
/// The one living component of a kind. It is not kept in memory after its end, since the whole of a scene that was left
/// would stay with it.
/// </summary>
public static class Sole<T>
    where T : SceneEntity
{
    static readonly WeakReference<T?> Latest = new(null);

    public static T? Instance
    {
        get => Latest.TryGetTarget(out var entity) ? entity.IfAlive() : null;
        set => Latest.SetTarget(value);
    }
}
