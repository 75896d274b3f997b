namespace Jorvat.Engine.Input;

/// <summary>
/// The maps of a player. It is the category that is switched on, so a map that is loaded later works at once.
/// </summary>
public sealed class ControllerMaps
{
    readonly InputConfiguration configuration;
    readonly List<ControllerMap> maps;
    readonly HashSet<int> enabledCategories;

    internal ControllerMaps(InputConfiguration configuration)
    {
        this.configuration = configuration;
        maps = [.. configuration.DefaultMaps.Select(map => map.Copy())];
        enabledCategories =
        [
            .. configuration.Categories.Where(category => category.StartsEnabled).Select(category => category.Id),
        ];
    }

    public IReadOnlyList<ControllerMap> All => maps;

    /// <summary>The maps worth storing, of every controller.</summary>
    public IEnumerable<ControllerMap> UserAssignable => maps.Where(IsUserAssignable);

    public bool IsEnabled(ControllerMap map) => enabledCategories.Contains(map.CategoryId);

    public void SetEnabled(string categoryName, bool enabled)
    {
        var id = configuration.Categories.Single(category => category.Name == categoryName).Id;
        if (enabled)
            enabledCategories.Add(id);
        else
            enabledCategories.Remove(id);
    }

    public ControllerMap? First(ControllerKind kind, int categoryId) =>
        maps.Find(map => map.Controller.Kind == kind && map.CategoryId == categoryId);

    public void LoadDefaults(ControllerKind kind)
    {
        maps.RemoveAll(map => map.Controller.Kind == kind);
        maps.AddRange(configuration.DefaultMaps.Where(map => map.Controller.Kind == kind).Select(map => map.Copy()));
    }

    /// <summary>
    /// Puts stored maps in the place of the controller's user-assignable ones. Damaged texts are skipped, and when
    /// none is left the present maps stay: the player is never left without controls.
    /// </summary>
    public void LoadStored(InputController controller, IEnumerable<string> texts)
    {
        var stored = texts
            .Select(text => ControllerMap.FromXml(controller, text))
            .OfType<ControllerMap>()
            .Where(IsUserAssignable)
            .ToList();
        if (stored.Count == 0)
            return;
        maps.RemoveAll(map => map.Controller == controller && IsUserAssignable(map));
        maps.AddRange(stored);
    }

    bool IsUserAssignable(ControllerMap map) =>
        configuration.Categories.Any(category => category.Id == map.CategoryId && category.IsUserAssignable);
}
