using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hangar;

/// <summary>Merges the scene's bodykits of one kind with the server's values.</summary>
public abstract class BodykitPool<T> : ShopItemPool<T>
    where T : Bodykit
{
    public required BodykitInEditor[] bodykitsInEditor;

    public override BodykitInEditor[] ReferencedBodykits => bodykitsInEditor;

    /// <summary>The bodykits that the server's list of that name offers, in shop order.</summary>
    protected IEnumerable<TSource> Import<TSource>(string key)
    {
        HelpTools.ImportComponentsBodykitInEditor(bodykitsInEditor, GameData.vehiclesDataStorage, key);
        return bodykitsInEditor
            .Where(kit => kit.SceneObject.IsActive && kit.isLoadedFromServer)
            .OrderBy(kit => kit.position)
            .Cast<TSource>();
    }
}
