namespace Jorvat.Game.Foundation;

/// <summary>For services that outlive their scene, and of which a scene that is loaded again brings a second.</summary>
public static class SoleService
{
    /// <summary>The first of its kind becomes the instance and persists. A later one is destroyed, and gets false.</summary>
    public static bool BecomeSole<T>(this T service, ref T? instance)
        where T : Component
    {
        if (instance != null)
        {
            service.SceneObject.Destroy();
            return false;
        }
        instance = service;
        service.SceneObject.IsPersistent = true;
        return true;
    }
}
