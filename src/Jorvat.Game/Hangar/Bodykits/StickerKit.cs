namespace Jorvat.Game.Hangar;

/// <summary>An object on a vehicle that shows one decal.</summary>
public class StickerKit : Component
{
    public int id;

    public virtual void TryActivate(Decal? decal)
    {
        var isMine = decal?.id == id;
        var canChangeLater = MenuController.Instance != null && !MenuController.Instance.isBattleEntering;
        if (isMine || canChangeLater)
            SceneObject.IsActive = isMine;
        else
            SceneObject.Destroy();
    }
}
