/*
 * Saves and restores key maps and input behaviours as XML texts, each under a settings key built
 * from the player's name and the map's or behaviour's identity. A scene start and the remapping
 * page both enter through LoadOrStoreDefaults, which reads the store once the first-run marker
 * exists. Changes made on the page live only in Player.Maps until SaveAllMaps writes them.
 */
namespace Jorvat.Game.Controls;

/// <summary>Keeps the player's key maps and input behaviours in the settings store.</summary>
public static class StoredBindings
{
    const string SettingsBaseKey = "Jorvat";
    /// <summary>
    /// Its presence counts, not its value. Under another name the next start would pass for a first
    /// run and overwrite the player's stored keys with the defaults.
    /// </summary>
    const string FirstRunMarker = "BindingSetted5082017";

    /// <summary>The keys that the player can rebind.</summary>
    public static ControllerMap? TankKeys =>
        Player.Maps.First(ControllerKind.Keyboard, DefaultBindings.TankCategory.Id);

    static InputPlayer Player => Input.InputPlayer;
    static string BaseKey => $"{SettingsBaseKey}|playerName={Player.Name}";

    /// <summary>Takes up the stored maps; on the very first run, stores the default ones.</summary>
    public static void LoadOrStoreDefaults()
    {
        if (SettingsStore.Has(FirstRunMarker))
        {
            LoadAllMaps();
            return;
        }
        LoadDefaults();
        SaveAllMaps();
        SettingsStore.SetInt(FirstRunMarker, 1);
    }

    public static void LoadDefaults() => Player.Maps.LoadDefaults(ControllerKind.Keyboard);

    /// <summary>A stored map that is damaged, or lacks actions, gives way to the default one.</summary>
    public static void LoadAllMaps()
    {
        foreach (var behavior in Player.Behaviors)
            if (SettingsStore.GetText(GetInputBehaviorSettingsKey(behavior.Id)) is not "" and var text)
                behavior.ImportXml(text);
        var texts = GetAllControllerMapsXml(InputController.OfKeyboard);
        // With no stored keyboard map, the maps now in use stay as they are.
        if (texts.Count == 0)
            return;
        LoadDefaults();
        Player.Maps.LoadStored(InputController.OfKeyboard, texts);
        // The check covers the whole map: if one action lacks its two bindings, the player's other
        // changes give way to the defaults too.
        if (!DefaultBindings.IsComplete(TankKeys))
            LoadDefaults();
    }

    public static void SaveAllMaps()
    {
        foreach (var behavior in Player.Behaviors)
            SettingsStore.SetText(GetInputBehaviorSettingsKey(behavior.Id), behavior.ToXml());
        foreach (var map in Player.Maps.UserAssignable)
            SettingsStore.SetText(
                GetControllerMapSettingsKey(map.Controller, map.CategoryId, map.LayoutId),
                map.ToXml()
            );
        SettingsStore.Save();
    }

    static string GetInputBehaviorSettingsKey(int id) => $"{BaseKey}|dataType=InputBehavior|id={id}";

    /// <summary>
    /// Saving and loading must build the same text, or a stored map is not found. The tank map's
    /// key contains "categoryId=1".
    /// </summary>
    static string GetControllerMapSettingsKey(InputController controller, int categoryId, int layoutId) =>
        $"{BaseKey}|dataType=ControllerMap|controllerMapType={controller.MapTypeName}"
        + $"|categoryId={categoryId}|layoutId={layoutId}|hardwareIdentifier={controller.HardwareId}";

    static List<string> GetAllControllerMapsXml(InputController controller) =>
        [
            .. from category in InputMapping.Configuration.Categories
            where category.IsUserAssignable
            from layoutId in InputMapping.Configuration.LayoutIds
            let text = SettingsStore.GetText(GetControllerMapSettingsKey(controller, category.Id, layoutId))
            where text != ""
            select text,
        ];
}
